import { Environment } from '../../store/model/config';
import { loadConfig } from './load-config';

describe('configuration', () => {
  const environment = {
    SALESCHANNEL: 'lmapp',
    ENV: 'prod',
    SIMULATOR: 'false',
    VERSION: '1.2.3',
  } as Environment;
  const tabs = { HOME: { tab: 'home' }, CALENDAR: { tab: 'calendar' }, USER: { tab: 'user' } };
  const files: Record<string, unknown> = {
    'assets/config/config.lmapp.json': {
      AppName: 'Lumetra',
      ROLLBAR_KEY: 'key',
      payment: { stripeKey: 'live', merchantName: 'Lumetra GmbH' },
      APP_CONFIG: { tabs },
    },
    'assets/config/config.lmapp-test.json': { ROLLBAR_KEY: '', payment: { stripeKey: 'test' } },
    'assets/config/config.hollin.json': {
      AppName: 'Hollin',
      ROLLBAR_KEY: null,
      payment: { merchantName: 'Hollin GmbH' },
      APP_CONFIG: { tabs: { USER: { icon: 'ticket' }, HOME: null, CALENDAR: {} } },
    },
  };

  beforeEach(() =>
    vi.stubGlobal('fetch', (file: string) => Promise.resolve(Response.json(files[file]))),
  );
  afterEach(() => vi.unstubAllGlobals());

  it('is the edition with the values of the build', async () => {
    expect(await loadConfig(environment)).toEqual({
      ...environment,
      AppName: 'Lumetra',
      ROLLBAR_KEY: 'key',
      payment: { stripeKey: 'live', merchantName: 'Lumetra GmbH' },
      APP_CONFIG: { tabs },
      // "false" is a text, and a text is true.
      simulator: false,
    });
  });

  it('of another edition is that of the first one where it says nothing else', async () => {
    const config = await loadConfig({ ...environment, SALESCHANNEL: 'hollin' });
    expect(config).toMatchObject({
      AppName: 'Hollin',
      payment: { stripeKey: 'live', merchantName: 'Hollin GmbH' },
    });
    expect(config).not.toHaveProperty('ROLLBAR_KEY');
    // In this order they stand side by side.
    expect(Object.entries(config.APP_CONFIG.tabs)).toEqual([
      ['USER', { tab: 'user', icon: 'ticket' }],
      ['CALENDAR', { tab: 'calendar' }],
    ]);
  });

  it('reports nothing from a test build, and takes no real money there', async () => {
    const config = await loadConfig({ ...environment, ENV: 'test' });
    expect(config).toMatchObject({
      AppName: 'Lumetra',
      ROLLBAR_KEY: '',
      payment: { stripeKey: 'test', merchantName: 'Lumetra GmbH' },
    });
  });

  it.each([
    ['says so', () => new Response('Not found', { status: 404 })],
    ['answers with the page of the app', () => new Response('<!doctype html>')],
  ])('needs no changes for a test build: a server without them %s', async (_, answer) => {
    const there = fetch;
    vi.stubGlobal('fetch', (file: string) =>
      file.includes('-test') ? Promise.resolve(answer()) : there(file),
    );
    const config = await loadConfig({ ...environment, SALESCHANNEL: 'hollin', ENV: 'test' });
    expect(config).toMatchObject({ AppName: 'Hollin', ENV: 'test' });
  });

  it('is asked for again when the network has lost it', async () => {
    vi.useFakeTimers();
    const lostOnce = vi.fn(fetch).mockRejectedValueOnce(new TypeError('Failed to fetch'));
    vi.stubGlobal('fetch', lostOnce);
    const loading = loadConfig(environment);
    await vi.runOnlyPendingTimersAsync();
    expect(await loading).toMatchObject({ AppName: 'Lumetra' });
    vi.useRealTimers();
  });
});
