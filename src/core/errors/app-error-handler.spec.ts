/*
 * Checks where an error ends up, with a fake in place of ROLLBAR and of the global `reportError`:
 * in the report, in the console or nowhere.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { AppErrorHandler } from './app-error-handler';

describe('an error that nobody handles', () => {
  const inner = new Error('the cause');
  const outer = Object.assign(new Error('wrapped'), { originalError: inner });

  // The global is replaced only for this one call; what both fakes received is returned for
  // comparison.
  const handle = (enabled: boolean, error: unknown = outer) => {
    const rollbar = { enabled, error: vi.fn() };
    const toConsole = vi.fn();
    vi.stubGlobal('reportError', toConsole);
    TestBed.configureTestingModule({ providers: [{ provide: ROLLBAR, useValue: rollbar }] });
    TestBed.inject(AppErrorHandler).handleError(error);
    vi.unstubAllGlobals();
    return { reported: rollbar.error.mock.calls, inConsole: toConsole.mock.calls };
  };

  it('is reported, or reaches the console where nobody listens', () => {
    // The report gets the cause inside the wrapper, the console the wrapper itself.
    expect(handle(true)).toEqual({ reported: [[inner]], inConsole: [] });
    // A TestBed that has already injected something refuses a new configuration.
    TestBed.resetTestingModule();
    expect(handle(false)).toEqual({ reported: [], inConsole: [[outer]] });
  });

  it.each([
    ['none when the network was gone', 0, 0],
    ['one when the server refuses', 500, 1],
  ])('is %s', (_, status, count) => {
    expect(handle(true, new HttpErrorResponse({ status })).reported).toHaveLength(count);
  });
});
