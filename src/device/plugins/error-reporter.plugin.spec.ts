/*
 * Checks what leaves the device when the app reports an error. The real Rollbar browser client
 * runs against a stubbed XMLHttpRequest, whose request bodies collect in one shared array. The
 * first test reads those bodies for what they keep and what they must lose; the others prove that
 * nothing is sent in a browser or without a key.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ROLLBAR } from './error-reporter.plugin';

// Under Node the package would load its version for servers.
vi.mock('rollbar', () => import('rollbar/src/browser/core'));

describe('error reports', () => {
  const sent: string[] = [];

  // The stubs and the configuration must be in place before the injection, since the token's
  // factory reads the platform and the key just once, when it builds the reporter.
  const reporter = (isNative: boolean, ROLLBAR_KEY: string) => {
    vi.stubGlobal('Capacitor', { isNativePlatform: () => isNative });
    vi.stubGlobal(
      'XMLHttpRequest',
      class {
        open = vi.fn();
        setRequestHeader = vi.fn();
        send = (body: string) => sent.push(body);
      },
    );
    const config = { ROLLBAR_KEY, SALESCHANNEL: 'lmapp', VERSION: '2024.8.3.3' };
    TestBed.configureTestingModule({
      providers: [{ provide: SALESCHANNEL_CONFIG, useValue: signal(config) }],
    });
    return TestBed.inject(ROLLBAR);
  };

  // Empties the array in place, because the stubbed send() pushes into this very one.
  beforeEach(() => sent.splice(0));
  afterEach(() => vi.unstubAllGlobals());

  it('tell what failed, but neither addresses nor codes of visitors', async () => {
    const rollbar = reporter(true, 'key');
    const url = 'https://tickets.test/api/voucher?email=ada@mail.test&code=SECRET';
    const answer = { errorStatusLabel: 'USED', errorMessage: 'Ada Berg was faster' };
    const failure = new HttpErrorResponse({ status: 400, url, error: answer });
    const crash = new Error(`Refused by ${url} twice`);
    // The stack carries the address scheme of the iOS web view, which the report should show as
    // https.
    crash.stack = `Error: ${crash.message}\n    at f (capacitor://localhost/main.js:1:2)`;

    rollbar.configure({ payload: { person: { id: '7' } } });
    rollbar.info('No such voucher', failure);
    rollbar.error(crash);
    rollbar.error(failure);
    // A plain copy has no name "HttpErrorResponse", so it has to be recognised by its shape.
    rollbar.info('A copy', { status: 400, url, error: answer });
    // The client is imported lazily and the reports wait for it, so none has been sent yet at this
    // point.
    await vi.waitFor(() => expect(sent.length).toBe(4));

    // The bodies arrive in the order of the four calls above.
    const [info, error, refusal, copy] = sent.map((body) => JSON.parse(body).data);
    expect(info).toMatchObject({
      level: 'info',
      environment: 'lmapp',
      person: { id: '7' },
      client: { javascript: { code_version: '2024.8.3.3' } },
      body: {
        message: {
          body: 'No such voucher',
          extra: {
            status: 400,
            errorStatusLabel: 'USED',
            url: 'https://tickets.test/api/voucher',
          },
        },
      },
    });
    expect(refusal.body.message.extra).toEqual(info.body.message.extra);
    expect(copy.body.message.extra).toEqual(info.body.message.extra);
    expect(error.body.trace.exception.message).toBe(
      'Refused by https://tickets.test/api/voucher twice',
    );
    expect(error.body.trace.frames[0].filename).toBe('https://localhost/main.js');
    expect(sent.join()).not.toMatch(/ada@mail|Ada Berg|SECRET|capacitor:/);
    // What the app goes on working with is as it was.
    expect(failure.url).toBe(url);
    // The client also listens for uncaught errors, so it is switched off before the next test.
    rollbar.configure({ enabled: false });
  });

  it.each([
    ['in a browser', false, 'key'],
    ['without a key', true, ''],
  ])('are not made %s', async (_, isNative, key) => {
    const rollbar = reporter(isNative, key);
    expect(rollbar.enabled).toBe(false);
    rollbar.configure({ payload: { person: { id: '7' } } });
    rollbar.critical('nothing');
    // One turn of the event loop gives a wrongly queued report the chance to show up.
    await new Promise((resolve) => setTimeout(resolve));
    expect(sent).toEqual([]);
  });
});
