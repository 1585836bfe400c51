import { HttpErrorResponse } from '@angular/common/http';
import { CustomerRequirementError } from './seat.enums';

/** The body of a refused request. Each field may be missing. */
export interface ApiErrorBody {
  /** The last part of a text's key, for example "NOTBOOKABLE". */
  errorStatusLabel?: string;
  /** A sentence for the visitor when the app has none of its own. */
  errorClientDefaultMessage?: string;
  /** One label for each field or rule that failed. */
  attachedObject?: Record<string, unknown>;
  errorStatus?: string;
  errorMessage?: string;
  /** What a house asks for before it accepts a code. */
  promotionClientDescription?: string;
}

export interface ApiError extends HttpErrorResponse {
  readonly error: ApiErrorBody;
}

export function isApiError(error: unknown): error is { error: ApiErrorBody } {
  const body = (error as { error?: ApiErrorBody } | null | undefined)?.error;
  return (
    typeof body === 'object' &&
    body !== null &&
    ('errorStatusLabel' in body || 'errorClientDefaultMessage' in body || 'attachedObject' in body)
  );
}

export const hasStatusLabel = (error: unknown, label: string): boolean =>
  isApiError(error) && error.error.errorStatusLabel === label;

/** A house wants to know more of its customer before it sells anything: a form asks for it. */
export const isDataMissing = (error: unknown): boolean =>
  hasStatusLabel(error, CustomerRequirementError.MISSING_REQUIRED_CUSTOMER_VALUES);

/** The customer's last order has yet to end: no other one starts, and no more of its seats are held. */
export const ORDER_RUNNING = 'ConcurrentBookingException';

export const isOrderRunning = (error: unknown): boolean => hasStatusLabel(error, ORDER_RUNNING);

/** It has run out, or was ordered before. */
export const isCartExpired = (error: unknown): boolean =>
  hasStatusLabel(error, 'INVALIDRESERVATION');

/** Where the texts of a feature's errors stand. */
export const ErrorContext = {
  GENERIC: 'generic.error.',
  REFERRAL: 'referral.error.',
  SPECIALCODE: 'specialcode.error.',
  SEATPLAN: 'seatplan.error.',
  PAYMENT: 'payment.error.',
  LOGIN: 'auth.login.error.',
  PROFILE: 'user.profile.error.',
  PACKAGE_RESERVATION: 'package.reservation.error.',
  CART: 'cart-configuration.errors.server.',
  SUBSCRIPTION: 'subscription.failReason.',
  CONTACT: 'contact.error.',
  CONTRIBUTION: 'contribution-option.error.',
} as const;
export type ErrorContext = (typeof ErrorContext)[keyof typeof ErrorContext];
