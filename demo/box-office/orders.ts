import {
  OrderProcessState,
  ProcessStep,
  ProcessStepStatus,
  StartOrderRequest,
} from '../../src/store/model/payment';
import { EPaymentProcessingType } from '../../src/store/model/payment.enums';
import { CARD_ENDINGS } from '../accounts/cards';
import { spendCredits } from '../accounts/credits';
import { Session } from '../accounts/sessions';
import { Cart } from './carts';

/** An order from its start on, with the cart as it was. */
export interface Order extends Cart {
  id: number;
  /** The customer's address: an order belongs to the account, on every device. */
  email: string;
  request: StartOrderRequest;
  startedAt: number;
  course: Moment[];
}

/** A state and how long it lasts, in milliseconds. The last one stays. */
type Moment = [OrderProcessState, number?];

const { InProgress, WaitingExternalRedirected, Completed, Failed, Cancelled } = ProcessStepStatus;
const { ReservationLM, PreAuthorizePayment, OrderPartner, FinalizePayment, SendTickets } =
  ProcessStep;
const { PaypalImmediateCapture, PP, PayoneBluecode, Sofort, StripeApplePay, StripeGooglePay } =
  EPaymentProcessingType;

const at = (
  currentProcessStep: ProcessStep,
  currentProcessStepStatus: ProcessStepStatus,
  failReason?: string,
): OrderProcessState => ({
  currentProcessStep,
  currentProcessStepStatus,
  failReason,
  retryOrderPossible: !!failReason,
});

const START: Moment[] = [
  [at(ReservationLM, InProgress), 500],
  [at(PreAuthorizePayment, InProgress), 1000],
];
const ORDERED: Moment[] = [
  [at(OrderPartner, InProgress), 1000],
  [at(FinalizePayment, InProgress), 1000],
];
const MAILED: Moment[] = [
  [at(SendTickets, InProgress), 1000],
  [at(ProcessStep.Completed, Completed)],
];
const waiting = (duration: number): Moment => [
  at(PreAuthorizePayment, WaitingExternalRedirected),
  duration,
];

const ABORTED: Moment = [at(PreAuthorizePayment, Cancelled, 'PAYMENTABORTEDPREAUTHORIZATION')];
/** Who has closed the page of the payment provider can order again after that. */
const PAGE_LIFE = 60_000;

const orders: Order[] = [];

export const isRedirected = (type: EPaymentProcessingType) => type === PP || type === Sofort;
/** The phone shows its own sheet. */
const isOfPhone = (type: EPaymentProcessingType) =>
  type === StripeApplePay || type === StripeGooglePay;
/** The app shows a button or that sheet, and tells how the visitor has decided. */
const isWallet = (type: EPaymentProcessingType) =>
  type === PaypalImmediateCapture || isOfPhone(type);

/** The number under which the wallet knows an order. */
export const walletNumber = ({ id, request }: Order): string | undefined =>
  isWallet(request.paymentProcessingType) ? `WALLET-${id}` : undefined;

/** Without it the phone has nothing to show in its sheet. */
export const sheetSecret = ({ id, request }: Order): string | undefined =>
  isOfPhone(request.paymentProcessingType) ? `pi_demo_${id}_secret_demo` : undefined;

export function startOrder(session: Session, cart: Cart, request: StartOrderRequest): Order {
  const order: Order = {
    ...cart,
    id: 700_001 + orders.length,
    email: session.user.email ?? '',
    request,
    startedAt: Date.now(),
    course: planCourse(request),
  };
  orders.push(order);
  sellWhenPaid(order);
  return order;
}

function sellWhenPaid(order: Order): void {
  const { info, request, email } = order;
  const settle = () => {
    order.sell();
    spendCredits(email, info.reservation.executedTicketPriceAmount, request.selectedCredits);
  };
  let wait = 0;
  for (const [{ currentProcessStep }, duration = 0] of order.course) {
    if (currentProcessStep === SendTickets) setTimeout(settle, wait).unref();
    wait += duration;
  }
}

function planCourse({ totalAmount, paymentProcessingType, creditCardInfo }: StartOrderRequest) {
  const usual = [...START, ...ORDERED, ...MAILED];
  if (!totalAmount) return usual;
  if (isWallet(paymentProcessingType)) return [waiting(PAGE_LIFE), ABORTED];
  if (isRedirected(paymentProcessingType)) return [...START, waiting(PAGE_LIFE), ABORTED];
  // Somebody scans the code after a while.
  if (paymentProcessingType === PayoneBluecode) return [waiting(6000), ...ORDERED, ...MAILED];
  switch (creditCardInfo?.truncatedcardpan?.slice(-4)) {
    case CARD_ENDINGS.slow:
      return [...START, waiting(30_000), ...ORDERED, ...MAILED];
    case CARD_ENDINGS.notCaptured:
      return [...START, ...ORDERED, [at(FinalizePayment, Failed, 'PAYMENTNOTCAPTURED')] as Moment];
    case CARD_ENDINGS.withoutMail:
      return [...START, ...ORDERED, [at(SendTickets, Failed, 'MAILERROR')] as Moment];
    default:
      return usual;
  }
}

/** Where an order stands by now, whether anybody asks or not. */
export const stateOf = (order: Order): OrderProcessState => order.course[findMoment(order)][0];

function findMoment({ course, startedAt }: Order): number {
  let rest = Date.now() - startedAt;
  return course.findIndex(([, duration = Infinity]) => (rest -= duration) < 0);
}

export const findOrder = (id: number): Order | undefined => orders.find((order) => order.id === id);

/** The provider has told how it went, maybe before the order waits for it. False: it is too late. */
export function endWaiting(order: Order, isPaid: boolean): boolean {
  const wait = order.course.findIndex(
    ([{ currentProcessStepStatus }]) => currentProcessStepStatus === WaitingExternalRedirected,
  );
  if (findMoment(order) > wait) return false;
  order.startedAt = Date.now();
  order.course = isPaid ? [...ORDERED, ...MAILED] : [ABORTED];
  sellWhenPaid(order);
  return true;
}

/** The seats are paid, with or without the e-mail. */
export function isFinished(order: Order): boolean {
  const { currentProcessStep } = stateOf(order);
  return currentProcessStep === ProcessStep.Completed || currentProcessStep === SendTickets;
}

const hasEnded = (order: Order): boolean =>
  isFinished(order) || [Failed, Cancelled].includes(stateOf(order).currentProcessStepStatus);

export const ordersOf = ({ user }: Session): Order[] =>
  orders.filter(({ email }) => email === user.email);

/** What the visitor's account has bought, the oldest first. */
export const finishedOrders = (session: Session): Order[] => ordersOf(session).filter(isFinished);

/** An order is under way: any, or one for this evening. */
export const isOrdering = (session: Session, performanceId?: string): boolean =>
  ordersOf(session).some(
    (order) =>
      !hasEnded(order) &&
      (!performanceId || order.evenings.some((booked) => booked.performanceId === performanceId)),
  );
