/*
 * Maps store actions of the booking flow to tracking records, as a table whose rows pair one or
 * more actions with a function. That function reads the action, looks up events and packages by id
 * in known where the action carries no more than the id, and returns entries for marketing,
 * appEvents or links. It returns undefined when the action lacks what the record is about. The
 * helpers below the table build the parts that several rows share. Two of them are used while the
 * table is being built, which works because function declarations are hoisted.
 */
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PreOrdersActions } from '../../store/actions/pre-orders.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { SpecialCodeTrackingActions } from '../../store/actions/special-code-tracking.actions';
import { ApiErrorBody } from '../../store/model/api-error';
import { PackageReservationStatus } from '../../store/model/package.enums';
import { PaymentInfo } from '../../store/model/payment';
import { BookingType } from '../../store/model/payment.enums';
import { PreOrder } from '../../store/model/pre-order';
import {
  extractBranchCommerceParams,
  extractEventInfo,
  extractFbEventParams,
  extractPackageInfo,
  extractPackageReservation,
  extractPreOrderInfo,
  Properties,
  retrievePromotionTrackingInfo,
  withoutQuery,
} from './records';
import { both, Known, on, Tracked, TrackedEvent } from './tracked-event';

/** From the seat plan to the order: each row is named after what the visitor did. */
export const BOOKING_EVENTS: Record<string, TrackedEvent> = {
  selectedTickets: on(
    SeatplanActions.selectedTickets,
    ({ eventItems, performanceId, ticketCount }) => {
      // A count of zero is treated like a missing one: no record.
      if (!ticketCount || !eventItems) return undefined;
      // The first item describes the event, whereas the fb parameters are drawn from the whole
      // list.
      const record = { ...extractEventInfo(eventItems[0], performanceId), seats: ticketCount };
      const parameters = { ...extractFbEventParams(eventItems), fb_num_items: ticketCount };
      return {
        ...both('Add to Cart', record),
        appEvents: ['fb_mobile_add_to_cart', { ...record, ...parameters }],
      };
    },
  ),
  showSeatplan: on(SeatplanActions.show, ({ eventItem, performanceId }) => {
    if (!eventItem) return undefined;
    const record = extractEventInfo(eventItem, performanceId);
    return {
      ...both('Show Seatplan', record),
      appEvents: ['Show Seatplan', { ...record, ...extractFbEventParams([eventItem]) }],
    };
  }),
  showPrices: on(PricesActions.show, ({ eventItem, performanceId }) =>
    both('Show Seatplan', extractEventInfo(eventItem, performanceId)),
  ),
  fetchedSeatplan: on(SeatplanActions.fetchSuccess, ({ eventId, performanceId, timing }, known) => {
    // The action carries just the id, so the event comes from what is known already.
    const record = extractEventInfo(known.event(eventId), performanceId);
    return { marketing: ['Loaded Seatplan', { ...record, loadingTimeInMs: timing }] };
  }),
  errorFetchSeatplan: on(SeatplanActions.fetchError, (action, known) => {
    // The loading time is recorded for a failure too, so slow failures can be told from quick
    // ones. The error is left out when there is none.
    const { error, timing, performanceId, eventId } = action;
    return both('Failed Loading Seatplan', {
      ...extractEventInfo(known.event(eventId), performanceId),
      ...(error && { error: nameError(error) }),
      loadingTimeInMs: timing,
    });
  }),
  openCartConfig: on(
    PerformanceReservationActions.openCartConfig,
    ({ fromPayment, reservationState }) => {
      // The helper takes a list, so the one selected item is wrapped. With nothing selected, the
      // record says no more than whether the visitor came from the payment page.
      const selected = reservationState?.selected;
      const record = {
        fromPaymentPage: fromPayment,
        ...(selected && retrievePromotionTrackingInfo([selected])),
      };
      return {
        ...both('Show Cart Configuration', record),
        appEvents: ['Show Cart Configuration', record],
      };
    },
  ),
  errorCartConfiguration: on(
    [PerformanceReservationActions.fetchError, PaymentActions.isBookableError],
    trackReservationError,
  ),
  clientErrorCartConfiguration: on(
    PerformanceReservationActions.catchClientErrorCartConfig,
    ({ errors }) => {
      // Turns the errors into one flat record, each message under its own key.
      const messages: Properties = {};
      errors.forEach(({ errorMessage }, key) => (messages[key] = errorMessage));
      return { marketing: ['Reservation Error Client-side', messages] };
    },
  ),
  addedSpecialCode: on(SpecialCodeTrackingActions.addSuccess, ({ specialCode }) =>
    both('Added Special Code', { specialCode }),
  ),
  failedSpecialCode: on(SpecialCodeTrackingActions.addError, ({ error, specialCode }) => {
    // The status sits in the body of the response, one level inside the error. When there is no
    // body, or no status in it, nothing is recorded.
    const statusCode = (error?.error as ApiErrorBody | null)?.errorStatus;
    if (!statusCode) return undefined;
    return both('Failed Special Code', { statusCode, ...(specialCode && { specialCode }) });
  }),

  showPayment: on(PaymentActions.show, ({ paymentInfo }, known) => {
    if (!paymentInfo?.eventInfo) return undefined;
    const { numberOfTickets, preOrder, reservation } = paymentInfo;
    // An amount of zero is dropped from this record, just like a missing one.
    const amount = reservation?.executedShoppingCartAmount;
    // When the cart is a package, its record replaces the event and the pre-order altogether; they
    // are not merged.
    const pkg = findPackage(paymentInfo, known);
    const event = extractEventInfo(paymentInfo.eventInfo);
    // The event is spread last, so its fields win over pre-order fields of the same name. In
    // finishedOrder the pre-order comes last.
    const checkout = pkg ?? { ...extractPreOrderInfo(preOrder), ...event };
    return {
      ...both('Show Paymentpage', {
        ...checkout,
        seats: numberOfTickets,
        ...(amount && { amount }),
      }),
      appEvents: [
        'fb_mobile_initiated_checkout',
        { ...(pkg ?? toAppEvent(paymentInfo)), fb_num_items: numberOfTickets },
      ],
    };
  }),
  finishedOrder: on(
    PaymentActions.finished,
    ({ paymentInfo, orderId }, known): Tracked | undefined => {
      if (!paymentInfo?.eventInfo) return undefined;
      const { currency, preOrder, reservation } = paymentInfo;
      const amount = reservation?.executedShoppingCartAmount;
      const pkg = findPackage(paymentInfo, known);
      const event = extractEventInfo(paymentInfo.eventInfo);
      // Amount and order id come last, so no field from the package, event or promotion can
      // replace them. Unlike on the payment page, amount stays in the record even when it is
      // undefined or zero.
      const purchase = {
        ...(pkg ?? { ...event, ...extractPreOrderInfo(preOrder) }),
        ...(reservation?.reservationItems &&
          retrievePromotionTrackingInfo(reservation.reservationItems)),
        amount,
        orderId,
      };
      // Built from the purchase, which is then attached whole as customData, so the link record
      // carries the same fields as the marketing one.
      const commerce = extractBranchCommerceParams(purchase, paymentInfo, orderId);
      // One order gives three records. The one for appEvents has the amount as a third entry,
      // besides the name and the parameters.
      return {
        marketing: ['Charged', purchase],
        links: ['PURCHASE', { ...commerce, customData: purchase }],
        appEvents: [
          'fb_mobile_purchase',
          { ...(pkg ?? toAppEvent(paymentInfo)), fb_currency: currency, orderId },
          amount,
        ],
      };
    },
  ),
  paymentError: on(PaymentActions.error, (action, known) => {
    const { orderProcessState: state, eventId, performanceId } = action;
    // Without a process state there is no step or status to report, so no record is made.
    if (!state) return undefined;
    return both('Booking Error', {
      ...extractEventInfo(known.event(eventId), performanceId),
      orderProcessStep: state.currentProcessStep,
      orderProcessStatus: state.currentProcessStepStatus,
      failReason: state.failReason,
    });
  }),
  paymentAborted: on(PaymentActions.aborted, (action, known) => {
    const { orderProcessState: state, url, eventId, performanceId } = action;
    // An abort needs the address as well as the state; if either is missing, there is no record.
    if (!state || !url) return undefined;
    // The fail reason is turned into JSON text here and left out when empty, whereas paymentError
    // passes it on as it is.
    return both('Payment Manually Aborted', {
      ...extractEventInfo(known.event(eventId), performanceId),
      url: withoutQuery(url),
      orderProcessStep: state.currentProcessStep,
      orderProcessStatus: state.currentProcessStepStatus,
      ...(state.failReason && { failReason: JSON.stringify(state.failReason) }),
    });
  }),

  dismissPackagePrompt: on(
    PackageActions.dismissedPackagePrompt,
    ({ eventItem, performanceId }) => ({
      marketing: ['Dismissed Package Prompt', extractEventInfo(eventItem, performanceId)],
    }),
  ),
  dismissPackagePromptForever: on(PackageActions.dismissedPackagePromptForever, () => ({
    marketing: ['Dismissed Package Prompt Forever'],
  })),
  openendPackageInfo: on(PackageActions.openedPackageInfo, ({ pkg }) => {
    // Built once and used for both entries, so they cannot differ.
    const record = extractPackageInfo(pkg);
    return { ...both('Opened Package Info', record), appEvents: ['Opened Package Info', record] };
  }),
  openendPackageSelectPeople: on(PackageActions.openedPackageSelectPeople, ({ pkg }) =>
    both('Opened Package Select People', extractPackageInfo(pkg)),
  ),
  openendPackageSelectSlots: on(PackageActions.openedPackageSelectSlots, ({ pkg }) =>
    both('Opened Package Select Performance', extractPackageInfo(pkg)),
  ),
  trackIsPackageReservationBookable: on(
    PackageReservationActions.trackIsBookable,
    ({ reservation, pkg }) => {
      // A broken reservation gives "Package - Broken". No reservation, or a status that
      // PACKAGE_STATES does not list, gives "Package - Continue To Payment".
      const name = (reservation && PACKAGE_STATES[reservation.status]) ?? 'Continue To Payment';
      return { marketing: [`Package - ${name}`, extractPackageReservation(reservation, pkg)] };
    },
  ),

  createPreOrder: on(PreOrdersActions.createPreOrderSuccess, trackPreOrder('Create Pre-Order')),
  deletePreOrder: on(PreOrdersActions.deletePreOrderSuccess, trackPreOrder('Delete Pre-Order')),
  addAutoPayment: on(PreOrdersActions.addAutoPaymentSuccess, trackPreOrder('Add Auto-Payment')),
  removeAutoPayment: on(
    PreOrdersActions.removeAutoPaymentSuccess,
    trackPreOrder('Remove Auto-Payment'),
  ),
  showPreOrders: on(PreOrdersActions.showPreOrderList, () => both('Show Pre-Order List')),
  showPreOrderCart: on(PreOrdersActions.showPreOrderCart, trackPreOrder('Show Pre-Order Cart')),
  showPreOrderConfirmation: on(
    PreOrdersActions.showPreOrderConfirmation,
    trackPreOrder('Show Pre-Order Confirmation'),
  ),
};

/**
 * These texts become part of the event name, so changing one starts a new event in the tracking. A
 * status may be missing here; the row that reads the table has a fallback.
 */
const PACKAGE_STATES: Partial<Record<PackageReservationStatus, string>> = {
  [PackageReservationStatus.INCOMPLETE]: 'Incomplete',
  [PackageReservationStatus.BOOKABLE]: 'Bookable',
  [PackageReservationStatus.BROKEN]: 'Broken',
  [PackageReservationStatus.INVALID_DUE_TO_RESTRICTION]: 'Invalid',
  [PackageReservationStatus.COMPLETED]: 'Completed',
  [PackageReservationStatus.READYFORRESERVATION]: 'ReadyForReservation',
};

/** A package is bought as a whole, whichever of its evenings the cart names. */
function findPackage({ reservation }: PaymentInfo, known: Known): Properties | undefined {
  // Both the booking type and the package id are needed. Undefined tells the callers to describe
  // the event instead, which they do with "??".
  const { bookingType, packageId } = reservation ?? {};
  return bookingType === BookingType.PACKAGE && packageId
    ? extractPackageInfo(known.package(packageId))
    : undefined;
}

/**
 * Event fields come last and win over fb parameters of the same name. The event is wrapped in a
 * list when there is one; otherwise undefined is passed on.
 */
const toAppEvent = ({ eventInfo }: PaymentInfo): Properties => ({
  ...extractFbEventParams(eventInfo && [eventInfo]),
  ...extractEventInfo(eventInfo),
});

/**
 * Prefers what the server said: label "SOLD_OUT" with message "No seats" gives "SOLD_OUT | No
 * seats", and the label alone if there is no message. Without a label the general message of the
 * error is used, even if the body holds a message of its own. A null body counts as empty.
 */
function nameError({ error, message }: { error?: unknown; message: string }): string {
  const { errorStatusLabel, errorMessage } = (error as ApiErrorBody | null) ?? {};
  return errorStatusLabel ? [errorStatusLabel, errorMessage].filter(Boolean).join(' | ') : message;
}

/**
 * Serves both failed reservations and failed bookability checks, which therefore end up under the
 * same name. Without an error the name goes out alone.
 */
function trackReservationError({ error }: { error?: { error?: unknown } }, known: Known): Tracked {
  if (!error) return { marketing: ['Reservation Error'] };
  const attachment = (error.error as ApiErrorBody | null)?.attachedObject;
  // The text comes from known.describe, not from the raw error. The attached object is added when
  // the body has one.
  const record = { clientErrorMessage: known.describe(error), ...(attachment && { attachment }) };
  return { marketing: ['Reservation Error', record] };
}

/**
 * Takes the event name and returns the function for the row, so rows that differ in name alone
 * share it. It is called while the table above is being built: as a const arrow function down here
 * it would not exist yet, and loading the module would throw. Event fields win over pre-order
 * fields of the same name.
 */
function trackPreOrder(name: string) {
  return ({ preOrder }: { preOrder: PreOrder }, known: Known): Tracked =>
    both(name, {
      ...extractPreOrderInfo(preOrder),
      ...extractEventInfo(known.event(preOrder.eventId)),
    });
}
