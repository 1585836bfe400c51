import {
  HttpContext,
  HttpContextToken,
  HttpErrorResponse,
  HttpEvent,
  HttpRequest,
} from '@angular/common/http';
import { Observable, throwError, timeout } from 'rxjs';

/** A server that doesn't answer must not hold the visitor back for longer. */
export const ANSWER_TIMEOUT = 30_000;

const IS_UNLIMITED = new HttpContextToken(() => false);

/** The context of a GET that may take longer, or changes something: its sender sees to its end. */
export const withoutLimit = () => new HttpContext().set(IS_UNLIMITED, true);

/** What is only read fails after a while, like a request that found no server. */
export const limitWait = (
  { method, context, url }: HttpRequest<unknown>,
  answer$: Observable<HttpEvent<unknown>>,
): Observable<HttpEvent<unknown>> =>
  method !== 'GET' || context.get(IS_UNLIMITED)
    ? answer$
    : answer$.pipe(
        timeout({
          each: ANSWER_TIMEOUT,
          with: () => throwError(() => new HttpErrorResponse({ statusText: 'No answer', url })),
        }),
      );
