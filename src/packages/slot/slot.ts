import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { PackageItem, PackageItemReservation } from '../../store/model/package';
import { PackageItemReservationStatus } from '../../store/model/package.enums';

/** A slot of the package, and what fills it. */
export interface PackageSelectionItem {
  packageItem: PackageItem;
  selectedItem?: PackageItemReservation;
  /** There is no other event to choose. */
  onlyOneEvent: boolean;
}

/** How far the seats of a slot are. */
export interface SlotStatus {
  /** The server looks for the best seats. */
  isGenerating: boolean;
  isReserving: boolean;
  /** Nobody asks for its seats before another slot, which can't get any, is changed. */
  isWaiting?: boolean;
  status?: PackageItemReservationStatus;
}

/** The steps of filling a slot. */
export enum SlotStep {
  EVENTS = 'select-events',
  DATE = 'select-date',
  SEATPLAN = 'select-seats',
  BEST_SEAT = 'best-seat',
}

/** Asks for the sheet that fills a slot. */
export interface SlotFlowRequest {
  /** As the visitor counts: the first is 1. */
  index: number;
  packageId: Id;
  packageItemId: Id;
  /** Where to begin, the events if not said. */
  page?: SlotStep;
  /** What the slot holds, to change its date or its seats. */
  eventItem?: EventItem;
}
