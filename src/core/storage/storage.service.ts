import { Injectable } from '@angular/core';
import { StorageKeys } from '../../store/model/storage-keys';
import { openStorage } from './open-storage';

/** What the app keeps on the device. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private storage?: LocalForage;

  /** Opens the storage, before the first screen, and answers all that it holds. */
  async init(): Promise<Record<string, unknown>> {
    this.storage = await openStorage();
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
