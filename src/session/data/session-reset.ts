import { ErrorHandler, inject, Injectable } from '@angular/core';
import { reloadApp } from '../../core/navigation/initial-href';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { ORDER_STORAGE } from '../../core/ports/order-storage';
import { StorageService } from '../../core/storage/storage.service';
import { StorageKeys } from '../../store/model/storage-keys';
import { User } from '../../store/model/user';
import { AuthProvider } from './auth.provider';

const PERSONAL_DATA = [
  StorageKeys.KEY_ORDER_REMINDER,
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

  async run(): Promise<void> {
    await this.removeUserData();
    await this.loadingProvider.present();
    reloadApp();
  }

  /** Somebody else goes on with the session: what this run and the device hold is not theirs. */
  async handOver(user: User, target?: string): Promise<void> {
    try {
      await settle([this.authProvider.persistUserToStorage(user), ...this.removePersonalData()]);
    } catch (error) {
      // This run holds more of the other person than the device does: it ends all the same.
      this.errorHandler.handleError(error);
    }
    reloadApp(target);
  }

  private async removeUserData(): Promise<void> {
    const { KEY_COOKIES, KEY_FOLLOWED_LINK, KEY_USER } = StorageKeys;
    await settle([
      ...this.removePersonalData(),
      ...[KEY_FOLLOWED_LINK, KEY_COOKIES, KEY_USER].map((key) => this.storage.remove(key)),
    ]);
  }

  private removePersonalData(): Promise<unknown>[] {
    return [
      this.orderProvider.removeOrderListsFromStorage(),
      ...PERSONAL_DATA.map((key) => this.storage.remove(key)),
    ];
  }
}

/** What fails must not hold up the rest. */
async function settle(steps: Promise<unknown>[]): Promise<void> {
  const failed = (await Promise.allSettled(steps)).find(({ status }) => status === 'rejected');
  if (failed) throw (failed as PromiseRejectedResult).reason;
}
