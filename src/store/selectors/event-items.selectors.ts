import { createSelector } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { EventItem } from '../model/event';
import { Id, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { HostItemsSelectors } from './host-items.selectors';
import { memoizeByJson } from './memoize-by-json';
import { selectListed } from './pick';
import { QueryItemsSelectors } from './query-items.selectors';

const selectSlice = (state: RootState) => state.eventItems;
const selectEvents = createSelector(selectSlice, ({ events }) => events);
const selectOtherPage = createSelector(selectSlice, ({ otherEvents }) => otherEvents);

const selectedTime = ({ selectedPerformance }: EventItem) =>
  Date.parse(selectedPerformance?.date ?? '');

/** One entry for each performance, under the performance's key, the earliest first. */
const byPerformance = (events: OrderedMap<string, EventItem>) =>
  OrderedMap(
    events
      .valueSeq()
      .flatMap((event) =>
        (event.relevantPerformances ?? []).map((performance): [string, EventItem] => [
          toKey(performance.id),
          { ...event, selectedPerformance: performance },
        ]),
      ),
  ).sortBy(selectedTime);

const selectEventsForQueryItem = memoizeByJson(
  (queryItemId: Id, performancesAsEvents?: boolean, startDate?: string, endDate?: string) =>
    createSelector(
      selectListed(selectEvents, QueryItemsSelectors.selectEventsByQueryItem(queryItemId)),
      (listed) => {
        const entries = performancesAsEvents ? byPerformance(listed) : listed;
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
          relevantPerformances?.some(({ id }) => toKey(id) === toKey(performanceId)) ?? false,
      ),
    ),
  ),
  selectEventsForHost: memoizeByJson((hostId: Id, queryItemId: Id) =>
    selectListed(selectEvents, HostItemsSelectors.selectEventsPage(hostId, queryItemId)),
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
  selectOtherFetching: createSelector(selectOtherPage, ({ fetching }) => fetching),
  selectOtherEvents: selectListed(selectEvents, selectOtherPage),
  selectOtherEventsLoadedItems: createSelector(selectOtherPage, ({ loadedItems }) => loadedItems),
};
