import { inject, Injectable } from '@angular/core';
import { reloadApp } from '../../core/navigation/initial-href';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { ORDER_STORAGE } from '../../core/ports/order-storage';
import { StorageService } from '../../core/storage/storage.service';
import { StorageKeys } from '../../store/model/storage-keys';

/** Takes the user off this device and starts the app anew. */
@Injectable({ providedIn: 'root' })
export class SessionReset {
  private readonly orderProvider = inject(ORDER_STORAGE);
  private readonly storage = inject(StorageService);
  private readonly loadingProvider = inject(LoadingProvider);

  async run(): Promise<void> {
    await this.removeUserData();
    await this.loadingProvider.present();
    reloadApp();
  }

  /** What can't be removed must not keep the rest on the device. */
  private async removeUserData(): Promise<void> {
    const { KEY_COOKIES, KEY_ORDER_REMINDER, KEY_SEARCH_RESULTS, KEY_USER } = StorageKeys;
    const removals = await Promise.allSettled([
      this.orderProvider.removeOrderListsFromStorage(),
      ...[KEY_ORDER_REMINDER, KEY_SEARCH_RESULTS, KEY_COOKIES, KEY_USER].map((key) =>
        this.storage.remove(key),
      ),
    ]);
    const failed = removals.find(({ status }) => status === 'rejected');
    if (failed) throw (failed as PromiseRejectedResult).reason;
  }
}
