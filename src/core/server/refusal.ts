import { HttpErrorResponse } from '@angular/common/http';
import { isApiError, isDataMissing } from '../../store/model/api-error';

const REQUEST_TIMEOUT = 408;

/**
 * Whether the server has said no. Anything else, such as a broken connection, a gateway that gave
 * up or a server that failed on the way, leaves open what it has done.
 */
export const isRefusal = (error: unknown): error is HttpErrorResponse =>
  error instanceof HttpErrorResponse &&
  error.status >= 400 &&
  error.status < 500 &&
  error.status !== REQUEST_TIMEOUT;

/** A refusal without a reason says nothing about the cart: the session may have ended. */
export const isCartGone = (error: unknown): boolean =>
  isRefusal(error) && isApiError(error) && !isDataMissing(error);
