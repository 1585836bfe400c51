import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injectable, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore } from '@ngrx/store';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ListQueryOptions } from '../../store/model/event-query';
import { ListFetchProvider } from './list-fetch.provider';

@Injectable({ providedIn: 'root' })
class Lists extends ListFetchProvider {}

describe('list requests', () => {
  const queryOf = (options: Partial<ListQueryOptions>): string => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideStore(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    TestBed.inject(Lists)
      .fetch$({ defaultUri: '/events', ...options })
      .subscribe();
    return TestBed.inject(HttpTestingController).expectOne(() => true).request.urlWithParams;
  };

  const cases: [string, Partial<ListQueryOptions>, string][] = [
    [
      'an event filter, with its zeros and flags and without its gaps',
      {
        eventFilter: {
          offset: 0,
          limit: 24,
          regions: [3, 5],
          keywords: 'C++ & Oper',
          hostId: null,
          hostIds: [],
          dateFrom: '2031-03-01T10:00:00Z',
          dateUntil: '2031-03-04T09:00:00Z',
        },
      },
      '/api/events?dateFrom=2031-03-01T10:00:00.000%2B00:00&durationDays=3&basic=true' +
        '&sortByDate=true&keywords=C%2B%2B%20%26%20Oper&recommendationImpact=false&limit=24' +
        '&region=3&region=5&regionIds=3&regionIds=5&offset=0&salesChannelKey=lmapp',
    ],
    [
      'a venue filter',
      { defaultUri: '/hostscache', hostFilter: { offset: 24, basic: true, regions: [] } },
      '/api/hostscache?basic=true&offset=24&salesChannelKey=lmapp',
    ],
    [
      "a query item's own parameters instead of the filter's",
      {
        queryUri: '/recommended',
        queryData: { tagIds: [4, 7], salesChannelKey: 'other' },
        eventFilter: { offset: 24, limit: 24, regions: [3] },
      },
      '/api/recommended?tagIds=4&tagIds=7&salesChannelKey=lmapp&offset=24',
    ],
  ];

  it.each(cases)('send %s', (_, options, url) => {
    expect(queryOf(options)).toBe(url);
  });
});
