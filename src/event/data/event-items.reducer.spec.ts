import { Action } from '@ngrx/store';
import { EventsActions } from '../../store/actions/events.actions';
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
const list = (event: EventItem, resetRelevantPerformances: boolean) =>
  EventsActions.fetchByQueryItemIdSuccess({
    queryItemId: 1,
    eventsResult: listed(event),
    performancesAsEvents: false,
    resetRelevantPerformances,
  });

describe('an event that the app has loaded', () => {
  const datesOf = (...actions: Action[]) =>
    afterAll(opened, ...actions)
      .events.get('7')
      ?.relevantPerformances?.map(({ id }) => id);

  it('keeps its details and dates when a list brings less of it', () => {
    const favorised = PerformanceAlertsActions.fetchPerformanceAlertCustomerSuccess({
      performanceAlertResponse: [{ event: faust(), favourite: true, performanceAlerts: [] }],
      reset: true,
    });
    const event = afterAll(opened, list(faust(), true), favorised).events.get('7');
    expect(event).toMatchObject({ eventDetails, favorised: true });
    expect(event?.relevantPerformances).toHaveLength(2);
  });

  it('gets the dates of every list, each once and in their order', () => {
    const received = faust({ relevantPerformances: [evening('2', '3'), evening('1', '1')] });
    expect(datesOf(list(received, false))).toEqual(['1', '2', '3']);
    expect(datesOf(list(received, true))).toEqual(['2', '1']);

    // A calendar has one entry for each performance.
    const eventsResult = listed(
      faust({ selectedPerformance: evening('4', '9') }),
      faust({ selectedPerformance: evening('1', '1') }),
    );
    expect(
      datesOf(
        EventsActions.setEventsFromCalendarList({ eventsResult, performancesAsEvents: true }),
      ),
    ).toEqual(['1', '2', '3', '4']);
  });

  it('shows the same date whichever of its lists comes last', () => {
    const next = list(faust({ selectedPerformance: evening('1', '1') }), false);
    const weekend = EventsActions.fetchByQueryItemIdSuccess({
      queryItemId: 2,
      eventsResult: listed(
        faust({ selectedPerformance: evening('2', '3') }),
        faust({ selectedPerformance: evening('3', '5') }),
      ),
      performancesAsEvents: true,
      resetRelevantPerformances: false,
    });
    for (const answers of [
      [next, weekend],
      [weekend, next],
    ])
      expect(afterAll(...answers).events.get('7')?.selectedPerformance?.id).toBe('1');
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
