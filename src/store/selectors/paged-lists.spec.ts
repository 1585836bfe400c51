import { combineReducers } from '@ngrx/store';
import { Map, OrderedSet } from 'immutable';
import { EventItem } from '../model/event';
import { rootReducers } from '../root/root.reducers';
import { RootState } from '../state/root.state';
import { EventItemsSelectors } from './event-items.selectors';

const initial = combineReducers(rootReducers)(undefined, { type: '' });

const performance = (id: string, date: string) => ({ id, date });
const event = (
  id: number,
  ...relevantPerformances: ReturnType<typeof performance>[]
): EventItem => ({
  id,
  basicEventInfo: { id, name: `Event ${id}` },
  relevantPerformances,
});

const events = Map({
  '1': event(1, performance('11', '2031-05-03'), performance('12', '2031-05-09')),
  '2': event(2, performance('21', '2031-05-06')),
});
// Not in the order of their ids, and one of them is not loaded.
const list = OrderedSet(['2', '3', '1']);

const stateWhile = (fetching: boolean): RootState => ({
  ...initial,
  eventItems: { ...initial.eventItems, events },
  queryItems: {
    ...initial.queryItems,
    events: Map({ '5': { fetching, list, loadedItems: 3, totalCount: 9 } }),
  },
});

describe('events of a content group', () => {
  const { selectEventsForQueryItem, selectQueryItemEventsTotalCount } = EventItemsSelectors;

  it('come in the order of the list, or one by one as performances', () => {
    const state = stateWhile(false);
    const keys = (...options: [boolean?, string?, string?]) => [
      ...selectEventsForQueryItem(5, ...options)(state).keys(),
    ];
    expect(keys()).toEqual(['2', '1']);
    expect(keys(true)).toEqual(['11', '21', '12']);
    expect(keys(true, '2031-05-03', '2031-05-06')).toEqual(['11', '21']);
    expect(keys(true, '2031-05-06')).toHaveLength(3);
    expect(selectQueryItemEventsTotalCount(5, true)(state)).toBe(3);
  });

  it('stay the same object while the next page loads', () => {
    const [before, meanwhile] = [false, true].map((fetching) =>
      selectEventsForQueryItem(5, true)(stateWhile(fetching)),
    );
    expect(meanwhile).toBe(before);
  });
});
