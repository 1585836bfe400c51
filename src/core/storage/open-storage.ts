import { Drivers, Storage } from '@ionic/storage';
import { firstValueFrom, from, timeout } from 'rxjs';
import { isNativePlatform } from '../../device/plugins/runtime';

const SQLITE = 'cordovaSQLiteDriver';
/** A broken database can leave the request to open it without an answer. */
const OPEN_TIMEOUT = 5000;

/** Opens the device's database or, where there is none or it is broken, the next best place. */
export async function openStorage(): Promise<Storage> {
  const failures: unknown[] = [];
  const browserDrivers = [Drivers.IndexedDB, Drivers.LocalStorage];
  for (const driver of isNativePlatform() ? [SQLITE, ...browserDrivers] : browserDrivers) {
    try {
      return await firstValueFrom(from(open(driver)).pipe(timeout(OPEN_TIMEOUT)));
    } catch (error) {
      failures.push(error);
    }
  }
  throw new AggregateError(failures, 'No storage opens on this device.');
}

async function open(driver: string): Promise<Storage> {
  const storage = new Storage({ name: 'app', driverOrder: [driver] });
  if (driver === SQLITE) {
    await storage.defineDriver((await import('localforage-cordovasqlitedriver')).default);
  }
  await storage.create();
  // The database opens with the first request only.
  await storage.length();
  return storage;
}
