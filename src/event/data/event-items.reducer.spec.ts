import { Action } from '@ngrx/store';
import { EventsActions } from '../../store/actions/events.actions';
import { FavouritesActions } from '../../store/actions/favourites.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { EventItem } from '../../store/model/event';
import { eventItemsReducer } from './event-items.reducer';

const faust = (parts: Partial<EventItem> = {}): EventItem => ({
  id: 7,
  basicEventInfo: { id: 7, name: 'Faust' },
  ...parts,
});
const evening = (id: string, date: string) => ({ id, date: `2031-05-0${date}T19:30:00+02:00` });
const listed = (...items: EventItem[]) => ({ items, resultsCount: items.length, totalCount: 9 });
const afterAll = (...actions: Action[]) =>
  actions.reduce(eventItemsReducer, eventItemsReducer(undefined, { type: '' }));

const eventDetails = {
  persons: [
    { id: 1, name: 'Ada' },
    { id: 2, name: 'Bo' },
  ],
};
const opened = EventsActions.fetchSuccess({
  eventItem: faust({ eventDetails, relevantPerformances: [evening('2', '3'), evening('3', '5')] }),
});
const list = (...events: EventItem[]) =>
  EventsActions.fetchByQueryItemIdSuccess({
    queryItemId: 1,
    eventsResult: listed(...events),
    performancesAsEvents: false,
    resetRelevantPerformances: true,
  });
const wishes = (reset: boolean, ...events: EventItem[]) =>
  PerformanceAlertsActions.fetchPerformanceAlertCustomerSuccess({
    performanceAlertResponse: events.map((event) => ({
      event,
      favourite: true,
      performanceAlerts: [],
    })),
    reset,
  });

describe('an event that the app has loaded', () => {
  const after = (...actions: Action[]) => afterAll(opened, ...actions).events.get('7');
  const datesOf = (...actions: Action[]) =>
    after(...actions)?.relevantPerformances?.map(({ id, date }) => [id, date.slice(8, 10)].join());

  it('keeps its details and dates when a list brings less of it', () => {
    const event = after(list(faust()), wishes(true, faust()));
    expect(event).toMatchObject({ eventDetails, favorised: true });
    expect(event?.relevantPerformances).toHaveLength(2);
  });

  it('keeps the parts that an answer leaves empty, but no single field', () => {
    const additionalEventInfo = { purchasable: true };
    const withMore = EventsActions.fetchSuccess({ eventItem: faust({ additionalEventInfo }) });
    const emptied = {
      basicEventInfo: undefined,
      additionalEventInfo: undefined,
      eventDetails: undefined,
      packages: undefined,
    } as unknown as EventItem;
    const withPackages = EventsActions.fetchSuccess({
      eventItem: faust({ packages: [{ id: 1 }] }),
    });
    for (const less of [list, (eventItem: EventItem) => EventsActions.fetchSuccess({ eventItem })])
      expect(after(withMore, withPackages, less({ ...emptied, id: 7 }))).toMatchObject({
        basicEventInfo: { name: 'Faust' },
        additionalEventInfo,
        eventDetails,
        packages: undefined,
      });
  });

  it('learns the dates of every list, and loses one only by its own page', () => {
    const period = faust({ relevantPerformances: [evening('2', '4'), evening('1', '1')] });
    const all = ['1,01', '2,04', '3,05'];
    expect(datesOf(list(period))).toEqual(all);
    expect(datesOf(wishes(true, period))).toEqual(all);
    const otherEvents = EventsActions.fetchOtherSuccess({
      eventsResult: listed(period),
      reset: true,
    });
    expect(datesOf(otherEvents)).toEqual(all);
    expect(datesOf(list(period), EventsActions.fetchSuccess({ eventItem: period }))).toEqual([
      '2,04',
      '1,01',
    ]);
  });

  it('has a heart as long as the wish list says so', () => {
    const hasHeart = (...actions: Action[]) =>
      after(FavouritesActions.selectFavourite({ eventItem: faust() }), ...actions)?.favorised;
    const takenOff = FavouritesActions.deselectFavourite({ eventItem: faust() });
    expect(hasHeart(wishes(false))).toBe(true);
    expect(hasHeart(wishes(true))).toBe(false);
    // Both lists were on their way when the heart was tapped.
    expect(hasHeart(takenOff, list(faust({ favorised: true })))).toBe(false);
    expect(hasHeart(takenOff, wishes(true, faust()), wishes(true))).toBe(false);
  });

  it('shows which of its artists the visitor likes', () => {
    const likes = (...actions: Action[]) =>
      afterAll(opened, ...actions)
        .events.get('7')
        ?.eventDetails?.persons?.map(({ liked }) => !!liked);
    const add = ProfileActions.addArtist({ name: 'Bo' });
    expect(likes(add)).toEqual([false, true]);
    expect(likes(add, ProfileActions.removeArtist({ name: 'Bo' }))).toEqual([false, false]);
  });
});

it('counts what the list of other events has received, page by page', () => {
  const page = (id: number, reset: boolean) =>
    EventsActions.fetchOtherSuccess({ eventsResult: listed(faust({ id })), reset });
  const { otherEvents } = afterAll(page(7, true), page(8, false), page(7, false));
  expect([...otherEvents.list]).toEqual(['7', '8']);
  expect(otherEvents).toMatchObject({ loadedItems: 3, totalCount: 9, fetching: false });
  expect(afterAll(page(7, true), page(8, true)).otherEvents.loadedItems).toBe(1);
});
