import {
  HttpClient,
  HttpErrorResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { AuthActions } from '../../store/actions/auth.actions';
import { CookiesActions } from '../../store/actions/cookies.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { withoutLimit } from './answer-timeout';
import { apiHeadersInterceptor } from './api-headers.interceptor';

describe('server access', () => {
  let server: HttpTestingController;
  let http: HttpClient;

  beforeEach(() => {
    const config = {
      BASE_API_URL: 'https://tickets.test/api',
      BASE_WWW_URL: 'https://tickets.test/www',
      VERSION: '2024.8.3.3',
      SALESCHANNEL: 'lmapp',
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([apiHeadersInterceptor])),
        provideHttpClientTesting(),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    TestBed.inject(TranslateService).use('en');
    server = TestBed.inject(HttpTestingController);
    http = TestBed.inject(HttpClient);
  });

  const headersOf = (url: string) => {
    http.get(url).subscribe({ error: () => undefined });
    const { headers } = server.expectOne(url).request;
    return Object.fromEntries(headers.keys().map((name) => [name, headers.get(name)]));
  };

  it('carries the session of the moment', () => {
    const anonymous = {
      LMAUTHSI: 'ZGVmYXVsdA==',
      LMAUTHSE: 'ZGVmYXVsdA==',
      'Accept-Language': 'en',
      LMAPPVERSION: '2024.8.3.3',
      LMSALESCHANNEL: 'lmapp',
    };
    expect(headersOf('https://tickets.test/api/events')).toEqual(anonymous);

    const cookies = { LUMTRA_COOKIE: 'session', SECURITY_REMEMBER_ME_COOKIE: 'remembered' };
    TestBed.inject(Store).dispatch(CookiesActions.setCookies({ cookies }));
    expect(headersOf('https://tickets.test/www/resources')).toEqual({
      ...anonymous,
      LMAUTHSI: 'session',
      LMAUTHSE: 'remembered',
    });
  });

  it('keeps the session from everybody else', () => {
    expect(headersOf('https://vendor.test/?from=https://tickets.test/api')).toEqual({});
    expect(headersOf('./assets/i18n/en.json')).toEqual({});
  });

  it('hears of no null, neither in a record nor in a list', () => {
    const received = vi.fn();
    http.get('https://tickets.test/api/events').subscribe(received);
    const items = [null, { id: 1, subtitle: null }];
    server.expectOne('https://tickets.test/api/events').flush({ items });
    expect(received).toHaveBeenCalledWith({ items: [{ id: 1 }] });
  });

  it('gives up on an answer that is only read, and on nothing else', () => {
    vi.useFakeTimers();
    const url = 'https://tickets.test/api/events';
    const ends: unknown[] = [];
    const listen = (name: string) => ({
      error: ({ status }: HttpErrorResponse) => ends.push([name, status]),
    });
    http.get(url).subscribe(listen('read'));
    http.get(url, { context: withoutLimit() }).subscribe(listen('with a limit of its own'));
    http.post(url, null).subscribe(listen('changed'));
    http.get('./assets/i18n/en.json').subscribe(listen('texts'));

    vi.advanceTimersByTime(29_000);
    expect(ends).toEqual([]);
    vi.advanceTimersByTime(600_000);
    vi.useRealTimers();
    expect(ends).toEqual([['read', 0]]);
  });

  it('ends a session that the server refuses, but not twice', () => {
    const actions: Action[] = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const failures: number[] = [];
    const fail = (path: string, status: number) => {
      http.get(`https://tickets.test/api${path}`).subscribe({
        error: (error) => failures.push(error.status),
      });
      server.expectOne(`https://tickets.test/api${path}`).flush('', { status, statusText: 'No' });
    };

    fail('/events', 500);
    fail('/logout', 409);
    expect(actions).toEqual([]);
    fail('/events', 409);
    expect(actions).toEqual([AuthActions.logout({ isSessionOver: true })]);
    expect(failures).toEqual([500, 409, 409]);
  });
});
