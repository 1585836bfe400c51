/*
 * Tests how the dates container moves on from evenings that can't be booked, and when it stays.
 * Performances enter through the store with load; show then creates the component and plays its
 * parent, writing each emitted performance id back to the input. The emitted ids gather in moves
 * and the toast messages in toasts, and most expectations compare these two. Since show starts
 * moves afresh, it has to run before a test reads them.
 */
import { signal, WritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import edition from '../../assets/config/config.lmapp.json';
import { Today } from '../../core/pages/today';
import { EventsActions } from '../../store/actions/events.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PerformanceRequest } from '../../store/model/event-query';
import { SeatState } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { startStore } from '../../testing/start-store';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { EventDatesContainerComponent } from './event-dates-container.component';
import { SelectedDate } from './selected-date';

/**
 * Dates are relative to the moment of the run, so the tests do not age. inDays(-1) lies 24 hours
 * back.
 */
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
/**
 * The sale ends when the evening begins, so an evening one day ahead is bookable by default. The
 * extra fields come last and can override that, as full and ended do.
 */
const evening = (id: string, days: number, fields: Partial<Performance> = {}): Performance => ({
  id,
  date: inDays(days),
  performanceState: 'OK',
  presalesEnd: inDays(days),
  ...fields,
});
const full = { seatState: SeatState.FULL };
const ended = { presalesEnd: inDays(-1) };

describe('the dates of an event', () => {
  let today: WritableSignal<DateTime>;
  let store: Store;
  let moves: (string | undefined)[];
  let toasts: unknown[];

  beforeEach(() => {
    // A writable signal lets a test turn the day without touching the clock.
    today = signal(DateTime.now().startOf('day'));
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        startStore(),
        provideTranslateService(),
        { provide: Today, useValue: { date: today } },
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ ...edition, SALESCHANNEL: 'lmapp' }) },
      ],
    });
    store = TestBed.inject(Store);
    toasts = [];
    // Subscribed before anything is loaded, so that no toast is missed. No translations are
    // provided, so instant returns the key itself and the tests can compare keys.
    TestBed.inject(ScannedActionsSubject).subscribe((action: Action) => {
      if (action.type === ToastActions.create.type)
        toasts.push((action as ReturnType<typeof ToastActions.create>).options.message);
    });
  });

  // The id 7 has to match the eventId that show sets, or the component would find no event.
  const load = (...relevantPerformances: Performance[]) =>
    store.dispatch(
      EventsActions.fetchSuccess({
        eventItem: {
          id: 7,
          basicEventInfo: { id: 7, name: 'Faust', eventState: 'ACTIVE' },
          relevantPerformances,
        },
      }),
    );
  const show = async (performanceId: string) => {
    const fixture = TestBed.createComponent(EventDatesContainerComponent);
    fixture.componentRef.setInput('eventId', 7);
    fixture.componentRef.setInput('performanceId', performanceId);
    moves = [];
    // The component does not change its own performanceId. Without this answer from the parent it
    // would go on showing the evening it has just left.
    fixture.componentInstance.nvUpdateSelectedDate.subscribe((date: SelectedDate) => {
      moves.push(date.performanceId);
      fixture.componentRef.setInput('performanceId', date.performanceId);
    });
    await fixture.whenStable();
    return fixture;
  };

  // Each row holds the title, the loaded performances, the expected moves and the expected toasts;
  // the evening asked for is '1'. In the second row '0' could be booked but lies earlier and '2'
  // is full, so the move goes to '3'. In the last row '1' is not in the list, so there is no old
  // date that a toast could name.
  it.each<[string, Performance[], string[], string[]]>([
    ['stays where there are seats', [evening('1', 1), evening('2', 2)], [], []],
    [
      'goes on from a sold-out evening',
      [evening('0', 1), evening('1', 2, full), evening('2', 3, full), evening('3', 4)],
      ['3'],
      ['performance.toast.nextbookable.full'],
    ],
    [
      'goes on when the sale has ended',
      [evening('1', 1, ended), evening('2', 2)],
      ['2'],
      ['performance.toast.nextbookable.presalesend'],
    ],
    ['never goes back', [evening('0', 1), evening('1', 2, full)], [], []],
    ['replaces an evening that is gone without a word', [evening('2', 2)], ['2'], []],
  ])('%s', async (_, performances, move, toast) => {
    load(...performances);
    await show('1');
    expect({ moves, toasts }).toEqual({ moves: move, toasts: toast });
  });

  it('waits for the platform before it leaves the evening that was asked for', async () => {
    // At this point the store knows '2' but not '1'. If the component acted on that while the
    // fetch is under way, it would move to '2' and lose the evening asked for.
    load(evening('2', 2));
    store.dispatch(EventsActions.fetch({ queryData: new PerformanceRequest('lmapp') }));
    const fixture = await show('1');
    expect(moves).toEqual([]);
    load(evening('1', 1), evening('2', 2));
    await fixture.whenStable();
    expect(moves).toEqual([]);
  });

  it('leaves a visitor on the sold-out evening that they want to be reminded of', async () => {
    const performances = [evening('1', 1), evening('2', 2, full), evening('3', 3)];
    load(...performances);
    const fixture = await show('1');
    const [, soldOut] = (fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(
      'nv-performance-carousel-item button',
    );
    // The tap emits '2', and show writes it back as the new performanceId. The load that follows
    // brings copies of the same performances, so the component sees a new event and checks again.
    // It must then find that '2' was unbookable before, and stay.
    soldOut.click();
    // The wish list is loaded anew after each change, with all that is known of its events.
    load(...performances.map((performance) => ({ ...performance })));
    await fixture.whenStable();
    expect({ moves, toasts }).toEqual({ moves: ['2'], toasts: [] });
  });

  it('leaves the evening of last night, sold out or not', async () => {
    // On the first run the component knows no earlier performances, so the sold-out '1' gives way
    // to '2' at once.
    load(evening('1', 0, full), evening('2', 2));
    const fixture = await show('1');
    expect(moves).toEqual(['2']);
    fixture.componentRef.setInput('performanceId', '1');
    // They look at the sold-out evening until the next morning.
    load(evening('1', 0, full), evening('2', 2));
    // '1' was already sold out in the list before and its date is later than the start of today,
    // so the second load causes no move.
    await fixture.whenStable();
    expect(moves).toEqual(['2']);
    // The event stays the same; the new day alone sets off the check. '1' now lies before the
    // start of the day and gives way again.
    today.update((day) => day.plus({ days: 1 }));
    await fixture.whenStable();
    expect(moves).toEqual(['2', '2']);
  });

  it('brings a day into view that was chosen elsewhere', async () => {
    // The real method is replaced, so the test sees just the index it is called with. That is 2
    // for the third day, as the days count from 0.
    const slideTo = vi.spyOn(CarouselComponent.prototype, 'slideTo').mockReturnValue();
    load(evening('1', 1), evening('2', 2), evening('3', 3));
    const fixture = await show('1');
    fixture.componentRef.setInput('performanceId', '3');
    // The strip slides after a delay, so the expectation is repeated until it holds.
    await vi.waitFor(() => expect(slideTo).toHaveBeenLastCalledWith(2));
    slideTo.mockRestore();
  });
});
