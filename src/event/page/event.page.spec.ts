/*
 * Checks the event page against a store with EventsEffects and a faked HTTP backend, and
 * getShownRows as a plain function. In the page tests, open sets up the module, may put a known
 * event into the store, and creates the page, whose constructor sends the request if the id is a
 * number. A test then answers through request and flush, and reads the footer with button or looks
 * into the DOM. The clock stands at noon there, so a few hours more or less stay on the same day.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY } from 'rxjs';
import edition from '../../assets/config/config.lmapp.json';
import { HOST_INFO } from '../../core/ports/host-info';
import { VIDEO_PAGE } from '../../core/ports/video-page';
import { EventsActions } from '../../store/actions/events.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { EPerformanceComponents, SeatState } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { startStore } from '../../testing/start-store';
import { BookingConditions } from '../booking/booking-conditions';
import { EventsEffects } from '../data/events.effects';
import { EventPage } from './event.page';
import { EventStore } from './event.store';
import { getShownRows } from './shown-rows';

/**
 * Counts from Date.now(), which the page tests hold at noon: -1 is an hour before noon, and 30 is
 * the evening of the next day.
 */
const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
const evening = (id: string, hours: number, fields: Partial<Performance> = {}): Performance => ({
  id,
  date: inHours(hours),
  performanceState: 'OK',
  presalesEnd: inHours(hours),
  seatPlanActive: true,
  ...fields,
});
/**
 * The fields replace whole top-level parts and are not merged into them. A test that changes one
 * value of basicEventInfo spreads the old one first, or the name and state would be gone.
 */
const faust = (fields: Partial<EventItem> = {}): EventItem => ({
  id: 7,
  basicEventInfo: { id: 7, name: 'Faust', eventState: 'ACTIVE' },
  additionalEventInfo: { purchasable: true },
  relevantPerformances: [evening('71', 30)],
  ...fields,
});

describe('the page of an event', () => {
  let server: HttpTestingController;
  let actions: Action[];

  // Around midnight an hour later is another day.
  beforeEach(() => vi.useFakeTimers({ now: new Date().setHours(12, 0, 0, 0), toFake: ['Date'] }));
  // An ion-alert is attached outside the page's own element, so destroying the page may leave it
  // for the next test to find.
  afterEach(() => {
    vi.restoreAllMocks();
    vi.useRealTimers();
    document.querySelectorAll('ion-alert').forEach((alert) => alert.remove());
  });

  // The recorder of actions and the known event come before createComponent, because the page's
  // constructor already reads the store and dispatches. Created earlier, the page would start
  // without the known event, and its first actions would go unrecorded.
  const open = (performanceId?: string, known?: EventItem, eventId = '7') => {
    const paramMap = convertToParamMap({ eventId, performanceId });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(EventsEffects),
        provideTranslateService(),
        { provide: VIDEO_PAGE, useValue: vi.fn() },
        { provide: HOST_INFO, useValue: vi.fn() },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    if (known)
      TestBed.inject(Store).dispatch(
        EventsActions.setEventsFromCalendarList({
          eventsResult: { items: [known], resultsCount: 1, totalCount: 1 },
          performancesAsEvents: false,
        }),
      );
    return TestBed.createComponent(EventPage);
  };
  // Matches the path without its query and takes the request off the list of open ones. Calling it
  // again therefore demands a new request, which makes a bare call an assertion.
  const request = () => server.expectOne(({ url }) => url === '/api/events/7');
  const button = async (page: ComponentFixture<EventPage>) => {
    await page.whenStable();
    const footer = (page.nativeElement as HTMLElement).querySelector(
      'nv-footer .action ion-button',
    )!;
    return {
      text: footer.querySelector('[buttonLabel]')?.textContent,
      disabled: (footer as HTMLButtonElement).disabled,
      tap: () => (footer as HTMLElement).click(),
    };
  };

  it('asks for the evening that a list has shown, and lets the platform choose that of a new event', async () => {
    // The route names no evening here, so 71 can reach the query only through the
    // selectedPerformance of the known event.
    const [selectedPerformance] = faust().relevantPerformances!;
    open(undefined, faust({ selectedPerformance }));
    expect(request().request.params.get('performanceId')).toBe('71');
    // Told before the page has chosen one.
    expect(actions.find(({ type }) => type === EventsActions.show.type)).toMatchObject({
      performanceId: undefined,
    });

    // A fresh module empties the store, so Faust is unknown again and the query must carry no
    // evening; 71 comes with the answer instead.
    TestBed.resetTestingModule();
    const page = open();
    const asked = request();
    expect(asked.request.params.has('performanceId')).toBe(false);
    asked.flush(faust({ selectedPerformance }));
    await page.whenStable();
    expect(page.debugElement.injector.get(EventStore).performanceId()).toBe('71');
  });

  it('has all its evenings again after a visit to one of its packages', () => {
    const page = open('71');
    request().flush(faust());
    // The constructor's own load has left the page complete, so the first entry must send nothing.
    page.componentInstance.ionViewWillEnter();
    server.verify();
    const eventItem = faust({ relevantPerformances: [evening('72', 50)] });
    // The action tells of event 7, the one on the page, and so marks it as partial; the next entry
    // must load again.
    TestBed.inject(Store).dispatch(PackageActions.fetchPerformanceForPackageSuccess({ eventItem }));
    page.componentInstance.ionViewWillEnter();
    request();
  });

  it('says what the platform says now, not what a list has said', async () => {
    const page = open('71', faust());
    expect(await button(page)).toMatchObject({ text: 'button.book', disabled: false });
    const soldOut = { ...faust().basicEventInfo, seatState: SeatState.FULL };
    request().flush(faust({ basicEventInfo: soldOut }));
    expect(await button(page)).toMatchObject({ text: 'performance.notbookable.eventsoldout' });
  });

  it('offers no tickets for an evening that is gone', async () => {
    // Evening 70 is not in the answer, and the sale of 71 ended an hour ago although it plays
    // tomorrow.
    const page = open('70');
    const saleEnded = evening('71', 30, { presalesEnd: inHours(-1) });
    request().flush(faust({ relevantPerformances: [saleEnded] }));
    expect(await button(page)).toMatchObject({
      text: 'performance.notbookable.eventpast',
      disabled: true,
    });
  });

  it('asks for the time where an event is played again on the same day', async () => {
    const booked = vi.spyOn(BookingConditions.prototype, 'check$').mockReturnValue(EMPTY);
    // With the clock at noon these play at 11:00 and 15:00 of one day; the sale of the first is
    // open for another hour.
    const [started, coming] = [evening('71', -1, { presalesEnd: inHours(1) }), evening('72', 3)];
    const page = open('71');
    request().flush(faust({ relevantPerformances: [started, coming] }));
    const { tap } = await button(page);
    tap();
    // The second tap falls while the first question is still opening. DateChoice answers it with
    // undefined, so it must lead to no second booking.
    tap();
    const alert = await vi.waitFor(() => {
      const shown = document.querySelector('ion-alert');
      if (!shown?.isConnected) throw new Error('no alert');
      return shown;
    });
    // 71 has already begun, so it is left out of the question although its sale is open.
    expect(alert.inputs.map(({ value }) => value)).toEqual(['72']);
    // Before it is there the kit finds none to close.
    const choose = () => alert.dismiss({ values: '72' }, 'chosen');
    await vi.waitFor(async () => expect(await choose()).toBe(true));
    await vi.waitFor(() => expect(booked).toHaveBeenCalledOnce());
    expect(booked.mock.calls[0][0].performance.id).toBe('72');
    expect(document.querySelector('ion-alert')).toBeNull();
  });

  it('books nothing on a day of the calendar without a performance', async () => {
    const page = open('71');
    request().flush(faust());
    await page.whenStable();
    const show = (value: string) =>
      page.nativeElement
        .querySelector('ion-segment')
        .dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
    show('calendar');
    expect((await button(page)).disabled).toBe(false);
    const markedDay = () =>
      page.nativeElement.querySelector('section:not([inert]) .day[aria-pressed=true]').textContent;
    const chosenDay = markedDay();
    // Faust has a single date, and its day is the pressed one, so whichever unpressed day comes
    // first has no performance.
    const chooseEmptyDay = () =>
      page.nativeElement.querySelector('section:not([inert]) .day[aria-pressed=false]').click();
    chooseEmptyDay();
    // The same event arriving again must not undo the choice of an empty day.
    TestBed.inject(Store).dispatch(EventsActions.fetchSuccess({ eventItem: faust() }));
    expect((await button(page)).disabled).toBe(true);
    expect(markedDay()).not.toBe(chosenDay);
    // As the price list does for a promotion.
    page.debugElement.injector.get(EventStore).updatePerformanceId('71');
    expect((await button(page)).disabled).toBe(false);
    expect(markedDay()).toBe(chosenDay);
    // Leaving the calendar must end the empty day too, so that the button works again in the other
    // view.
    chooseEmptyDay();
    show('nextweek');
    expect((await button(page)).disabled).toBe(false);
  });

  it('shows what a list knows when the rest does not come', async () => {
    const page = open('71', faust());
    const loading = () => (page.nativeElement as HTMLElement).querySelector('nv-event-text');
    await page.whenStable();
    expect(loading()).not.toBeNull();
    request().flush(null, { status: 500, statusText: 'Internal Server Error' });
    await page.whenStable();
    expect(loading()).toBeNull();
    // The retry has to send a second request, and its success has to take the note away.
    page.nativeElement.querySelector('nv-failed-note ion-button').click();
    request().flush(faust({ eventDetails: { shortDescription: 'Zwei Seelen.' } }));
    await page.whenStable();
    expect(page.nativeElement.querySelector('nv-failed-note')).toBeNull();
  });

  it('tells an event that nobody knows from one that did not come', async () => {
    const shown = async (page: ComponentFixture<EventPage>) => {
      await page.whenStable();
      const notes = page.nativeElement.querySelectorAll('nv-empty, nv-failed-note');
      return [...notes].map(({ localName }: Element) => localName);
    };
    // A 404 is an answer: there is no such event. The lost connection below is no answer at all,
    // and the two must give different notes.
    const page = open();
    request().flush(null, { status: 404, statusText: 'Not Found' });
    expect(await shown(page)).toEqual(['nv-empty']);

    TestBed.resetTestingModule();
    const lost = open();
    request().error(new ProgressEvent('error'));
    expect(await shown(lost)).toEqual(['nv-failed-note']);

    TestBed.resetTestingModule();
    // The id abc becomes NaN, which the page turns down before it loads, so no request may be
    // open.
    expect(await shown(open(undefined, undefined, 'abc'))).toEqual(['nv-empty']);
    server.expectNone(() => true);
  });

  it('reminds of a sold-out day without asking for a time that nobody can choose', async () => {
    const booked = vi.spyOn(BookingConditions.prototype, 'check$').mockReturnValue(EMPTY);
    const full = { seatState: SeatState.FULL };
    // The page stands on the second of two full evenings. As neither can be booked, DateChoice
    // returns the selected one without a question; 71 would mean that the first of the day was
    // taken instead.
    const page = open('72');
    request().flush(
      faust({
        basicEventInfo: { ...faust().basicEventInfo, ...full },
        relevantPerformances: [evening('71', 1, full), evening('72', 2, full)],
      }),
    );
    (await button(page)).tap();
    await vi.waitFor(() => expect(booked).toHaveBeenCalledOnce());
    expect(booked.mock.calls[0][0].performance.id).toBe('72');
  });
});

describe('the rows of an event', () => {
  const { IMAGES, OVERVIEW, RATING, MAP } = EPerformanceComponents;
  const { PRICELIST, DATES_CONTAINER, SHARE, CAST, PLAYLIST, LINKED_EVENTS } =
    EPerformanceComponents;
  const [date] = faust().relevantPerformances!;

  // A case holds a title, changes to the event, changes to the performance, and the rows expected
  // on top of the four that the cases share.
  it.each<[string, Partial<EventItem>, Partial<Performance>, EPerformanceComponents[]]>([
    ['has dates and prices', {}, {}, [DATES_CONTAINER, SHARE, PRICELIST]],
    ['is only sold in a package', {}, { packageOnlySale: true }, [DATES_CONTAINER, SHARE]],
    ['has no dates', { relevantPerformances: [] }, {}, []],
    [
      'has a cast, and others like it',
      {
        relevantPerformances: [],
        eventDetails: { persons: [{ id: 1, name: 'Ida' }] },
        additionalEventInfo: { linkedEvents: [{ id: 8, name: 'Urfaust' }] },
      },
      {},
      [CAST, LINKED_EVENTS],
    ],
    [
      'keeps its prices to itself',
      {
        basicEventInfo: { id: 7, name: 'Faust', hiddenComponents: [PRICELIST] },
        additionalEventInfo: { playlistExternalId: '5' },
      },
      {},
      [DATES_CONTAINER, SHARE, PLAYLIST],
    ],
  ])('%s', (_, event, performance, more) => {
    // Both sides are sorted, so the test fixes which rows there are and not their order.
    const rows = getShownRows(faust(event), { ...date, ...performance });
    expect([...rows].sort()).toEqual([IMAGES, OVERVIEW, RATING, MAP, ...more].sort());
  });

  it('keep no place for pictures that are not there: the title would stand behind the header', () => {
    // Only a list known to be empty drops the pictures: the cases above have no images field at
    // all and still expect the row.
    expect(getShownRows(faust({ eventDetails: { images: [] } })).has(IMAGES)).toBe(false);
  });
});
