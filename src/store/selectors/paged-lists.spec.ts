import { Action, combineReducers } from '@ngrx/store';
import { EventsActions } from '../actions/events.actions';
import { EventItem } from '../model/event';
import { rootReducers } from '../root/root.reducers';
import { RootState } from '../state/root.state';
import { EventItemsSelectors } from './event-items.selectors';

const reduce = combineReducers(rootReducers);
const after = (...actions: Action[]): RootState =>
  actions.reduce<RootState>(reduce, reduce(undefined, { type: '' }));

const GROUP = 5;
const evening = (id: string, day: number) => ({ id, date: `2031-05-0${day}T19:30:00+02:00` });
const event = (id: number, rest: Partial<EventItem> = {}): EventItem => ({
  id,
  basicEventInfo: { id, name: `Event ${id}` },
  ...rest,
});
/** An event as a list sends it: once for each of its evenings, or with the first of them. */
const listed = (id: number, selectedPerformance: ReturnType<typeof evening>) =>
  event(id, { selectedPerformance });
const list = (queryItemId: number, ...items: EventItem[]) =>
  EventsActions.fetchByQueryItemIdSuccess({
    queryItemId,
    eventsResult: { items, resultsCount: items.length, totalCount: 9 },
    performancesAsEvents: false,
    resetRelevantPerformances: true,
    resetQueryItemEntitiesList: true,
  });

describe('events of a content group', () => {
  const { selectEventsForQueryItem, selectQueryItemEventsTotalCount } = EventItemsSelectors;
  const group = list(
    GROUP,
    listed(2, evening('21', 6)),
    listed(1, evening('11', 3)),
    listed(1, evening('12', 9)),
  );

  it('come in the order of the list, or one by one as performances', () => {
    const state = after(group);
    const keys = (...options: [boolean?, string?, string?]) => [
      ...selectEventsForQueryItem(GROUP, ...options)(state).keys(),
    ];
    expect(keys()).toEqual(['2', '1']);
    expect(keys(true)).toEqual(['11', '21', '12']);
    expect(keys(true, evening('', 3).date, evening('', 6).date)).toEqual(['11', '21']);
    expect(keys(true, '2031-05-06')).toHaveLength(3);
    expect(selectQueryItemEventsTotalCount(GROUP, true)(state)).toBe(3);
  });

  it('stay the same object while the next page loads', () => {
    const before = after(group);
    const meanwhile = reduce(before, EventsActions.fetchByQueryItemId({ queryItemId: GROUP }));
    expect(selectEventsForQueryItem(GROUP, true)(meanwhile)).toBe(
      selectEventsForQueryItem(GROUP, true)(before),
    );
  });

  describe('show the evenings that the group was sent', () => {
    const all = [evening('11', 3), evening('12', 9), evening('13', 1)];
    const opened = EventsActions.fetchSuccess({
      eventItem: event(1, { selectedPerformance: all[2], relevantPerformances: all }),
    });
    const shown = (isOneByOne: boolean, ...actions: Action[]) => {
      const entries = selectEventsForQueryItem(GROUP, isOneByOne)(after(group, ...actions));
      return [...entries.values()].map(({ selectedPerformance }) => selectedPerformance);
    };
    const dates = (...evenings: ReturnType<typeof evening>[]) => evenings;

    it.each([
      ['after a visit to the page of an event', opened],
      ['whatever other lists say of it', list(6, listed(1, evening('13', 1)))],
    ])('%s', (_, action) => {
      expect(shown(false, action)).toEqual(dates(evening('21', 6), evening('11', 3)));
      expect(shown(true, action)).toEqual(
        dates(evening('11', 3), evening('21', 6), evening('12', 9)),
      );
    });

    it('at their new time, without those that are gone', () => {
      const relevantPerformances = [evening('12', 8)];
      const moved = EventsActions.fetchSuccess({ eventItem: event(1, { relevantPerformances }) });
      expect(shown(true, opened, moved)).toEqual(dates(evening('21', 6), evening('12', 8)));
    });
  });
});
