import { createSelector } from '@ngrx/store';
import { OrderedMap } from 'immutable';
import { EventItem } from '../model/event';
import { Id, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.package;
const selectPackages = createSelector(selectSlice, ({ packages }) => packages);
const selectIdsByQueryItem = createSelector(
  selectSlice,
  ({ packagesQueryItemMap }) => packagesQueryItemMap,
);
const NO_EVENTS: EventItem[] = [];
const selectEventsForPackageItem = memoizeByJson((packageItemId: Id) =>
  createSelector(selectSlice, ({ eventsPackageItemMap }) =>
    eventsPackageItemMap.get(toKey(packageItemId), NO_EVENTS),
  ),
);

export const PackageSelectors = {
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  hasPackage: memoizeByJson((packageId: Id) =>
    createSelector(selectPackages, (packages) => packages.has(toKey(packageId))),
  ),
  selectPackage: memoizeByJson((packageId: Id) =>
    createSelector(selectPackages, (packages) => packages.get(toKey(packageId))),
  ),
  isFetchingEvents: createSelector(selectSlice, ({ fetchingEvents }) => fetchingEvents),
  hasEvents: memoizeByJson((packageItemId: Id) =>
    createSelector(selectEventsForPackageItem(packageItemId), ({ length }) => length > 0),
  ),
  selectEventsForPackageItem,
  hasQueryItemId: memoizeByJson((queryItemId: Id) =>
    createSelector(selectIdsByQueryItem, (ids) => ids.has(toKey(queryItemId))),
  ),
  selectPackageForQueryItem: memoizeByJson((queryItemId: Id) =>
    createSelector(selectPackages, selectIdsByQueryItem, (packages, ids) =>
      OrderedMap(
        ids
          .get(toKey(queryItemId), [])
          .map(toKey)
          .flatMap((key) => {
            const listed = packages.get(key);
            return listed ? [[key, listed] as const] : [];
          }),
      ),
    ),
  ),
};
