import { bringLost, orBringLost } from './lost-file';

const lost = new TypeError('Importing a module script failed.');

it('waits for the network where there is nothing left to tap', async () => {
  vi.useFakeTimers();
  const fetch = vi.fn(() => Promise.resolve(new Response()));
  vi.stubGlobal('fetch', fetch.mockRejectedValueOnce(new TypeError('Failed to fetch')));
  const open = vi.fn(() => Promise.resolve());
  void bringLost(lost, '/finishedorder', () => true, open, true);
  await vi.runOnlyPendingTimersAsync();
  expect(open).toHaveBeenCalledOnce();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('in Safari, loads the page anew for a sheet only when the next tap has lost it, too', async () => {
  const reload = vi.spyOn(window.location, 'assign').mockReturnValue();
  vi.stubGlobal('fetch', () => Promise.resolve(new Response()));
  vi.stubGlobal('navigator', { userActivation: { isActive: true } });
  const tap = async () => {
    await expect(orBringLost(Promise.reject(lost))).rejects.toBe(lost);
    await new Promise((resolve) => setTimeout(resolve));
  };
  await tap();
  await orBringLost(Promise.resolve('sheet'));
  await tap();
  expect(reload).not.toHaveBeenCalled();
  await tap();
  expect(reload).toHaveBeenCalledExactlyOnceWith(location.href);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
