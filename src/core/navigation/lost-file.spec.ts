import { passOnLost } from './lost-file';

it('in Safari, loads the page anew for a sheet only when the next tap has lost it, too', async () => {
  const reload = vi.spyOn(window.location, 'assign').mockReturnValue();
  vi.stubGlobal('fetch', () => Promise.resolve(new Response()));
  vi.stubGlobal('navigator', { userActivation: { isActive: true } });
  const tap = async () => {
    const lost = new TypeError('Importing a module script failed.');
    expect(() => passOnLost(lost)).toThrow(lost);
    await new Promise((resolve) => setTimeout(resolve));
  };
  await tap();
  expect(reload).not.toHaveBeenCalled();
  await tap();
  expect(reload).toHaveBeenCalledExactlyOnceWith(location.href);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
