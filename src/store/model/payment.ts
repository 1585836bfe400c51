import { ContributionOption } from './contribution';
import { Credit } from './credit';
import { EventItem } from './event';
import { Id } from './key';
import { CartReservation } from './payment-cart';
import {
  BookingType,
  EPaymentProcessingType,
  PAYMENTINFOSTATE,
  TargetPlatform,
} from './payment.enums';
import { PreOrder } from './pre-order';

/** What the server tells the card processor; passed on unchanged. */
export interface PayoneRequestInfo {
  requestType?: string;
  responseType?: string;
  mode?: string;
  mid?: string;
  aid?: string;
  portalid?: string;
  encoding?: string;
  storecarddata?: string;
  hash?: string;
}

/** Everything the checkout knows of a cart. */
export interface PaymentInfo extends PayoneRequestInfo {
  title?: string;
  contributionOption?: ContributionOption;
  eventInfo?: EventItem;
  reservation: CartReservation;
  reservationKey?: string;
  currency?: string;
  paymentProcessingTypes: PaymentProcessingTypeOption[];
  preferredPaymentProcessingType?: EPaymentProcessingType;
  existingCreditCardInfos?: CreditCardInfo[];
  existingCredits?: Credit[];
  selectedCredits?: Credit[];
  sofortBankingCountries?: string[];
  selectedSofortBankingCountry?: string;
  newsletterSend?: boolean;
  preOrder?: PreOrder;
  numberOfTickets?: number;
  /**
   * The evenings of a package, for how many people it is, and what was left to pay: the app adds them
   * once it is ordered.
   */
  evenings?: EventItem[];
  persons?: number;
  amountDue?: number;
}

export const isOfVouchers = ({ reservation }: Partial<PaymentInfo>): boolean =>
  reservation?.bookingType === BookingType.VOUCHER;

export interface PaymentProcessingTypeOption {
  type: EPaymentProcessingType;
  platform?: TargetPlatform | null;
  storable?: boolean;
  externalBrowser?: boolean;
}

export interface CreditCardInfo {
  id?: number;
  paymentType?: string;
  pseudocardpan: string;
  truncatedcardpan?: string;
  expirationDate?: string;
  paymentInfoState?: PAYMENTINFOSTATE;
  preferred?: boolean;
  saveCreditCard?: boolean;
  newCreditcard?: boolean;
  paymentProcessingType?: EPaymentProcessingType;
}

export interface CreditCardCheckResponse {
  status: string;
  errorcode?: string;
  customerrormessage?: string;
  cardtype?: string;
  pseudocardpan?: string;
  truncatedcardpan?: string;
  rememberCard?: boolean;
}

export interface StartOrderRequest {
  totalAmount: number;
  currency?: string;
  sendPartnerNewsletter?: boolean;
  paymentProcessingType: EPaymentProcessingType;
  selectedCredits: Credit[];
  reservationKey?: string;
  creditCardInfo?: CreditCardInfo;
  selectedSofortBankingCountry?: string;
  salesChannelKey?: string;
}

export interface StartOrderResponse {
  orderId: number;
  id?: number;
  state?: OrderProcessState;
  externalTransactionId?: string;
  errorCode?: string;
  errorMessage?: string;
  stripeStatus?: string;
  stripeClientSecret?: string;
  clearPaymentMethod?: boolean;
  redirectUrl?: string;
}

export interface PaymentConfirmation {
  id: number;
  paymentIntent: string;
}

export interface CancelPaymentResponse {
  errorCode?: string;
  customerMessage?: string;
}

export enum ProcessStep {
  ReservationLM = 'RESERVATIONLM',
  ReservationPartner = 'RESERVATIONPARTNER',
  PreAuthorizePayment = 'PREAUTHORIZEPAYMENT',
  OrderLM = 'ORDERLM',
  OrderPartner = 'ORDERPARTNER',
  FinalizePayment = 'FINALIZEPAYMENT',
  SendTickets = 'SENDTICKETS',
  Completed = 'COMPLETED',
  Undef = 'UNDEF',
}

export enum ProcessStepStatus {
  New = 'NEW',
  InProgress = 'INPROGRESS',
  WaitingExternalRedirected = 'WAITINGEXTERNAL_REDIRECTED',
  Completed = 'COMPLETED',
  Failed = 'FAILED',
  Cancelled = 'CANCELLED',
}

export interface OrderProcessState {
  currentProcessStep: ProcessStep;
  currentProcessStepStatus: ProcessStepStatus;
  failReason?: string;
  retryOrderPossible?: boolean;
}

/** How the progress sheet of an order closed. */
export interface OrderProgressResult {
  retry: boolean;
  finished: boolean;
  /** Nobody knows how it went: only the visitor's orders can tell. */
  isUnknown?: boolean;
}

/** What the device keeps of an order that may still go through. */
export interface OrderReminder {
  /** With the number 0 until the server has answered. */
  response: StartOrderResponse;
  paymentInfo: PaymentInfo;
  paymentProcessingType: PaymentProcessingTypeOption;
  /** When it was started, with the offset of the place. */
  date: string;
  /** Who has sent it. Earlier versions didn't say. */
  customer?: Id;
  /** What the visitor has beside it: an order without a number is the one that is not among them. */
  otherOrders?: Id[];
  /** The visitor goes on without it: it is news only when it went through all the same. */
  isGivenUp?: boolean;
}

/** Vouchers, donations and memberships are never among the visitor's orders. */
export const bringsTickets = ({ reservation, eventInfo }: PaymentInfo): boolean =>
  reservation?.bookingType === BookingType.PACKAGE ||
  (!!eventInfo && eventInfo.basicEventInfo?.type !== 'SUBSCRIPTION');

/** The bank's country, as long as this cart has it. */
export const chosenCountry = (paymentInfo?: PaymentInfo): string | undefined =>
  paymentInfo?.sofortBankingCountries?.find(
    (country) => country === paymentInfo.selectedSofortBankingCountry,
  );

export const hasExpired = ({ paymentInfoState }: CreditCardInfo): boolean =>
  paymentInfoState === PAYMENTINFOSTATE.INACTIVE;

/** Cards that are new or stored: the server's number is the surest sign, a new card has none. */
export const isSameCard = (one: CreditCardInfo, other?: CreditCardInfo): boolean =>
  !!other &&
  ((one.id !== undefined && one.id === other.id) ||
    (!!one.pseudocardpan && one.pseudocardpan === other.pseudocardpan));

/** The card to suggest: the preferred one, else the first that is still valid. */
export function pickPreferredCreditCard(cards: readonly CreditCardInfo[] = []) {
  const active = cards.filter(
    ({ paymentInfoState }) => paymentInfoState === PAYMENTINFOSTATE.ACTIVE,
  );
  return active.filter(({ preferred }) => preferred).at(-1) ?? active.at(0);
}

/** What the server checks before a payment: tickets for a performance, or a donation. */
export type BookableCart =
  | { eventId: Id; performanceId: Id; partnerId?: undefined }
  | { partnerId: Id; eventId?: undefined; performanceId?: undefined };
