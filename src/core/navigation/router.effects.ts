import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { RouterActions } from '../../store/actions/router.actions';
import { carryOut } from '../errors/carry-out';

@Injectable()
export class RouterEffects {
  private readonly actions$ = inject(Actions);
  private readonly navController = inject(NavController);

  readonly navigate$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(RouterActions.navigate),
        carryOut(({ commands, extras }) =>
          extras.animationDirection === 'back'
            ? this.navController.navigateBack(commands, extras)
            : this.navController.navigateForward(commands, extras),
        ),
      ),
    { dispatch: false },
  );
}
