import { createSelector } from '@ngrx/store';
import { OrderedMap, Set } from 'immutable';
import { EventItem } from '../model/event';
import { Id, isSameId, toKey } from '../model/key';
import { PagedListState } from '../model/list';
import { RootState } from '../state/root.state';
import { HostItemsSelectors } from './host-items.selectors';
import { memoizeByJson } from './memoize-by-json';
import { selectListed } from './pick';
import { QueryItemsSelectors } from './query-items.selectors';

const selectSlice = (state: RootState) => state.eventItems;
const selectEvents = createSelector(selectSlice, ({ events }) => events);
const selectOtherPage = createSelector(selectSlice, ({ otherEvents }) => otherEvents);

type Events = OrderedMap<string, EventItem>;

/** The evenings that a list was sent, as far as they still stand. */
const eveningsOf = ({ relevantPerformances = [] }: EventItem, sent: Set<string>) =>
  relevantPerformances.filter(({ id }) => sent.has(toKey(id)));

/** Each event with the evening that this list was sent, whichever another screen has chosen. */
const withOwnEvening = (events: Events, sent: Set<string>): Events =>
  events.map((event) => {
    const [first] = eveningsOf(event, sent);
    return first && first !== event.selectedPerformance
      ? { ...event, selectedPerformance: first }
      : event;
  });

const selectedTime = ({ selectedPerformance }: EventItem) =>
  Date.parse(selectedPerformance?.date ?? '');

/** One entry for each evening, under its own key, the earliest first. */
const oneByOne = (events: Events, sent: Set<string>): Events =>
  OrderedMap(
    events
      .valueSeq()
      .flatMap((event) =>
        eveningsOf(event, sent).map((performance): [string, EventItem] => [
          toKey(performance.id),
          { ...event, selectedPerformance: performance },
        ]),
      ),
  ).sortBy(selectedTime);

const selectEventsOf = (
  selectPage: (state: RootState) => PagedListState,
  toEntries = withOwnEvening,
) =>
  createSelector(
    selectListed(selectEvents, selectPage),
    createSelector(selectPage, ({ performances }) => performances),
    toEntries,
  );

const selectEventsForQueryItem = memoizeByJson(
  (queryItemId: Id, performancesAsEvents?: boolean, startDate?: string, endDate?: string) =>
    createSelector(
      selectEventsOf(
        QueryItemsSelectors.selectEventsByQueryItem(queryItemId),
        performancesAsEvents ? oneByOne : withOwnEvening,
      ),
      (entries) => {
        if (!startDate || !endDate) return entries;
        const [start, end] = [Date.parse(startDate), Date.parse(endDate)];
        return entries.filter(
          (entry) => selectedTime(entry) >= start && selectedTime(entry) <= end,
        );
      },
    ),
);

export const EventItemsSelectors = {
  selectEvents,
  selectFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  selectEventItem: memoizeByJson((eventId: Id) =>
    createSelector(selectEvents, (events) => events.get(toKey(eventId))),
  ),
  selectEventFromPerformanceId: memoizeByJson((performanceId: Id) =>
    createSelector(selectEvents, (events) =>
      events.find(
        ({ relevantPerformances }) =>
          relevantPerformances?.some(({ id }) => isSameId(id, performanceId)) ?? false,
      ),
    ),
  ),
  selectEventsForHost: memoizeByJson((hostId: Id, queryItemId: Id) =>
    selectEventsOf(HostItemsSelectors.selectEventsPage(hostId, queryItemId)),
  ),
  selectHostEventsTotalCount: memoizeByJson((hostId: Id, queryItemId: Id) =>
    createSelector(
      HostItemsSelectors.selectEventsPage(hostId, queryItemId),
      ({ totalCount }) => totalCount,
    ),
  ),
  selectEventsForQueryItem,
  selectQueryItemEventsTotalCount: memoizeByJson(
    (...list: Parameters<typeof selectEventsForQueryItem>) =>
      createSelector(selectEventsForQueryItem(...list), ({ size }) => size),
  ),
  selectOtherPage,
  selectOtherFetching: createSelector(selectOtherPage, ({ fetching }) => fetching),
  selectOtherEvents: selectEventsOf(selectOtherPage),
  selectOtherEvenings: selectEventsOf(selectOtherPage, oneByOne),
  selectOtherEventsLoadedItems: createSelector(selectOtherPage, ({ loadedItems }) => loadedItems),
};
