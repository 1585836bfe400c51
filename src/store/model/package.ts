/*
 * Describes a package, its slots and the reservation of one, and tidies a reservation that was
 * received. toPackageReservation copies the answer, drops selected items whose slot can't be
 * identified, and blanks a performance that fails isEventItem while its entry stays. The object it
 * was given is left unchanged. A reservation names its package by packageId and each selected item
 * names its slot by packageItem, so the two sides meet through ids. countPersons reads the same
 * reservation and also takes a missing one, which gives 0.
 */
import { isEventItem } from './content-entry';
import { EventItem, EventPackage } from './event';
import { hasId } from './key';
import {
  PackageItemReservationStatus,
  PackageReservationStatus,
  PackageStatus,
  PackageType,
  SelectionRestrictionType,
} from './package.enums';
import { QueryItem } from './query-item';
import { Region } from './region';
import { AssignedUser, ContactForm } from './reservation';
import { Subscription } from './subscription';

/** Several performances sold together. */
export interface Package extends EventPackage {
  listSubtitle1?: string;
  listSubtitle2?: string;
  listSubtitle3?: string;
  description?: string;
  shortDescription?: string;
  type: PackageType;
  status: PackageStatus;
  events?: EventItem[];
  packageItems: PackageItem[];
  packageItemSelectionRestrictions?: { type: SelectionRestrictionType }[];
  useBestSeatReservation?: boolean;
  namedTicketAssignments?: boolean;
  maxAmountOfPersons?: number;
  customerForm?: Partial<ContactForm>;
  faqPage?: string;
  titleEvent?: string;
  commentEvent?: string;
  titlePerson?: string;
  commentPerson?: string;
  subscriptions?: Subscription[];
  minSubscriptionValidity?: string;
  showEventPreview?: boolean;
  searchable?: boolean;
  regions?: Region[];
}

/** A slot of a package, filled with one performance. */
export interface PackageItem {
  id: number;
  optional?: boolean;
  events?: EventItem[];
  queryItems?: QueryItem[];
}

export interface PackageReservation {
  id: number;
  packageId: number;
  status: PackageReservationStatus;
  executingUserId?: number;
  /**
   * Counts only while nobody is named: with 4 here and 2 entries in ticketAssignedPersons,
   * countPersons gives 2; with an empty list there, it gives 4.
   */
  numberOfPersons?: number;
  ticketAssignedPersons?: AssignedUser[];
  priceRuleGroup?: { id: number; groupName?: string };
  /**
   * Stays undefined when the answer has no list: toPackageReservation doesn't make an empty one.
   */
  selectedItems?: PackageItemReservation[];
}

/** Without entries that don't say which slot they fill, or which seat they are. */
export const toPackageReservation = (received: PackageReservation): PackageReservation => ({
  ...received,
  selectedItems: received.selectedItems
    ?.filter(({ packageItem }) => packageItem && hasId(packageItem))
    .map((item) => ({
      ...item,
      performance: isEventItem(item.performance) ? item.performance : undefined,
      seatsWithPrices: item.seatsWithPrices?.filter(({ seat }) => seat),
    })),
});

/** How many the package is for. Who is named counts, else the number that was set. */
export const countPersons = (reservation: PackageReservation | null | undefined): number =>
  reservation?.ticketAssignedPersons?.length || reservation?.numberOfPersons || 0;

export interface PackageItemReservation {
  id: number;
  packageItem: Pick<PackageItem, 'id'> & Partial<PackageItem>;
  /**
   * May be undefined after toPackageReservation although the slot still counts as selected, so
   * check it before reading.
   */
  performance?: EventItem;
  /**
   * Can end up empty while the entry remains, as seats are filtered one by one.
   */
  seatsWithPrices?: SeatWithPrice[];
  status: PackageItemReservationStatus;
  freeSeating?: boolean;
  seatsChanged?: boolean;
}

export interface SeatWithPrice {
  seat: {
    id: string;
    sectorId?: number;
    sectorName?: string;
    row?: string;
    seatNumber?: string;
    ticketCategoryId?: number;
    ticketCategoryName?: string;
  };
  price: number;
  currency: string;
}

/** A step of the package flow's progress bar. */
export interface ProgressStep {
  index: number;
  translateKey: string;
}
