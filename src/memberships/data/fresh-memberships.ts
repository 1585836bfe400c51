import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { firstValueFrom, map, merge, Observable } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { Subscription } from '../../store/model/subscription';

/** For decisions that must not rest on what the visitor was a member of a while ago. */
@Injectable({ providedIn: 'root' })
export class FreshMemberships {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);

  /** Undefined when they can't be had, which the visitor is told, or when the page was left. */
  async fetch(left$: Observable<unknown>): Promise<Subscription[] | undefined> {
    const { fetchMy, fetchMySuccess, fetchMyError } = SubscriptionActions;
    const answer = firstValueFrom(
      merge(
        this.actions$.pipe(
          ofType(fetchMySuccess),
          map(({ subscriptions }) => subscriptions),
        ),
        this.actions$.pipe(
          ofType(fetchMyError),
          map(() => 'has failed' as const),
        ),
        left$.pipe(map(() => undefined)),
      ),
    );
    this.store.dispatch(fetchMy());
    const mine = await answer;
    if (mine !== 'has failed') return mine;
    await this.overlays.ask({ subHeader: 'subscription.info.failed', buttons: ['Ok'] });
    return undefined;
  }
}
