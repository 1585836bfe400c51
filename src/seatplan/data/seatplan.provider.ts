/*
 * Fetches seat plans from the server, whole or sector by sector, and gives direct access to the
 * seats and sectors in the store. Requests share one private method that adds the base address and
 * the sales channel, while the callers set their own time limits. Most answers are simply
 * returned; loading a sector also writes its progress to the store, where later calls read it to
 * avoid a second request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Map, OrderedMap } from 'immutable';
import { firstValueFrom, forkJoin, map, Observable, of, switchMap, timeout } from 'rxjs';
import { withoutLimit } from '../../core/server/answer-timeout';
import { toHttpParams } from '../../core/server/query-params';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatplanType } from '../../store/model/event.enums';
import { Id, isSameId, toKey } from '../../store/model/key';
import { toServerQuotaId } from '../../store/model/quota';
import { Seat, Seatplan, SeatplanQuery } from '../../store/model/seatplan';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { readNow } from '../../store/state/access';
import { SectorState } from '../../store/state/booking.state';
import { RootState } from '../../store/state/root.state';

/**
 * In milliseconds, so a whole plan may take 60 seconds. The limits are set here because the
 * requests are sent with withoutLimit().
 */
const PLAN_TIMEOUT = 60_000;
/**
 * One sector gets 20 seconds.
 */
const SECTOR_TIMEOUT = 20_000;

/** One sector of a plan that is too large to come at once. */
export interface SectorQuery {
  performanceId: Id;
  sectorId: Id;
  packageId?: Id;
  packageItemId?: Id;
}

@Injectable({ providedIn: 'root' })
export class SeatplanProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /**
   * Falsy options are passed as undefined instead of false or a blank value. After the time limit
   * the stream fails with a timeout error, which callers meet like a failed request.
   */
  getSeatplanRequest$(
    { performanceId, packageId, quotaId }: SeatplanQuery,
    enforceRefresh = false,
  ): Observable<Seatplan> {
    return this.get$<Seatplan>(`/${encodeURIComponent(String(performanceId))}`, {
      packageId: packageId || undefined,
      enforceRefresh: enforceRefresh || undefined,
      quotaId: toServerQuotaId(quotaId),
    }).pipe(timeout(PLAN_TIMEOUT));
  }

  /** Lets the server prepare the plan, so that it comes faster later. */
  preloadSeatplan$(performanceId: Id, seatplanType: SeatplanType): Observable<unknown> {
    return this.get$(`/async/${encodeURIComponent(performanceId)}`, { seatplanType });
  }

  /** The seats as they are now. A large hall sends them by sector: then only the named ones. */
  refreshSeats$(query: SeatplanQuery, sectorIds: Id[]): Observable<Seatplan> {
    return this.getSeatplanRequest$(query, true).pipe(
      switchMap((plan) => {
        const isLayered = plan.seatPlanType === SeatplanType.COMPLEX;
        // Also guards against an empty list of sectors: forkJoin of nothing completes without a
        // value, and the caller would wait for seats in vain.
        if (!isLayered || plan.seats?.length || !sectorIds.length) return of(plan);
        const sectors = sectorIds.map((sectorId) => this.getSector$({ ...query, sectorId }));
        // The refresh is complete or fails: one sector that can't be fetched fails the whole.
        // Sectors with 3 and 2 seats give one list of 5, in the order of the ids.
        return forkJoin(sectors).pipe(
          map((received) => ({ ...plan, seats: received.flatMap(({ seats = [] }) => seats) })),
        );
      }),
    );
  }

  /** Whether the sector came; nothing when it is there or on its way. One that failed is tried again. */
  loadSector(query: SectorQuery): Promise<boolean> | undefined {
    const { sectorId, performanceId } = query;
    const sector = this.getSector(sectorId);
    // A failed sector has both flags false, so it passes and is requested again.
    if (sector?.fetching || sector?.loaded) return undefined;
    // Marked before the request starts, so that a second call in the meantime stops at the check
    // above.
    this.store.dispatch(SeatplanActions.fetchSector({ sectorId }));
    return firstValueFrom(this.getSector$(query)).then(
      ({ seats = [] }) => {
        if (!this.isShown(performanceId)) return false;
        // The seats are stored before the sector is shown, so that it doesn't become visible
        // without them.
        this.store.dispatch(SeatplanActions.fetchSectorSuccess({ sectorId, seats }));
        this.store.dispatch(SeatplanActions.showSector(query));
        return true;
      },
      () => {
        // Failure and timeout end in false, not in a rejected promise. The mark is set just for
        // the hall in view, since the same sector number may exist in the next one.
        if (this.isShown(performanceId))
          this.store.dispatch(SeatplanActions.fetchSectorError({ sectorId }));
        return false;
      },
    );
  }

  getSeats(): Map<string, Seat> {
    return readNow(this.store, SeatplanSelectors.selectSeats);
  }

  /**
   * The map has string keys, so a numeric id must go through toKey to be found.
   */
  getSeatById(seatId: Id): Seat | undefined {
    return this.getSeats().get(toKey(seatId));
  }

  getSectors(): OrderedMap<string, SectorState> {
    return readNow(this.store, SeatplanSelectors.selectSectors);
  }

  getSector(sectorId: Id): SectorState | undefined {
    return this.getSectors().get(toKey(sectorId));
  }

  /** The visitor may be in another hall by now, and its sectors have the same numbers. */
  private isShown(performanceId: Id): boolean {
    const shown = readNow(this.store, SeatplanSelectors.selectPerformanceId);
    return isSameId(shown, performanceId);
  }

  /** Those of a fresh answer that are new or have another status than before. */
  getChangedSeats(seats: readonly Seat[]): Seat[] {
    // A seat that is not known has no status and so counts as changed. If A-0 and A-1 were free
    // and the answer has A-0 occupied, A-1 free and a new B-0 free, the result is A-0 and B-0.
    const known = this.getSeats();
    return seats.filter(({ id, status }) => known.get(toKey(id))?.status !== status);
  }

  /**
   * Asks the same path as the whole plan and narrows it by section. The fields are optional
   * because refreshSeats$ passes on a plan query.
   */
  private getSector$({ performanceId, sectorId, packageId }: Partial<SectorQuery>) {
    return this.get$<Seatplan>(`/${encodeURIComponent(String(performanceId))}`, {
      section: sectorId,
      seatplanType: SeatplanType.COMPLEX,
      packageId: packageId || undefined,
    }).pipe(timeout(SECTOR_TIMEOUT));
  }

  private get$<Answer>(path: string, params: object): Observable<Answer> {
    // The configuration is read at each request, so a change of it applies to the next one. The
    // sales channel stands last in the parameters and wins over one of the same name.
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Answer>(`${BASE_API_URL}/seatplan/new${path}`, {
      context: withoutLimit(),
      params: toHttpParams({ ...params, salesChannelKey: SALESCHANNEL }),
    });
  }
}
