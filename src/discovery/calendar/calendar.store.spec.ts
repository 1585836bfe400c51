import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  TestRequest,
} from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DateTime } from 'luxon';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { CalendarStore } from './calendar.store';

const evening = (id: string, date: string, timeZoneId?: string) => ({
  id: Number(id),
  basicEventInfo: { id: Number(id), name: `Event ${id}`, timeZoneId },
  selectedPerformance: { id, date },
});

describe('the evenings of a calendar', () => {
  let store: CalendarStore;
  let server: HttpTestingController;

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date('2027-06-10T10:00:00'), toFake: ['Date'] });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(),
        CalendarStore,
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    store = TestBed.inject(CalendarStore);
    server = TestBed.inject(HttpTestingController);
  });
  afterEach(() => vi.useRealTimers());

  const request = (): TestRequest => server.expectOne(({ url }) => url === '/api/events');
  const answer = (...items: object[]) => request().flush({ items });
  const day = (date: string) => DateTime.fromISO(date);
  const ids = () => store.events().map(({ selectedPerformance }) => selectedPerformance?.id);

  it('are loaded past a summer without any, until the wanted day is known', () => {
    store.loadEvents(store.options(), true);
    answer(evening('1', '2027-06-12T19:00:00'));
    const asked: string[] = [];
    for (let load = 0; load < 9 && !store.reaches(day('2027-10-02')); load++) {
      store.cover(day('2027-10-02'));
      const next = request();
      asked.push(next.request.params.get('dateFrom')!.slice(0, 10));
      next.flush({ items: load < 2 ? [] : [evening('2', '2027-10-02T19:00:00')] });
    }
    // The last day of a range may have begun without its evening.
    expect(asked).toEqual(['2027-07-31', '2027-08-31', '2027-09-30']);
    expect(ids()).toEqual(['1', '2']);
  });

  it('end after half a year without any', () => {
    store.loadEvents(store.options(), true);
    answer(evening('1', '2027-06-12T19:00:00'));
    let loads = 0;
    while (!store.reaches(day('2030-01-01')) && loads < 20) {
      store.cover(day('2030-01-01'));
      answer();
      loads++;
    }
    expect([loads, store.hasEnded()]).toEqual([6, true]);
  });

  it('are looked for until there is one, each month once however quickly they are asked for', () => {
    store.loadEvents(store.options(), true);
    Array.from({ length: 9 }, () => store.loadNext());
    answer();
    answer(evening('1', '2027-08-12T19:00:00'));
    expect([store.reaches(day('2027-06-10')), store.reaches(day('2027-09-10'))]).toEqual([
      true,
      false,
    ]);
    answer(evening('2', '2027-09-12T19:00:00'));
    expect([ids(), store.hasEnded()]).toEqual([['1', '2'], false]);
  });

  it('go on after a failure, which is no empty month', () => {
    store.loadEvents(store.options(), true);
    request().flush(null, { status: 500, statusText: '-' });
    expect([store.hasFailed(), store.loading()]).toEqual([true, false]);
    store.retry();
    answer(evening('1', '2027-06-12T19:00:00'), evening('1', '2027-06-12T19:00:00'), { id: 9 });
    expect([store.hasFailed(), ids()]).toEqual([false, ['1']]);
  });

  it('stand under the day of their own place', () => {
    store.loadEvents(store.options(), true);
    answer(
      evening('1', '2027-06-12T22:30:00Z', 'Asia/Tokyo'),
      evening('2', '2027-06-12T12:00:00Z', 'Europe/Berlin'),
      evening('3', '2027-06-13T01:00:00Z', 'Asia/Tokyo'),
      // What has no day or no place stands nowhere.
      evening('4', ''),
      { ...evening('5', '2027-06-12T12:00:00Z'), basicEventInfo: undefined },
    );
    expect(store.eventsByDay().map(({ id, date, firstEvent }) => [id, date, firstEvent])).toEqual([
      [1, '2027-06-13', true],
      [3, '2027-06-13', false],
      [2, '2027-06-12', true],
    ]);
  });

  it('of another region are not looked for in the houses of the last one', () => {
    const filters = () => {
      const { hostIds, eventIds, promotionTagLabels } = store.eventFilter();
      return [hostIds, eventIds, promotionTagLabels];
    };
    store.setRegion(4);
    store.updateEventFilter({ hostIds: [7], eventIds: [[8]], promotionTagLabels: ['New'] });
    store.setRegion(4);
    expect(filters()).toEqual([[7], [[8]], ['New']]);
    store.setRegion(5);
    expect(filters()).toEqual([undefined, undefined, ['New']]);
  });

  it('keep region and calendar when the filters are reset, and leave them for a venue', () => {
    store.updateEventFilter({ regions: [4], hostIds: [7] });
    const filterResetOptions = { reset: true };
    store.handleUpdateEventFilter({ reset: true, eventFilter: {}, filterResetOptions });
    expect(store.eventFilter()).toMatchObject({ regions: [4], context: 'CALENDAR' });
    expect(store.eventFilter().hostIds).toBeUndefined();

    store.bindHost(5);
    store.loadEvents(store.options(), true);
    const { params } = request().request;
    expect(['hostId', 'applyuserregion', 'regionIds'].map((name) => params.get(name))).toEqual([
      '5',
      'false',
      null,
    ]);
  });
});
