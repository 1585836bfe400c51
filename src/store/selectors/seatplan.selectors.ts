/*
 * Reads the seat plan in the state: its seats, sectors, levels and the values for drawing it. The
 * slice holds one plan at a time, and the event, performance and quota ids in it tell which one.
 * Seats, levels, level options and sectors are looked up by key. Derived selectors start from
 * single fields, so selecting another level, for instance, does not filter the seats again.
 */
import { createSelector } from '@ngrx/store';
import { Id, toKey } from '../model/key';
import { RootState } from '../state/root.state';
import { memoizeByJson } from './memoize-by-json';

const selectSlice = (state: RootState) => state.seatplan;
const selectSeats = createSelector(selectSlice, ({ seats }) => seats);
const selectSectors = createSelector(selectSlice, ({ sectors }) => sectors);
const selectSeatplanLevelOptions = createSelector(
  selectSlice,
  ({ seatplanLevelOptions }) => seatplanLevelOptions,
);
/**
 * Highest first: the levels 0, 1 and 2 come out as 2, 1, 0. Sorting keeps the keys, so a level can
 * still be fetched by its id.
 */
const selectLevels = createSelector(
  createSelector(selectSlice, ({ levels }) => levels),
  (levels) => levels.sortBy(({ zlevel }) => -zlevel),
);

/**
 * `selectDrawOptions` builds a new object, so it takes its three inputs singly and renews the
 * object only when one of them changes.
 */
export const SeatplanSelectors = {
  isFull: createSelector(selectSlice, ({ isFull }) => !!isFull),
  isFetching: createSelector(selectSlice, ({ fetching }) => fetching),
  selectInitialized: createSelector(selectSlice, ({ initialized }) => initialized),
  selectEventId: createSelector(selectSlice, ({ eventId }) => eventId),
  selectPerformanceId: createSelector(selectSlice, ({ performanceId }) => performanceId),
  selectQuotaId: createSelector(selectSlice, ({ quotaId }) => quotaId),
  selectSeatPlanType: createSelector(selectSlice, ({ seatPlanType }) => seatPlanType),
  selectSVG: createSelector(selectSlice, ({ svg }) => svg),
  selectDrawOptions: createSelector(
    createSelector(selectSlice, ({ radius }) => radius),
    createSelector(selectSlice, ({ xOffset }) => xOffset),
    createSelector(selectSlice, ({ yOffset }) => yOffset),
    (radius, xOffset, yOffset) => ({ radius, xOffset, yOffset }),
  ),
  selectSeats,
  selectSeat: memoizeByJson((seatId: Id) =>
    createSelector(selectSeats, (seats) => seats.get(toKey(seatId))),
  ),
  selectLevel: createSelector(selectSlice, ({ selectedLevel }) => selectedLevel),
  selectLevels,
  selectSeatsForLevel: memoizeByJson((levelId?: Id) =>
    createSelector(selectSeats, selectLevels, (seats, levels) => {
      // Tested for undefined and null and not for falsiness, so that 0 still counts as an id.
      if (levelId === undefined || levelId === null) return seats;
      // Seats name their level by its external id and not by the key used here, so the level has
      // to be found first. An unknown level leaves no seats, not all of them.
      const level = levels.get(toKey(levelId));
      return seats.filter(
        ({ seatplanLevelExternalId }) => level && seatplanLevelExternalId === level.externalId,
      );
    }),
  ),
  selectSeatplanLevelOptions,
  selectUniqueSeatplanLevelOptions: memoizeByJson((levelId?: Id) =>
    createSelector(selectSeatplanLevelOptions, (options) =>
      levelId === undefined || levelId === null ? options.first() : options.get(toKey(levelId)),
    ),
  ),
  selectSectors,
  selectVisibleSectors: createSelector(selectSlice, ({ visibleSectors }) => visibleSectors),
  isSectorLoaded: memoizeByJson((sectorId: Id) =>
    createSelector(selectSectors, (sectors) => sectors.has(toKey(sectorId))),
  ),
};
