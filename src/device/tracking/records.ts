/*
 * Turns events, packages, pre-orders and payments from the store into plain property records for
 * the tracking services. The functions keep no state and depend on their arguments alone. Those
 * that describe an event, a package, a pre-order or a package reservation answer an empty object
 * when it is missing, so callers can spread the result unchecked. The pre-order record builds on
 * the event record, which in turn uses the small helpers that shorten texts and image paths.
 */
import { formatWith, parseInZone } from '../../store/format/date';
import { EventItem } from '../../store/model/event';
import { Id, isSameId } from '../../store/model/key';
import { countPersons, Package, PackageReservation } from '../../store/model/package';
import { PaymentInfo } from '../../store/model/payment';
import { CartReservation } from '../../store/model/payment-cart';
import { PreOrder } from '../../store/model/pre-order';

export type Properties = Record<string, unknown>;

/**
 * Counted in UTF-16 units, as slice counts them; a text of exactly 40 passes unchanged.
 */
const MAX_LENGTH = 40;

/** The services refuse longer texts. */
export const shortenForTracking = (text?: string) => text?.slice(0, MAX_LENGTH);

/**
 * Keeps what follows the last slash, so 'images/abc.jpg' becomes 'abc.jpg'. Without a slash
 * lastIndexOf gives -1, the slice starts at 0 and the whole text stays.
 */
const shortenImagePathForTracking = (path: string) => path.slice(path.lastIndexOf('/') + 1);

/** What stands behind an address may tell who somebody is. */
export const withoutQuery = (address?: string) => address?.split(/[?#]/)[0];

/** What the services hear of an event, and of one evening of it. */
export function extractEventInfo(event?: EventItem, performanceId?: Id): Properties {
  if (!event) return {};
  const { id, basicEventInfo: basic, additionalEventInfo, relevantPerformances } = event;
  const selected = event.selectedPerformance;
  const isOther = performanceId !== undefined && !isSameId(performanceId, selected?.id);
  // Falls back to the selected evening when the requested one is not among the relevant ones: with
  // 70 selected and 71 relevant, asking for 71 reports 71, and asking for 72 reports 70.
  const performance =
    (isOther && relevantPerformances?.find((evening) => isSameId(evening.id, performanceId))) ||
    selected;
  // Basic info, images and tags add their keys only when they exist, while performanceId and date
  // are present even if undefined. The tags are joined before they are cut, so the limit applies
  // to the whole list and may end in the middle of a tag.
  return {
    eventId: id,
    ...(basic && {
      eventName: shortenForTracking(basic.name),
      host: shortenForTracking(basic.hostName),
      city: shortenForTracking(basic.cityName),
      partnerId: basic.partnerId,
      partnerName: basic.partnerName,
      ...(basic.full?.src && { fullImage: shortenImagePathForTracking(basic.full.src) }),
      ...(basic.thumbnail?.src && { thumbNail: shortenImagePathForTracking(basic.thumbnail.src) }),
    }),
    performanceId: performance?.id,
    date: performance?.date,
    ...(additionalEventInfo?.tags && {
      tags: shortenForTracking(additionalEventInfo.tags.map(({ label }) => label).join(',')),
    }),
  };
}

/** The same in the words of the social network. */
export function extractFbEventParams(events: EventItem[] = []): Properties {
  // Several events go out as a group with their ids and without a name.
  if (events.length > 1)
    return { fb_content_type: 'product_group', fb_content_id: events.map(({ id }) => id) };
  const [event] = events;
  if (!event) return {};
  const name = event.basicEventInfo?.name;
  return {
    fb_content_type: 'product',
    fb_content_id: event.id,
    ...(name && { fb_description: shortenForTracking(name) }),
  };
}

interface Promoted {
  promotionId?: Id;
  promotionLabel?: string;
  seatReservations?: Iterable<Promoted>;
}

/** Each promotion once, in the order in which the tickets name them. */
export function retrievePromotionTrackingInfo(items: Iterable<Promoted>): Properties {
  // Places each item directly before its own seats and goes one level deep; this order decides
  // which promotion is named first.
  const all = [...items].flatMap((item) => [item, ...(item.seatReservations ?? [])]);
  // A Set keeps the order of first insertion, so an item with 12 whose seats have 7 and 12 gives
  // 12, 7. The filter also drops 0 and empty texts.
  const ids = new Set(all.map(({ promotionId }) => promotionId).filter(Boolean));
  const labels = new Set(all.map(({ promotionLabel }) => promotionLabel).filter(Boolean));
  // Every id stands between dashes: 12 and 7 become '-12-,-7-'. With no ids the text is '--' and
  // the label is empty.
  return { promotionId: `-${[...ids].join('-,-')}-`, promotionLabel: [...labels].join(',') };
}

export const extractPackageInfo = (pkg?: Package): Properties =>
  pkg ? { PackageId: pkg.id, PackageTitle: pkg.title, PackageSubtitle: pkg.subtitle } : {};

export function extractPreOrderInfo(preOrder?: PreOrder): Properties {
  if (!preOrder) return {};
  const { event, eventId, id, accessibilityRequest: request } = preOrder;
  // The pre-order's eventId is written after the event record and so replaces the id found there.
  // A request that has no comment and 0 seats of both kinds counts as no accessibility request.
  return {
    ...(event && { ...extractEventInfo(event), eventId }),
    preOrderId: id,
    preOrderTypeId: preOrder.preOrderTypeId,
    status: preOrder.status,
    expired: preOrder.expired,
    hasAccessibilityRequest:
      !!request?.comment ||
      !!request?.numberOfADANonWheelchairSeats ||
      !!request?.numberOfWheelchairSeats,
    numberOfPreOrderItems: preOrder.items?.length ?? 0,
    automaticPayment: !!preOrder.providedCreditCard,
  };
}

export function extractBranchCommerceParams(
  purchase: Properties,
  { currency, reservation }: PaymentInfo,
  orderId: Id,
): Properties {
  // The empty fallback lets a payment without a reservation through: revenue is then undefined,
  // and the keys for coupon and tax are left out.
  const { promotionLabel, executedCartTax, executedShoppingCartAmount }: Partial<CartReservation> =
    reservation ?? {};
  return {
    revenue: executedShoppingCartAmount,
    currency,
    transactionID: String(orderId),
    affiliation: purchase['partnerName'],
    ...(reservation && { ...(promotionLabel && { coupon: promotionLabel }), tax: executedCartTax }),
  };
}

export function extractPackageReservation(
  reservation: PackageReservation | null,
  pkg?: Package,
): Properties {
  if (!reservation) return {};
  const { id, packageId, status, executingUserId, priceRuleGroup } = reservation;
  // Items without a performance get no entry, yet the position counts them. If the second of three
  // has none, the keys are chosenEvent0 and chosenEvent2.
  const evenings = (reservation.selectedItems ?? []).flatMap((item, position) => {
    if (!item.performance) return [];
    const { basicEventInfo: basic, selectedPerformance } = item.performance;
    const date =
      selectedPerformance?.date &&
      formatWith(parseInZone(selectedPerformance.date, basic?.timeZoneId), 'ff');
    // A missing name or date is dropped before the join, so no empty places appear between the
    // commas.
    const parts = [basic?.name, date, `Status: ${item.status}`];
    return [[`chosenEvent${position}`, parts.filter(Boolean).join(', ')]];
  });
  return {
    packageId,
    packageName: pkg?.title ?? '',
    packageReservationId: id,
    status,
    userId: executingUserId,
    numberOfPersons: countPersons(reservation),
    maxNumberOfPersons: pkg?.maxAmountOfPersons ?? '',
    priceRuleGroupId: priceRuleGroup?.id,
    priceRuleGroupName: priceRuleGroup?.groupName,
    ...Object.fromEntries(evenings),
  };
}
