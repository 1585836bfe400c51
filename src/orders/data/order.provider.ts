import { inject, Injectable } from '@angular/core';
import { OrderStorage } from '../../core/ports/order-storage';
import { StorageService } from '../../core/storage/storage.service';
import { StorageKeys } from '../../store/model/storage-keys';

@Injectable({ providedIn: 'root' })
export class OrderProvider implements OrderStorage {
  private readonly storage = inject(StorageService);

  /** The second list goes even when the first one can't be removed: both belong to the user. */
  async removeOrderListsFromStorage(): Promise<void> {
    try {
      await this.storage.remove(StorageKeys.KEY_ARCHIVE_ORDERITEMLIST);
    } finally {
      await this.storage.remove(StorageKeys.KEY_CURRENT_ORDERITEMLIST);
    }
  }
}
