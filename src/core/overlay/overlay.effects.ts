import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { AlertActions } from '../../store/actions/alert.actions';
import { ModalActions } from '../../store/actions/modal.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { carryOut } from '../errors/carry-out';
import { Overlays } from './overlays';

@Injectable()
export class OverlayEffects {
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);

  readonly createToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ToastActions.create),
        carryOut(async ({ options, onDidDismiss }) => {
          const toast = await this.overlays.tell(options);
          const { role } = await toast.onDidDismiss();
          if (role) onDidDismiss?.[role]?.();
        }),
      ),
    { dispatch: false },
  );

  readonly createAlert$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AlertActions.create),
        carryOut(({ options }) => this.overlays.ask(options)),
      ),
    { dispatch: false },
  );

  readonly createModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ModalActions.create),
        carryOut(({ options }) => this.overlays.openSheet(options)),
      ),
    { dispatch: false },
  );

  readonly dismissModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ModalActions.dismiss),
        carryOut(async ({ data, role, id }) => {
          const modals = await this.overlays.modal();
          await modals.dismiss(data, role, id);
        }),
      ),
    { dispatch: false },
  );
}
