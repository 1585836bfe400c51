import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY } from 'rxjs';
import { INFO_PAGE } from '../../../core/ports/info-page';
import { EventsActions } from '../../../store/actions/events.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EPreOrderStatus, SeatState } from '../../../store/model/event.enums';
import { Performance } from '../../../store/model/performance';
import { editions } from '../../../testing/editions';
import { startStore } from '../../../testing/start-store';
import { BookingConditions } from '../booking-conditions';
import { LotteryEntry } from '../lottery-entry';
import { HollinBookingOptionsPage } from './hollin-booking-options.page';

const TOMORROW = new Date(Date.now() + 86_400_000).toISOString();
const drawn = { activePreOrder: { id: 3, status: EPreOrderStatus.WaitingForUser } };

describe('the two ways to a ticket', () => {
  let page: ComponentFixture<HollinBookingOptionsPage>;
  const check$ = vi.fn(() => EMPTY);
  const open$ = vi.fn(() => EMPTY);

  const open = async (fields: Partial<Performance>) => {
    vi.clearAllMocks();
    const paramMap = convertToParamMap({ eventId: '7', performanceId: '71' });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        { provide: INFO_PAGE, useValue: vi.fn() },
        { provide: BookingConditions, useValue: { check$ } },
        { provide: LotteryEntry, useValue: { open$ } },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(editions.hollin) },
      ],
    });
    const performance = { id: '71', date: TOMORROW, performanceState: 'OK', ...fields };
    const eventItem = {
      id: 7,
      basicEventInfo: { id: 7, name: 'Faust', eventState: 'ACTIVE' },
      relevantPerformances: [performance],
    };
    TestBed.inject(Store).dispatch(EventsActions.fetchSuccess({ eventItem, performanceId: '71' }));
    page = TestBed.createComponent(HollinBookingOptionsPage);
    await page.whenStable();
  };
  const sections = () => [
    ...(page.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('section'),
  ];

  it.each<[string, Partial<Performance>, string | undefined]>([
    ['open', { preOrderProcessingDate: TOMORROW }, 'booking-options.lottery-tickets'],
    ['closed, but won', drawn, 'performance.lottery.waiting'],
    ['closed', {}, undefined],
  ])('lead to a lottery that is %s', async (_, performance, title) => {
    await open(performance);
    const lottery = title ? sections()[0] : undefined;
    expect(sections()).toHaveLength(title ? 2 : 1);
    expect(lottery?.querySelector('.title')?.textContent.trim()).toBe(title);
    lottery?.querySelector('button')?.click();
    expect(open$).toHaveBeenCalledTimes(title ? 1 : 0);
  });

  it('tell an evening that is not there from one that is late', async () => {
    await open({ id: '72' });
    const shown = async (failure?: { eventId: number; isUnknown?: boolean }) => {
      if (failure) TestBed.inject(Store).dispatch(EventsActions.fetchError(failure));
      else page.componentInstance.ionViewWillEnter();
      await page.whenStable();
      return (page.nativeElement as HTMLElement).querySelector('ion-content')?.firstElementChild
        ?.localName;
    };
    expect(await shown()).toBe('nv-event-loading');
    expect(await shown({ eventId: 7, isUnknown: true })).toBe('nv-empty');
    expect(await shown({ eventId: 7 })).toBe('nv-failed-note');
  });

  it.each([
    [SeatState.ENOUGH, 1],
    [SeatState.FULL, 0],
  ])('lead to the seats while they last (%s)', async (seatState, visits) => {
    await open({ seatState, presalesEnd: seatState === SeatState.FULL ? '2020-01-01' : TOMORROW });
    sections()[0].querySelector('button')?.click();
    expect(check$).toHaveBeenCalledTimes(visits);
  });
});
