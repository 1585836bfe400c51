import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EAttendingType } from '../../store/model/content.enums';
import { EventItem } from '../../store/model/event';
import { PerformanceAlertType } from '../../store/model/event.enums';
import { startStore } from '../../testing/start-store';
import texts from '../texts/en.json';
import { CalendarEventItemComponent } from './calendar-event-item.component';

/**
 * Ids are strings here, while the tests ask for numbers such as 72: the lookup has to match across
 * both types.
 */
const evening = { id: '71', date: '2101-05-03T19:30:00+02:00' };
/**
 * `more` is spread last and so wins. Even a key that is given as undefined counts, which is how a
 * test takes the selected evening away.
 */
const faust = (more: Partial<EventItem> = {}): EventItem => ({
  id: 7,
  basicEventInfo: { id: 7, name: 'Faust', timeZoneId: 'Europe/Berlin' },
  selectedPerformance: evening,
  relevantPerformances: [evening, { id: '72', date: '2101-05-04T19:30:00+02:00' }],
  ...more,
});

describe('the card of an event', () => {
  // Shared by the tests of this block and not reset in it. The count of one call further down
  // holds as long as no other test taps a taken card.
  const tell = vi.fn();
  const actions: Action[] = [];
  const { General, Friends } = EAttendingType;

  // `inputs` are set by name on the component, `config` is laid over the basic APP_CONFIG.
  const open = async (inputs: object, config: object = {}) => {
    // The components call the injected token to read it, so the value has to be a signal and not a
    // plain object.
    const useValue = signal({ APP_CONFIG: { wishlist: true, ...config } });
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        startStore(),
        provideTranslateService(),
        { provide: Overlays, useValue: { tell } },
        { provide: SALESCHANNEL_CONFIG, useValue },
      ],
    });
    TestBed.inject(TranslateService).setTranslation('en', texts);
    TestBed.inject(TranslateService).use('en');
    // The array outlives a test, so it is emptied before the new store writes to it.
    actions.length = 0;
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const store = TestBed.inject(Store);
    // Both conditions of the alert line are met before the card exists: somebody is logged in, and
    // event 7, the id that `faust` uses, has an alert for one performance.
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
    store.dispatch(
      PerformanceAlertsActions.fetchPerformanceAlertEventSuccess({
        eventId: 7,
        performanceAlert: [
          {
            alertType: PerformanceAlertType.SeatAvailable,
            anyPerformance: false,
            performanceIds: [71],
            promotionTagLabel: '',
          },
        ],
      }),
    );
    const fixture = TestBed.createComponent(CalendarEventItemComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const card: HTMLElement = fixture.nativeElement;
    // Runs of white space shrink to one space, so line breaks in a template don't matter. An
    // element that is absent gives undefined, not an empty text.
    const read = (selector: string) =>
      card.querySelector(selector)?.textContent?.replace(/\s+/g, ' ').trim();
    return { fixture, card, read };
  };

  // The dates tell the evenings apart by weekday: 3 May 2101 is a Tuesday, 4 May a Wednesday. The
  // id 99 must leave the date empty instead of falling back on the Tuesday.
  it.each<[string, object, RegExp]>([
    ['of its evening', { eventItem: faust() }, /^Tue, .*7:30/],
    ['of the evening that is meant', { eventItem: faust(), selectedPerformanceId: 72 }, /^Wed, /],
    ['of no evening that it lacks', { eventItem: faust(), selectedPerformanceId: 99 }, /^$/],
    [
      'as sold out without an evening',
      { eventItem: faust({ selectedPerformance: undefined }) },
      /^Sold out - remind me$/,
    ],
    ['as taken', { eventItem: faust({ alreadyChosen: true }) }, /^Already selected$/],
  ])('has the date %s', async (_, inputs, date) => {
    const { read } = await open(inputs);
    expect(read('.date')).toMatch(date);
  });

  it('leads to its event, unless that is part of a package already', async () => {
    const { fixture, card } = await open({ eventItem: faust() });
    const chosen: unknown[] = [];
    fixture.componentInstance.nvSelect.subscribe((event) => chosen.push(event));
    card.querySelector('button')?.click();
    // The same card gets the event anew, now as taken. The first tap has to emit and the second
    // has to call `tell`, which makes one of each.
    fixture.componentRef.setInput('eventItem', faust({ alreadyChosen: true }));
    await fixture.whenStable();
    card.querySelector('button')?.click();
    expect([chosen.length, tell.mock.calls.length]).toEqual([1, 1]);
  });

  // The limit is inclusive: 4 of 5 says nothing, 5 of 5 speaks. A count of 0 is shown if the limit
  // is 0, but a missing count is not read as 0: the last row has 9 tickets sold, none of them
  // counted for friends.
  it.each([
    [{ type: General, lowerLimit: 5 }, { soldTicketsCount: 4 }, undefined],
    [{ type: General, lowerLimit: 5 }, { soldTicketsCount: 5 }, '5 persons are attending'],
    [{ type: General, lowerLimit: 1 }, { soldTicketsCount: 1 }, '1 person is attending'],
    [{ type: Friends, lowerLimit: 0 }, { soldFriendsTicketsCount: 0 }, '0 friends are attending'],
    [{ type: Friends, lowerLimit: 0 }, { soldTicketsCount: 9 }, undefined],
  ])('with %j and %j says %j', async (attendingIndicator, additionalEventInfo, said) => {
    const eventItem = faust({ additionalEventInfo });
    const { read } = await open({ eventItem }, { attendingIndicator });
    expect(read('nv-people-count')).toBe(said);
  });

  it('changes a reminder without opening the event', async () => {
    const inputs = { eventItem: faust(), showPerformanceAlerts: true };
    const { card, read } = await open(inputs);
    const onTap = vi.fn();
    // This listener takes the place of whatever surrounds the card. A click bubbles up to it
    // unless the button stops it.
    card.addEventListener('click', onTap);
    expect(read('button.block')).toBe('Alert for 1 date active');
    card.querySelector<HTMLElement>('button.block')?.click();
    // The id is that of the selected evening, a string, and not the number 71 from the alert. The
    // toggle has to be the last action in the log.
    expect(actions.at(-1)).toMatchObject({ eventId: 7, performanceId: '71' });
    expect(onTap).not.toHaveBeenCalled();
  });
});
