import { Environment } from '../../store/model/config';
import { loadConfig } from './load-config';

describe('configuration', () => {
  const environment = {
    SALESCHANNEL: 'lmapp',
    ENV: 'prod',
    SIMULATOR: 'false',
    VERSION: '1.2.3',
  } as Environment;
  const files: Record<string, unknown> = {
    'assets/config/config.lmapp.json': {
      AppName: 'Lumetra',
      ROLLBAR_KEY: 'key',
      payment: { stripeKey: 'live', merchantName: 'Lumetra GmbH' },
    },
    'assets/config/config.lmapp-test.json': { ROLLBAR_KEY: '', payment: { stripeKey: 'test' } },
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
      // "false" is a text, and a text is true.
      simulator: false,
    });
  });

  it('reports nothing from a test build, and takes no real money there', async () => {
    const config = await loadConfig({ ...environment, ENV: 'test' });
    expect(config).toMatchObject({
      AppName: 'Lumetra',
      ROLLBAR_KEY: '',
      payment: { stripeKey: 'test', merchantName: 'Lumetra GmbH' },
    });
  });
});
