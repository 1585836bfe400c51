import { EnvironmentInjector, inject, Injectable, runInInjectionContext } from '@angular/core';

/**
 * Alerts, sheets and notices weigh as much as a third of the controls, and none is there when the app
 * starts: each kind loads by itself, later.
 */
@Injectable({ providedIn: 'root' })
export class OverlayControllers {
  private readonly injector = inject(EnvironmentInjector);

  async alert() {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    return this.create(AlertController);
  }

  async actionSheet() {
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    return this.create(ActionSheetController);
  }

  async popover() {
    const { PopoverController } = await import('@ionic/angular/popover-controller');
    return this.create(PopoverController);
  }

  async modal() {
    const { ModalController } = await import('@ionic/angular/modal-controller');
    return this.create(ModalController);
  }

  async toast() {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    return this.create(ToastController);
  }

  async loading() {
    const { LoadingController } = await import('@ionic/angular/loading-controller');
    return this.create(LoadingController);
  }

  private create<Controller>(type: new () => Controller): Controller {
    return runInInjectionContext(this.injector, () => new type());
  }
}
