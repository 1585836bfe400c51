import { StorageService } from '../core/storage/storage.service';

/** What the device keeps, in a map that the test can read. */
export const provideFakeStorage = (stored: Map<string, unknown>) => ({
  provide: StorageService,
  useValue: {
    get: (key: string) => Promise.resolve(stored.get(key)),
    set: (key: string, value: unknown) => Promise.resolve(void stored.set(key, value)),
    remove: (key: string) => Promise.resolve(void stored.delete(key)),
  },
});
