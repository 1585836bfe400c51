import { ErrorHandler, inject, Injectable } from '@angular/core';
import { isNativePlatform } from '../../device/plugins/runtime';
import { StorageKeys } from '../../store/model/storage-keys';
import { openStorage } from './open-storage';
import { Memory, openPageMemory, takeHandedOn } from './page-memory';

/** What the app keeps on the device. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private readonly errorHandler = inject(ErrorHandler);
  private storage?: Memory;

  /** Opens the storage, before the first screen, and answers all that it holds. */
  async init(): Promise<Record<string, unknown>> {
    const handedOn = takeHandedOn();
    this.storage = await openStorage().catch((error: unknown) => {
      // A browser can be told to let no page keep anything. A phone always has a place.
      if (isNativePlatform()) this.errorHandler.handleError(error);
      return openPageMemory(handedOn);
    });
    await this.migrateDB();
    const stored: Record<string, unknown> = {};
    // An answer would end the walk.
    await this.storage.iterate((value, key) => void (stored[key] = value));
    return stored;
  }

  async migrateDB(): Promise<void> {
    await this.remove(StorageKeys.KEY_ARCHIVE_ORDERITEMLIST_LEGACY);
  }

  async get<Value>(key: string): Promise<Value | undefined> {
    return (await this.storage?.getItem<Value>(key)) ?? undefined;
  }

  async set(key: string, value: unknown): Promise<void> {
    await this.storage?.setItem(key, value);
  }

  async remove(key: string): Promise<void> {
    await this.storage?.removeItem(key);
  }

  async clear(): Promise<void> {
    if (!this.storage) throw new Error('The storage is not open yet.');
    await this.storage.clear();
  }
}
