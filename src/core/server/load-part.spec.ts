import { loadPart, openAnew, orOpenAnew } from './load-part';

const lost = new TypeError(
  'Failed to fetch dynamically imported module: https://lumetra.test/a.js',
);
const fault = new TypeError("Cannot read properties of undefined (reading 'module')");
const away = new TypeError('Failed to fetch');

describe('a part of the app that loads later', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  /** What the browser and the server answer, one after the other; the last answer stays. */
  const inTurn = <Answer>(answers: (Answer | Error)[]) => {
    const left = [...answers];
    return vi.fn(async () => {
      const answer = left.length > 1 ? left.shift() : left[0];
      if (answer instanceof Error) throw answer;
      return answer as Answer;
    });
  };

  it.each([
    { name: 'lost once', loads: [lost, 'part'], server: [200], result: 'part', tries: 2 },
    {
      name: 'lost while the network and then the server are away',
      loads: [lost, 'part'],
      server: [away, away, 503, 200],
      result: 'part',
      tries: 2,
    },
    { name: 'lost again and again', loads: [lost, lost, lost, 'part'], result: 'part', tries: 4 },
    { name: 'of an older release', loads: [lost], server: [404], result: lost, tries: 1 },
    { name: 'that the browser never asks for twice', loads: [lost], result: lost, tries: 5 },
    { name: 'with a fault of its own', loads: [fault], result: fault, tries: 1 },
  ])('$name', async ({ loads, server = [200], result, tries }) => {
    const answers = inTurn<number>(server);
    vi.stubGlobal('fetch', async () => new Response(null, { status: await answers() }));
    const load = inTurn<string>(loads);
    const loading = loadPart(load).catch((error: unknown) => error);
    await vi.runAllTimersAsync();
    expect(await loading).toBe(result);
    expect(load).toHaveBeenCalledTimes(tries);
  });

  it('opens a new page for what is gone, once the visitor has read what lies on this one', async () => {
    const assign = vi.spyOn(window.location, 'assign').mockReturnValue();
    vi.stubGlobal('navigator', { userActivation: { hasBeenActive: true } });
    await openAnew(fault, '/finishedorder');
    expect(assign).not.toHaveBeenCalled();

    let close = () => undefined as void;
    const message = document.createElement('ion-alert');
    message.onDidDismiss = () => new Promise((resolve) => (close = () => resolve({})));
    document.body.append(message);
    const opening = openAnew(lost, '/finishedorder');
    await vi.runAllTimersAsync();
    expect(assign).not.toHaveBeenCalled();
    close();
    await opening;
    expect(assign).toHaveBeenCalledExactlyOnceWith('/finishedorder');
    message.remove();
  });

  it.each([
    { name: 'comes with a new page when it is gone' },
    { name: 'brings none to whoever has gone elsewhere meanwhile', leaves: true },
    { name: 'brings none to whoever has tapped on, and may be paying', tapsOn: true },
  ])('a sheet that was tapped $name', async ({ leaves, tapsOn }) => {
    const assign = vi.spyOn(window.location, 'assign').mockReturnValue();
    vi.stubGlobal('navigator', { userActivation: { isActive: true, hasBeenActive: true } });
    const { href } = location;
    const sheet = orOpenAnew(loadPart(() => Promise.reject(lost)));
    vi.stubGlobal('fetch', async () => new Response(null, { status: 404 }));
    if (leaves) history.pushState(null, '', '#elsewhere');
    if (tapsOn) document.body.click();
    await expect(sheet).rejects.toBe(lost);
    await vi.runAllTimersAsync();
    expect(assign.mock.calls).toEqual(leaves || tapsOn ? [] : [[href]]);
    history.replaceState(null, '', href);
  });
});
