import { createReducer, on } from '@ngrx/store';
import { PackageActions } from '../../store/actions/package.actions';
import { isEventItem } from '../../store/model/content-entry';
import { hasId, Id, toKey } from '../../store/model/key';
import { Package, PackageItem } from '../../store/model/package';
import { initialPackageState } from '../../store/state/package.state';

export const packageReducer = createReducer(
  initialPackageState,
  on(PackageActions.fetch, (state, action) => {
    if (!('queryItemId' in action)) return { ...state, fetching: true };
    const key = toKey(action.queryItemId);
    const { packagesQueryItemMap: lists } = state;
    return { ...state, fetching: true, packagesQueryItemMap: lists.set(key, lists.get(key, [])) };
  }),
  on(PackageActions.fetchSuccess, (state, { packages, queryItemId }) => ({
    ...state,
    fetching: false,
    packages: state.packages.withMutations((stored) =>
      packages.forEach((received) =>
        stored.update(toKey(received.id), (known) => mergePackage(known, received)),
      ),
    ),
    packagesQueryItemMap:
      queryItemId === undefined
        ? state.packagesQueryItemMap
        : state.packagesQueryItemMap.set(
            toKey(queryItemId),
            packages.map(({ id }) => id),
          ),
  })),
  on(PackageActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(PackageActions.fetchEvents, (state, { packageItemId }) => ({
    ...state,
    fetchingEvents: true,
    eventsPackageItemMap: state.eventsPackageItemMap.set(toKey(packageItemId), []),
  })),
  on(PackageActions.fetchEventsSuccess, (state, { packageItemId, events }) => ({
    ...state,
    fetchingEvents: false,
    eventsPackageItemMap: state.eventsPackageItemMap.set(toKey(packageItemId), events),
  })),
  on(PackageActions.fetchEventsError, (state) => ({ ...state, fetchingEvents: false })),
);

/** Lists send less of a package than its own page asks for, and may answer after it. */
function mergePackage(known: Package | undefined, received: Package): Package {
  const merged = mergeGiven(known, received);
  const knownItems = new Map(known?.packageItems?.map((item) => [toKey(item.id), item]));
  return {
    ...merged,
    events: merged.events?.filter(isEventItem),
    packageItems: (merged.packageItems ?? [])
      .filter(hasId)
      .map((item) => mergeGiven<PackageItem>(knownItems.get(toKey(item.id)), item)),
  };
}

const mergeGiven = <T extends { id: Id }>(known: T | undefined, received: T): T => ({
  ...known,
  ...(Object.fromEntries(
    Object.entries(received).filter(([, value]) => value !== null && value !== undefined),
  ) as T),
});
