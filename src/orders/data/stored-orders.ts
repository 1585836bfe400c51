import { inject, Injectable } from '@angular/core';
import { settle } from '../../core/errors/settle';
import { OrderStorage } from '../../core/ports/order-storage';
import { StorageService } from '../../core/storage/storage.service';
import { Id } from '../../store/model/key';
import { OrderItem } from '../../store/model/order';
import { StorageKeys } from '../../store/model/storage-keys';
import { FileProvider } from '../files/file.provider';

export interface StoredList {
  orderItems: readonly OrderItem[];
  archive: boolean;
  owner?: Id;
}

/** What the device keeps of the visitor's orders. It is here from the start: somebody may leave. */
@Injectable({ providedIn: 'root' })
export class StoredOrders implements OrderStorage {
  private readonly storage = inject(StorageService);
  private readonly fileProvider = inject(FileProvider);
  private lastStep: Promise<unknown> = Promise.resolve();

  write({ orderItems, archive, owner }: StoredList): Promise<void> {
    const text = JSON.stringify(orderItems);
    return this.inOrder(async () => {
      await this.storage.set(keyOf(archive), text);
      await this.storage.set(StorageKeys.KEY_ORDER_OWNER, owner);
    });
  }

  /** And the files of their tickets. */
  removeOrderListsFromStorage(): Promise<void> {
    const keys = [keyOf(true), keyOf(false), StorageKeys.KEY_ORDER_OWNER];
    return this.inOrder(() =>
      settle([...keys.map((key) => this.storage.remove(key)), this.fileProvider.removeAll()]),
    );
  }

  /** A list on its way to the device must not arrive after its removal. */
  private inOrder<Result>(step: () => Promise<Result>): Promise<Result> {
    const result = this.lastStep.then(step);
    this.lastStep = result.catch(() => undefined);
    return result;
  }
}

const keyOf = (archive: boolean) =>
  archive ? StorageKeys.KEY_ARCHIVE_ORDERITEMLIST : StorageKeys.KEY_CURRENT_ORDERITEMLIST;
