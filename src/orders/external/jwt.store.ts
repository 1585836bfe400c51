/*
 * Fetches a token for a caller's callback and keeps a loading flag meanwhile, which also blocks a
 * second request. The callback runs only on success; a final failure is logged and shown as an
 * alert.
 */
import { inject, Injectable } from '@angular/core';
import { patchState, signalStore, withMethods, withState } from '@ngrx/signals';
import { finalize, retry, timeout } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { JwtService } from './jwt.service';

const TOKEN_TIMEOUT = 10_000;

/** One button's way to a token for the other wallet. */
@Injectable()
export class JwtStore extends signalStore(
  withState({ loading: false }),
  withMethods(
    (
      store,
      jwtService = inject(JwtService),
      overlays = inject(Overlays),
      rollbar = inject(ROLLBAR),
    ) => ({
      setLoading: (loading: boolean): void => patchState(store, { loading }),

      getJWT(callback: (token: string) => void): void {
        if (store.loading()) return;
        patchState(store, { loading: true });
        // The order of the operators counts. With timeout before retry each attempt gets its own
        // ten seconds, so three silent attempts and two pauses of 500 ms end after about 31
        // seconds. With finalize last, loading stays true through all of them.
        jwtService
          .generateTrueTicketToken$()
          .pipe(
            timeout(TOKEN_TIMEOUT),
            retry({ count: 2, delay: 500 }),
            finalize(() => patchState(store, { loading: false })),
          )
          .subscribe({
            next: callback,
            error: (error: unknown) => {
              rollbar.error('No session for the external tickets.', error);
              void overlays.ask({ message: 'jwt.error.message', buttons: ['OK'] });
            },
          });
      },
    }),
  ),
) {}
