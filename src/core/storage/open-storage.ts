import LocalForage from 'localforage';
import { defer, firstValueFrom, retry, timeout } from 'rxjs';
import { isNativePlatform } from '../../device/plugins/runtime';

const SQLITE = 'cordovaSQLiteDriver';
/** A database can leave the request to open it without an answer. */
const OPEN_TIMEOUT = 3000;
/** Most failures pass, and in any other place the visitor would be a stranger. */
const AGAIN = { count: 2, delay: 300 };

/** Opens the device's database or, where there is none or it is broken, the next best place. */
export async function openStorage(): Promise<LocalForage> {
  const failures: unknown[] = [];
  const browserDrivers = [LocalForage.INDEXEDDB, LocalForage.LOCALSTORAGE].filter((driver) =>
    LocalForage.supports(driver),
  );
  for (const driver of isNativePlatform() ? [SQLITE, ...browserDrivers] : browserDrivers) {
    // One for all tries: another one would wait for what the first has left unfinished.
    const storage = LocalForage.createInstance({ name: 'app', storeName: '_ionickv' });
    const opening$ = defer(() => open(storage, driver)).pipe(timeout(OPEN_TIMEOUT), retry(AGAIN));
    try {
      await firstValueFrom(opening$);
      return storage;
    } catch (error) {
      failures.push(error);
    }
  }
  throw new AggregateError(failures, 'No storage opens on this device.');
}

async function open(storage: LocalForage, driver: string): Promise<void> {
  if (driver === SQLITE && !LocalForage.supports(driver))
    await LocalForage.defineDriver((await import('localforage-cordovasqlitedriver')).default);
  await storage.setDriver(driver);
  // The database opens with the first request only.
  await storage.length();
}
