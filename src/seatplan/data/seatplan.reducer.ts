/*
 * Keeps the state of one seat plan: its picture, seats, levels and sectors. A fetch sets flags and
 * ids, and its success replaces the picture and empties the sectors. In a large hall the sectors
 * then arrive one by one: each is first entered as fetching, later filled and then shown, and
 * actions for a sector that was not entered change nothing. Ids go through toKey, so that numbers
 * and strings meet in the same entry.
 */
import { createReducer, on } from '@ngrx/store';
import { List, Map, OrderedMap } from 'immutable';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { hasStatusLabel } from '../../store/model/api-error';
import { MAX_SECTORS } from '../../store/model/constants';
import { SeatplanType } from '../../store/model/event.enums';
import { Id, isSameId, toKey } from '../../store/model/key';
import { preprocessSeatplanSvg, Seat, Seatplan, SeatplanLevel } from '../../store/model/seatplan';
import { initialSeatplanState, SeatplanState, SectorState } from '../../store/state/booking.state';

/**
 * A fetch leaves the old seats and picture in place until the new plan succeeds. If it fails, just
 * the fetching flag changes and the old picture remains.
 */
export const seatplanReducer = createReducer(
  initialSeatplanState,
  on(SeatplanActions.fetch, (state, { queryData: { eventId, performanceId, quotaId } }) => ({
    ...state,
    fetching: true,
    isFull: false,
    eventId,
    performanceId,
    quotaId,
    // Another hall has another size.
    seatplanLevelOptions: isSameId(state.performanceId, performanceId)
      ? state.seatplanLevelOptions
      : Map(),
  })),
  on(SeatplanActions.fetchSuccess, (state, { seatplan }) => ({ ...state, ...readPlan(seatplan) })),
  on(SeatplanActions.fetchError, (state) => ({ ...state, fetching: false })),
  on(SeatplanActions.handleError, (state, { error }) => ({
    ...state,
    isFull: hasStatusLabel(error, 'SEATPLANFULL'),
  })),
  on(SeatplanActions.selectLevel, (state, { level }) => ({ ...state, selectedLevel: level })),
  on(SeatplanActions.updateSeats, (state, { seats }) => ({
    ...state,
    seats: state.seats.merge(toSeatMap(seats)),
  })),
  on(SeatplanActions.fetchSector, (state, { sectorId }) => ({
    ...state,
    sectors: state.sectors.set(toKey(sectorId), { ...NEW_SECTOR, fetching: true }),
  })),
  on(SeatplanActions.fetchSectorSuccess, (state, { sectorId, seats }) => {
    // Another plan has come since.
    if (!state.sectors.has(toKey(sectorId))) return state;
    // The same seats go into two maps: the common one, where a seat is found by its id, and that
    // of the sector. A seat received again replaces its older entry in both.
    const received = toSeatMap(seats);
    const withSeats = { ...state, seats: state.seats.merge(received) };
    return updateSector(withSeats, sectorId, (sector) => ({
      ...sector,
      fetching: false,
      loaded: true,
      seats: sector.seats.merge(received),
    }));
  }),
  on(SeatplanActions.fetchSectorError, (state, { sectorId }) =>
    updateSector(state, sectorId, (sector) => ({ ...sector, fetching: false })),
  ),
  on(SeatplanActions.showSector, (state, { sectorId }) => showSector(state, toKey(sectorId))),
  on(SeatplanActions.addReservationToSector, (state, { sectorId, seatId }) =>
    updateReservations(state, sectorId, (seatIds) => seatIds.push(toKey(seatId))),
  ),
  on(SeatplanActions.removeReservationFromSector, (state, { sectorId, seatId }) =>
    updateReservations(state, sectorId, (seatIds) =>
      seatIds.filter((held) => held !== toKey(seatId)),
    ),
  ),
  on(SeatplanActions.setupSVGSuccess, (state, { seatplanLevelOptions }) => ({
    ...state,
    seatplanLevelOptions: state.seatplanLevelOptions.set(
      toKey(seatplanLevelOptions.levelId ?? ''),
      seatplanLevelOptions,
    ),
  })),
  on(SeatplanActions.reset, () => initialSeatplanState),
);

/**
 * Each request for a sector begins from these values, so a repeated one also drops the seats and
 * reservations noted for it before.
 */
const NEW_SECTOR: SectorState = {
  fetching: false,
  loaded: false,
  visible: false,
  seats: Map(),
  reservations: List(),
};

/**
 * A missing list gives an empty map, and seats without an id or a position are left out. Of two
 * seats with the same id the later one stays.
 */
const toSeatMap = (seats: readonly Seat[] | null | undefined): Map<string, Seat> =>
  Map((seats ?? []).filter(hasPlace).map((seat) => [toKey(seat.id), seat]));

/** Any other can't be drawn. */
const hasPlace = ({ id, posX, posY }: Partial<Seat>): boolean =>
  id !== undefined && posX !== undefined && posY !== undefined;

/** Seats that have a size, or sectors that bring theirs later. */
const hasSeats = ({ radius, seats, seatPlanType }: Seatplan): boolean =>
  !!radius && (!!seats?.some(hasPlace) || seatPlanType === SeatplanType.COMPLEX);

/** A hall where nothing can be chosen is not shown: it counts as one without a picture. */
function readPlan(received: Seatplan): Partial<SeatplanState> {
  // With an empty plan the fields below become undefined or empty, while the state still counts as
  // initialized. Loading is thus over, with nothing to draw.
  const plan = hasSeats(received) ? received : {};
  const { radius, xOffset, yOffset, seatPlanType, seats, backgroundSVG } = plan;
  const levels = Object.values(plan.seatPlanLevelsByExternalIds ?? {}).map(
    (level): SeatplanLevel => ({
      ...level,
      backgroundSVG: preprocessSeatplanSvg(level.backgroundSVG),
    }),
  );
  // Keyed by id like the seats, in the order in which the levels came.
  const byId = OrderedMap(levels.map((level) => [toKey(level.id), level]));
  // The level with the lowest zlevel is selected first: of levels 2, 0 and 1 it is 0, and without
  // levels it is undefined. Emptying the sectors makes late answers for the previous plan fall
  // through.
  return {
    initialized: true,
    fetching: false,
    svg: preprocessSeatplanSvg(backgroundSVG),
    radius,
    xOffset,
    yOffset,
    seatPlanType,
    seats: toSeatMap(seats),
    levels: byId,
    selectedLevel: byId.minBy(({ zlevel }) => zlevel),
    sectors: OrderedMap(),
    visibleSectors: List(),
  };
}

const updateSector = (
  state: SeatplanState,
  sectorId: Id,
  change: (sector: SectorState) => SectorState,
): SeatplanState => {
  // For an unknown sector the same state object is returned, so selectors see no change.
  const key = toKey(sectorId);
  const sector = state.sectors.get(key);
  return sector ? { ...state, sectors: state.sectors.set(key, change(sector)) } : state;
};

/**
 * The sector keeps the keys of the visitor's seats in it; showSector reads them to decide what may
 * be hidden.
 */
const updateReservations = (
  state: SeatplanState,
  sectorId: Id,
  change: (seatIds: List<string>) => List<string>,
): SeatplanState =>
  updateSector(state, sectorId, (sector) => ({
    ...sector,
    reservations: change(sector.reservations),
  }));

/** Makes room first: the oldest sectors go, but none that holds the visitor's own seats. */
function showSector(state: SeatplanState, sectorId: string): SeatplanState {
  if (!state.sectors.has(sectorId)) return state;
  // The sector is taken out and put back at the end, so showing it again makes it the youngest.
  const shown = state.visibleSectors.filter((key) => key !== sectorId);
  // With a limit of 4 and 4 other sectors shown, 4 + 1 - 4 gives 1 to hide. With 2 shown it is -1,
  // which counts as 0 below.
  const tooMany = shown.size + 1 - MAX_SECTORS;
  // The list runs from oldest to youngest. If 2, 3, 4 and 5 are shown, 2 holds a seat and 6 comes,
  // then 3 goes. If all hold seats, none goes and the limit is exceeded.
  const hidden = shown
    .filter((key) => state.sectors.get(key)?.reservations.isEmpty())
    .take(Math.max(tooMany, 0));
  // A hidden sector keeps its seats and its loaded flag, so it needs no new request to be shown
  // again.
  return {
    ...state,
    sectors: state.sectors.map((sector, key) =>
      key === sectorId || hidden.includes(key) ? { ...sector, visible: key === sectorId } : sector,
    ),
    visibleSectors: shown.filterNot((key) => hidden.includes(key)).push(sectorId),
  };
}
