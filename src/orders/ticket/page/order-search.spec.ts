import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { SessionRequest } from '../../../session/data/session-request';
import { AuthActions } from '../../../store/actions/auth.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventItem } from '../../../store/model/event';
import { startStore } from '../../../testing/start-store';
import { OrdersEffects } from '../../data/orders.effects';
import { OrderSearch } from './order-search';
import { findProgramme } from './programme';

const orders = (from: number, count: number) => ({
  items: Array.from({ length: count }, (_, index) => ({ id: from + index, eventItem: { id: 1 } })),
  resultsCount: count,
});

describe('a ticket that the device does not hold', () => {
  const search = async (orderItemId: number, ...answers: (object | null)[]) => {
    const service = TestBed.inject(OrderSearch);
    const server = TestBed.inject(HttpTestingController);
    const found = service.find(orderItemId);
    for (const answer of answers) {
      await new Promise((resolve) => setTimeout(resolve));
      server.expectOne(({ url }) => url.endsWith('/order/mytickets')).flush(answer);
    }
    await found;
    server.verify();
    return service.outcome();
  };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        startStore(OrdersEffects),
        OrderSearch,
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ SALESCHANNEL: 'lmapp' }) },
        { provide: SessionRequest, useValue: { open$: () => of(undefined) } },
      ],
    });
    const user = { id: 7, authenticated: true };
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user }));
  });

  it.each([
    ['is found among the coming ones', 3, [orders(1, 3)], undefined],
    ['is found far back in the past', 25, [orders(1, 0), orders(2, 10), orders(20, 10)], undefined],
    ['is missing once all are known', 99, [orders(1, 1), orders(2, 10), orders(20, 4)], 'missing'],
    [
      'is missing when the pages repeat',
      99,
      [orders(1, 1), orders(2, 10), orders(2, 10)],
      'missing',
    ],
    ['may still be there after a lost answer', 99, [orders(1, 1), null], 'failed'],
    ['is missing when its address is no number', Number.NaN, [], 'missing'],
  ])('%s', async (_, orderItemId, answers, outcome) => {
    expect(await search(orderItemId, ...answers)).toBe(outcome);
  });
});

it.each([
  ['ISSUU', 'https://e.issuu.com/embed.html?d=faust', true],
  ['ISSUU', 'http://issuu.com/faust', false],
  ['ISSUU', 'https://issuu.com.evil.test/faust', false],
  ['ISSUU', 'https://evil.test/issuu.com/', false],
  ['ISSUU', `${location.origin}/app/user`, false],
  ['PDF', 'https://issuu.com/faust', false],
])('shows a programme of the kind %s at %s: %s', (type, src, isShown) => {
  const event = { additionalEventInfo: { program: { type, src } } } as EventItem;
  expect(findProgramme(event)).toBe(isShown ? src : undefined);
});
