import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, ofType } from '@ngrx/effects';
import { AuthActions } from '../../store/actions/auth.actions';
import { BARCODE_SCANNER_PLUGIN } from '../plugins/barcode-scanner.plugin';
import { SETTINGS_PLUGIN } from '../plugins/settings.plugin';

/** The camera's picture lies behind the page: nothing else may be drawn while it runs. */
export const SCANNER_ACTIVE = 'barcode-scanner-active';

/** Reads one code with the camera, on the page that frames its picture. */
@Injectable({ providedIn: 'root' })
export class BarcodeScanProvider {
  private readonly scanner = inject(BARCODE_SCANNER_PLUGIN);
  private readonly settings = inject(SETTINGS_PLUGIN);
  private readonly navController = inject(NavController);
  private readonly actions$ = inject(Actions);
  private leave?: () => void;

  /** Fails when there is no code: the camera is closed to the app or broken, or the visitor left. */
  async scan(): Promise<string> {
    if (!(await this.didUserGrantPermission())) throw new Error('The camera may not be used');
    let isLeft = false;
    const left = new Promise<never>((_, reject) => {
      this.leave = () => {
        isLeft = true;
        reject(new Error('The scanner was left'));
      };
    });
    // The app is about to start anew: the camera would stay on behind it.
    const logout = this.actions$
      .pipe(ofType(AuthActions.logout))
      .subscribe(() => this.cancelScan());
    try {
      return await Promise.race([left, this.openPage().then(() => this.read())]);
    } finally {
      logout.unsubscribe();
      this.leave = undefined;
      document.body.classList.remove(SCANNER_ACTIVE);
      // A scanner that doesn't stop must not keep the code.
      await this.scanner.stop().catch(() => undefined);
      if (!isLeft) await this.navController.pop();
    }
  }

  async didUserGrantPermission(): Promise<boolean> {
    const permission = await this.scanner.checkPermission();
    if (permission === 'denied') await this.settings.openApp();
    // Who has decided is not asked again.
    if (permission === 'denied' || permission === 'limited') return false;
    return permission === 'granted' || (await this.scanner.requestPermission()) === 'granted';
  }

  /** Its page is gone. Without a code by then, there is none. */
  cancelScan(): void {
    this.leave?.();
  }

  private async openPage(): Promise<void> {
    await this.navController.navigateForward(['qr-scanner']);
    if (!this.leave) throw new Error('The scanner was left before it was there');
  }

  private read(): Promise<string> {
    return new Promise((resolve, reject) => {
      const fail = () => reject(new Error('The scanner failed'));
      this.scanner.start(resolve, fail).catch(fail);
    });
  }
}
