/*
 * Ties the effects of a subclass to two actions: they run from enableEffects until disableEffects,
 * and can be started again afterwards.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, EffectNotification, ofType, OnRunEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { exhaustMap, Observable, takeUntil } from 'rxjs';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** Effects that work while a seat plan is open. What is on its way when it closes ends with it. */
@Injectable()
export abstract class WhileSeatplanIsOpen implements OnRunEffects {
  protected readonly actions$ = inject(Actions);
  protected readonly store = inject<Store<RootState>>(Store);

  protected read<T>(select: (state: RootState) => T): T {
    return readNow(this.store, select);
  }

  /**
   * Actions are not replayed, so whatever is dispatched before enableEffects passes these effects
   * by. exhaustMap ignores a repeated enableEffects, which would otherwise subscribe twice and
   * double each side effect.
   */
  ngrxOnRunEffects(effects$: Observable<EffectNotification>): Observable<EffectNotification> {
    return this.actions$.pipe(
      ofType(SeatplanActions.enableEffects),
      exhaustMap(() =>
        effects$.pipe(takeUntil(this.actions$.pipe(ofType(SeatplanActions.disableEffects)))),
      ),
    );
  }
}
