import { Injectable } from '@angular/core';
import type { Storage } from '@ionic/storage';
import { StorageKeys } from '../../store/model/storage-keys';
import { openStorage } from './open-storage';

/** What the app keeps on the device. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  private storage?: Storage;

  /** Opens the storage, before the first screen, and answers all that it holds. */
  async init(): Promise<Record<string, unknown>> {
    this.storage = await openStorage();
    await this.migrateDB();
    const stored: Record<string, unknown> = {};
    // An answer would end the walk.
    await this.storage.forEach((value, key) => void (stored[key] = value));
    return stored;
  }

  async migrateDB(): Promise<void> {
    await this.remove(StorageKeys.KEY_ARCHIVE_ORDERITEMLIST_LEGACY);
  }

  async get<Value>(key: string): Promise<Value | undefined> {
    return (await this.storage?.get(key)) ?? undefined;
  }

  async set(key: string, value: unknown): Promise<void> {
    await this.storage?.set(key, value);
  }

  async remove(key: string): Promise<void> {
    await this.storage?.remove(key);
  }

  async clear(): Promise<void> {
    if (!this.storage) throw new Error('The storage is not open yet.');
    await this.storage.clear();
  }
}
