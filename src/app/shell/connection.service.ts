import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { ConnectionReturn } from '../../core/server/connection-return';
import { NETWORK_PLUGIN } from '../../device/plugins/network.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** Says when the device is offline, and opens the session that could not be opened meanwhile. */
@Injectable({ providedIn: 'root' })
export class ConnectionService {
  private readonly network = inject(NETWORK_PLUGIN);
  private readonly connectionReturn = inject(ConnectionReturn);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly errorHandler = inject(ErrorHandler);
  private offlineToast?: Promise<HTMLIonToastElement | void>;

  /** Loads notices, questions and "please wait" in one file while there is a network: tools/group.js */
  prepareNotice(): void {
    void import('@ionic/angular/toast-controller');
  }

  watch(): void {
    this.network.onChange((isConnected) => !isConnected && void this.toggleOfflineToast(true));
    this.connectionReturn.returned$.subscribe(() => this.recover());
  }

  async check(): Promise<void> {
    const isConnected = await this.network.isConnected().catch(() => true);
    if (!isConnected) void this.toggleOfflineToast(true);
  }

  private recover(): void {
    void this.toggleOfflineToast(false);
    const hasSession = readNow(this.store, CookiesSelectors.cookiesInitialized);
    if (!hasSession) this.store.dispatch(AuthActions.requestCookies());
  }

  /** One notice at a time, held until the network is back, also after it has faded. */
  private async toggleOfflineToast(isOffline: boolean): Promise<void> {
    if (!isOffline) {
      const toast = await this.offlineToast;
      this.offlineToast = undefined;
      if (toast) await toast.dismiss();
      return;
    }
    if (this.offlineToast) return;
    // One that fails must not keep the next one back.
    this.offlineToast = this.tellOffline().catch((error) => this.errorHandler.handleError(error));
    await this.offlineToast;
  }

  /** When the app starts offline, texts and notice come with the network: then there is nothing to say. */
  private async tellOffline(): Promise<HTMLIonToastElement | void> {
    const message = await this.translate.getAsync('toast.offline');
    await this.overlays.toast();
    if (await this.network.isConnected()) return;
    return this.overlays.tell({ message, duration: 4000 });
  }
}
