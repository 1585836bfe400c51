/*
 * Describes the slices for packages, their reservations and the progress indicator, each with its
 * starting value. What is on offer is kept apart from what has been reserved, so either can be
 * replaced without touching the other.
 */
import { Map, OrderedMap } from 'immutable';
import { EventItem } from '../model/event';
import { Package, PackageReservation, ProgressStep } from '../model/package';
import { SeatReservation } from '../model/reservation';

export interface PackageState {
  fetching: boolean;
  /** In the order of the server. */
  packages: OrderedMap<string, Package>;
  /**
   * Immutable maps tell 7 from '7', so a number from here must become a string before it can be
   * looked up under a string key.
   */
  packagesQueryItemMap: Map<string, number[]>;
  fetchingEvents: boolean;
  eventsPackageItemMap: Map<string, EventItem[]>;
}
export const initialPackageState: PackageState = {
  fetching: false,
  packages: OrderedMap(),
  packagesQueryItemMap: Map(),
  fetchingEvents: false,
  eventsPackageItemMap: Map(),
};

export interface PackageReservationState {
  fetching: boolean;
  reservations: Map<string, PackageReservationEntry>;
}
export interface PackageReservationEntry {
  /**
   * The entry can stand without a reservation, so picked seats have a place while this is null.
   */
  reservation: PackageReservation | null;
  /** Seats picked but not yet sent, by package item and seat. */
  seatReservations: Map<string, OrderedMap<string, SeatReservation>>;
}
export const initialPackageReservationState: PackageReservationState = {
  fetching: false,
  reservations: Map(),
};

export interface ProgressIndicatorState {
  bubbles: ProgressStep[];
  activeIndex: number;
  showHeader: boolean;
}
export const initialProgressIndicatorState: ProgressIndicatorState = {
  bubbles: [],
  activeIndex: 0,
  showHeader: false,
};
