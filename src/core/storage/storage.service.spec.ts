import { TestBed } from '@angular/core/testing';
import { StorageService } from './storage.service';

describe('storage', () => {
  const start = async () => {
    TestBed.resetTestingModule();
    const storage = TestBed.inject(StorageService);
    return { storage, stored: await storage.init() };
  };

  // With the clock of a test there is no time to load it.
  beforeAll(() => import('localforage-cordovasqlitedriver'));

  afterEach(async () => {
    await TestBed.inject(StorageService).clear();
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  it('gives back at the next start what it was given, without what is outdated', async () => {
    const { storage, stored } = await start();
    expect(stored).toEqual({});
    await storage.set('user', '{"id":7}');
    await storage.set('neverAskForPush', false);
    await storage.set('searchResults', [{ id: 1 }]);
    await storage.set('archiveOrderItemList', 'old');
    await storage.set('tokenEmail', 'a@b.test');
    await storage.remove('tokenEmail');

    const next = await start();
    expect(next.stored).toEqual({
      user: '{"id":7}',
      neverAskForPush: false,
      searchResults: [{ id: 1 }],
    });
    expect(await next.storage.get('user')).toBe('{"id":7}');
    expect(await next.storage.get('tokenEmail')).toBeUndefined();
  });

  it('leaves nothing in the history of the browser that an earlier run has handed on', async () => {
    history.replaceState({ handedOn: new Map([['user', '{"id":7}']]), navigationId: 3 }, '');
    expect((await start()).stored).toEqual({});
    expect(history.state).toEqual({ navigationId: 3 });
  });

  it.each([
    [
      'fails',
      () => {
        throw new Error('disk full');
      },
    ],
    ['never answers', () => ({ transaction: () => undefined })],
  ])('tries again, then finds another place when the database %s', async (_, answer) => {
    const openDatabase = vi.fn(answer);
    vi.stubGlobal('Capacitor', { isNativePlatform: () => true });
    vi.stubGlobal('sqlitePlugin', { openDatabase });
    vi.useFakeTimers().setTimerTickMode('nextTimerAsync');

    const { storage } = await start();
    expect(openDatabase).toHaveBeenCalledTimes(3);
    await storage.set('user', 'kept');
    expect(await storage.get('user')).toBe('kept');
  });
});
