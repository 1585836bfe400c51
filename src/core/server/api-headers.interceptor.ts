import {
  HttpErrorResponse,
  HttpEvent,
  HttpInterceptorFn,
  HttpResponse,
  HttpStatusCode,
} from '@angular/common/http';
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { map, switchMap, take, tap } from 'rxjs';
import { AuthActions } from '../../store/actions/auth.actions';
import { AuthHeader, CookieName } from '../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { hasCookies, SessionCookies } from '../../store/model/session';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { RootState } from '../../store/state/root.state';
import { limitWait } from './answer-timeout';
import { nullsAsMissing } from './nulls-as-missing';
import { ServerReach } from './server-reach';

const NO_COOKIE = btoa('default');

const withoutNulls = (event: HttpEvent<unknown>) =>
  event instanceof HttpResponse ? event.clone({ body: nullsAsMissing(event.body) }) : event;

/**
 * Tells the server who asks, waits only so long for its answer, and ends the session that it no
 * longer accepts.
 */
export const apiHeadersInterceptor: HttpInterceptorFn = (request, next) => {
  const store = inject<Store<RootState>>(Store);
  const { BASE_API_URL, BASE_WWW_URL, VERSION, SALESCHANNEL } = inject(SALESCHANNEL_CONFIG)();
  // The session goes to nobody else. The texts load without it too: their service isn't ready yet.
  const isForServer = [BASE_API_URL, BASE_WWW_URL].some((base) => request.url.startsWith(base));
  const reach = inject(ServerReach);
  const language = isForServer ? inject(TranslateService).getCurrentLang() : null;

  const withHeaders = (cookies: SessionCookies) =>
    request.clone({
      setHeaders: {
        [AuthHeader.LMAUTHSI]: cookies[CookieName.LUMTRA_COOKIE] || NO_COOKIE,
        [AuthHeader.LMAUTHSE]: cookies[CookieName.SECURITY_REMEMBER_ME_COOKIE] || NO_COOKIE,
        'Accept-Language': language ?? '',
        LMAPPVERSION: VERSION,
        LMSALESCHANNEL: SALESCHANNEL,
      },
    });

  const send = (cookies: SessionCookies) => {
    const signed = withHeaders(cookies);
    // A wait that was cut off says nothing about the server.
    const answer$ = limitWait(signed, reach.watch(signed.url, next(signed)));
    return signed.responseType === 'json' ? answer$.pipe(map(withoutNulls)) : answer$;
  };

  return store.select(CookiesSelectors.selectCookies).pipe(
    take(1),
    switchMap((cookies) =>
      (isForServer ? send(cookies) : next(request)).pipe(
        tap({
          error: ({ status }: HttpErrorResponse) => {
            // Who had no session yet would only ask for one again after the reload.
            const isFirst = request.url.endsWith('/cookie') && !hasCookies(cookies);
            if (status === HttpStatusCode.Conflict && !isFirst && !request.url.includes('/logout'))
              store.dispatch(AuthActions.logout({ isSessionOver: true }));
          },
        }),
      ),
    ),
  );
};
