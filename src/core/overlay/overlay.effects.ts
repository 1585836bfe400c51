import { inject, Injectable } from '@angular/core';
import type { AlertOptions, ToastOptions } from '@ionic/angular';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { AlertActions } from '../../store/actions/alert.actions';
import { ModalActions } from '../../store/actions/modal.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { carryOut } from '../errors/carry-out';
import { Overlays } from './overlays';

@Injectable()
export class OverlayEffects {
  private readonly actions$ = inject(Actions);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(Overlays);

  readonly createToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ToastActions.create),
        carryOut(async ({ options, onDidDismiss }) => {
          const toasts = await this.overlays.toast();
          const toast = await toasts.create(this.translateToast(options));
          await toast.present();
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
        carryOut(async ({ options }) => {
          const alerts = await this.overlays.alert();
          const alert = await alerts.create(this.translateAlert(options));
          await alert.present();
        }),
      ),
    { dispatch: false },
  );

  readonly createModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ModalActions.create),
        carryOut(async ({ options }) => {
          const modals = await this.overlays.modal();
          const modal = await modals.create(options);
          await modal.present();
        }),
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

  private translateToast(options: ToastOptions): ToastOptions {
    return {
      ...options,
      message: this.translateText(options.message),
      buttons: options.buttons?.map((button) =>
        typeof button === 'string'
          ? this.translateText(button)
          : { ...button, text: this.translateText(button.text) },
      ),
    };
  }

  /** Its buttons come in the visitor's language. */
  private translateAlert(options: AlertOptions): AlertOptions {
    return {
      ...options,
      header: this.translateText(options.header),
      subHeader: this.translateText(options.subHeader),
      message: this.translateText(options.message),
    };
  }

  private translateText<Text>(text: Text): Text {
    return typeof text === 'string' ? this.translate.instant(text) : text;
  }
}
