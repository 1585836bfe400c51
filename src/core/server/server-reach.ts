import { HttpErrorResponse, HttpEvent, HttpEventType } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { defer, finalize, Observable, tap } from 'rxjs';
import { NETWORK_PLUGIN } from '../../device/plugins/network.plugin';

/** In a full foyer there can be a network that brings nothing. */
const PATIENCE = 5000;
/** What stands between the visitor and the tickets: session, login and the list of orders. */
const AWAITED = /\/(cookie|checkusertype|login|smoothlogin|order\/mytickets)$/;
/** What a gateway says while there is nobody behind it. */
const NOBODY = [0, 502, 503, 504];

/** Knows whether the server answers: while it doesn't, what the device holds has to do. */
@Injectable({ providedIn: 'root' })
export class ServerReach {
  private readonly away = signal(false);
  readonly isAway = this.away.asReadonly();

  constructor() {
    inject(NETWORK_PLUGIN).onChange((isConnected) => {
      if (!isConnected) this.away.set(true);
    });
  }

  /** Each request tells, by its answer or its failure; that there is none yet, only a few. */
  watch(url: string, answer$: Observable<HttpEvent<unknown>>): Observable<HttpEvent<unknown>> {
    return defer(() => {
      const waiting = AWAITED.test(url)
        ? setTimeout(() => this.away.set(true), PATIENCE)
        : undefined;
      return answer$.pipe(
        tap({
          next: ({ type }) => {
            if (type !== HttpEventType.Sent) this.away.set(false);
          },
          error: ({ status }: HttpErrorResponse) => this.away.set(NOBODY.includes(status)),
        }),
        finalize(() => clearTimeout(waiting)),
      );
    });
  }
}
