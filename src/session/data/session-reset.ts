import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { settle } from '../../core/errors/settle';
import { reloadApp } from '../../core/navigation/initial-href';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { ORDER_STORAGE } from '../../core/ports/order-storage';
import { StorageService } from '../../core/storage/storage.service';
import { StorageKeys } from '../../store/model/storage-keys';
import { User } from '../../store/model/user';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { AuthProvider } from './auth.provider';

const PERSONAL_DATA = [
  StorageKeys.KEY_RESERVED_VOUCHERS,
  StorageKeys.KEY_SEARCH_RESULTS,
  StorageKeys.KEY_HOME,
  StorageKeys.KEY_TOKEN_CLIENT_TOKEN,
  StorageKeys.KEY_TOKEN_EMAIL,
  StorageKeys.KEY_TOKEN_STATE,
];

/** Takes the user off this device and starts the app anew. */
@Injectable({ providedIn: 'root' })
export class SessionReset {
  private readonly orderProvider = inject(ORDER_STORAGE);
  private readonly storage = inject(StorageService);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly authProvider = inject(AuthProvider);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly store = inject<Store<RootState>>(Store);

  /**
   * Only its owner takes the orders away: at the door they are needed without a session, too, and
   * after the next login it is told how the last one ended.
   */
  async run(isSessionOver = false): Promise<void> {
    const { KEY_COOKIES, KEY_FOLLOWED_LINK, KEY_USER } = StorageKeys;
    await settle([
      ...(isSessionOver ? [] : this.removeOrders()),
      ...this.removePersonalData(),
      ...[KEY_FOLLOWED_LINK, KEY_COOKIES, KEY_USER].map((key) => this.storage.remove(key)),
      this.keepRegion(),
    ]);
    await this.loadingProvider.present();
    reloadApp();
  }

  /** Somebody else goes on with the session: what this run and the device hold is not theirs. */
  async handOver(user: User, target?: string): Promise<void> {
    try {
      await settle([
        this.authProvider.persistUserToStorage(user),
        ...this.removeOrders(),
        ...this.removePersonalData(),
      ]);
    } catch (error) {
      // This run holds more of the other person than the device does: it ends all the same.
      this.errorHandler.handleError(error);
    }
    reloadApp(target);
  }

  /** The next session begins without it. */
  private async keepRegion(): Promise<void> {
    const region = readNow(this.store, RegionsSelectors.selectSelectedRegion);
    if (!region) return;
    const unreported = JSON.stringify({ ...region, isUnreported: true });
    await this.storage.set(StorageKeys.KEY_SELECTED_REGION, unreported);
  }

  private removeOrders(): Promise<unknown>[] {
    return [
      this.orderProvider.removeOrderListsFromStorage(),
      this.storage.remove(StorageKeys.KEY_ORDER_REMINDER),
    ];
  }

  private removePersonalData(): Promise<unknown>[] {
    return PERSONAL_DATA.map((key) => this.storage.remove(key));
  }
}
