import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, defer, finalize, map, Observable, of, tap, throwIfEmpty, timeout } from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { withoutLimit } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { Package, PackageReservation, toPackageReservation } from '../../store/model/package';
import { SeatReservation } from '../../store/model/reservation';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { toSlotEvents } from './slot-events';

type Answer$ = Observable<PackageReservation | null>;

const headers = mediaType('packagereservation');
/** The server asks the houses for seats meanwhile, which can take them long. */
const RESERVATION_TIMEOUT = 60_000;

/**
 * Changes what the visitor has put together. Each request is sent when somebody subscribes, brings
 * the whole reservation into the store, and answers null when it fails.
 */
@Injectable({ providedIn: 'root' })
export class PackageReservationProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /** Grows when a change is sent and when it ends: who only reads can tell that it was overtaken. */
  private changes = 0;

  fetchReservation$(packageId: Id): Answer$ {
    return defer(() => {
      const before = this.changes;
      return this.request$(packageId, this.get$(`${packageId}`), (answer) =>
        this.changes === before ? answer : (this.readReservation(packageId) ?? answer),
      );
    });
  }

  getReservation$(packageId: Id): Observable<PackageReservation | null | undefined> {
    if (!this.isReservationLoaded(packageId)) this.fetchReservation$(packageId).subscribe();
    return this.store.select(PackageReservationSelectors.selectPackageReservation(packageId));
  }

  getReservation(packageId: Id): PackageReservation | null | undefined {
    this.getReservation$(packageId);
    return this.readReservation(packageId);
  }

  addUser$(packageId: Id, email: string): Answer$ {
    return this.change$(packageId, 'user/add', { email });
  }

  removeUser$(packageId: Id, email: string): Answer$ {
    return this.change$(packageId, 'user/remove', { email });
  }

  updateNumberOfPeople$(packageId: Id, add = true): Answer$ {
    return defer(() => {
      const numberOfUsers = Math.max(this.getNumberOfPeople(packageId) + (add ? 1 : -1), 0);
      return this.change$(packageId, 'numberofpersons/update', { numberOfUsers });
    });
  }

  updatePerformanceOnPackageItem$(packageId: Id, packageItemId: Id, performanceId: Id): Answer$ {
    const path = `packageitem/${packageItemId}/performance/update`;
    return this.change$(packageId, path, { performanceId });
  }

  generateSeatReservation$(packageId: Id): Answer$ {
    return this.change$(packageId, 'seats/generate');
  }

  updateSeatsOnPackageItem$(
    packageId: Id,
    packageItemId: Id,
    seats: readonly SeatReservation[],
  ): Answer$ {
    const url = this.url(`${packageId}/packageitem/${packageItemId}/seats/update`);
    const body = {
      seats: seats.map(({ externalId, sectorId, ticketCategoryId }) => ({
        externalId,
        sectorId,
        ticketCategoryId,
      })),
    };
    return this.send$(
      packageId,
      this.http.post<PackageReservation | null>(url, body, { headers, params: this.params() }),
    );
  }

  /** Empties the slot. */
  deselectPackageItem$(packageId: Id, packageItemId: Id): Answer$ {
    return this.change$(packageId, `packageitem/${packageItemId}/deselect`);
  }

  updatePriceRuleGroup$(packageId: Id, priceRuleGroupId: Id): Answer$ {
    return this.change$(packageId, 'ticketCategory/update', { priceRuleGroupId });
  }

  /** The reservation with a fresh status. */
  isBookable$(packageId: Id): Answer$ {
    return this.change$(packageId, 'isBookable');
  }

  isReservationLoaded(packageId: Id): boolean {
    return readNow(this.store, PackageReservationSelectors.isPackageReservationLoaded(packageId));
  }

  getNumberOfPeople(packageId: Id): number {
    return this.readReservation(packageId)?.numberOfPersons ?? 0;
  }

  /** Forgets the seats that were picked for the slot but not sent. */
  resetSeatReservations(packageId: Id, packageItemId: Id): void {
    this.store.dispatch(PackageReservationActions.clear({ packageId, packageItemId }));
  }

  trackIsBookable(reservation: PackageReservation | null, pkg: Package): void {
    this.store.dispatch(PackageReservationActions.trackIsBookable({ reservation, pkg }));
  }

  /** What a slot offers, one entry for each event. */
  filterEvents(packageId: Id, events: readonly EventItem[] = []): EventItem[] {
    return toSlotEvents(events, this.getReservation(packageId)?.selectedItems ?? []);
  }

  private change$(packageId: Id, path: string, query: object = {}): Answer$ {
    return this.send$(packageId, this.get$(`${packageId}/${path}`, query));
  }

  private send$(packageId: Id, answer$: Answer$): Answer$ {
    return defer(() => {
      this.changes++;
      return this.request$(packageId, answer$).pipe(finalize(() => this.changes++));
    });
  }

  private request$(
    packageId: Id,
    answer$: Answer$,
    newest = (answer: PackageReservation) => answer,
  ): Answer$ {
    this.store.dispatch(PackageReservationActions.fetch({ packageId }));
    return answer$.pipe(
      timeout(RESERVATION_TIMEOUT),
      filterNonNull(),
      throwIfEmpty(),
      map(toPackageReservation),
      map(newest),
      tap((packageReservation) =>
        this.store.dispatch(
          PackageReservationActions.fetchSuccess({ packageId, packageReservation }),
        ),
      ),
      catchError((error: HttpErrorResponse) => {
        this.store.dispatch(PackageReservationActions.fetchError({ packageId, error }));
        return of(null);
      }),
    );
  }

  private get$(path: string, query: object = {}): Answer$ {
    return this.http.get<PackageReservation | null>(this.url(path), {
      headers,
      context: withoutLimit(),
      params: this.params(query),
    });
  }

  private params(query: object = {}) {
    return toHttpParams({ ...query, salesChannelKey: this.saleschannelConfig().SALESCHANNEL });
  }

  private url(path: string): string {
    return `${this.saleschannelConfig().BASE_API_URL}/reservation/package/${path}`;
  }

  private readReservation(packageId: Id): PackageReservation | null | undefined {
    return readNow(this.store, PackageReservationSelectors.selectPackageReservation(packageId));
  }
}
