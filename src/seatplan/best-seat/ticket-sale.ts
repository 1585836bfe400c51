import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, delay, filter, map, Observable, of, switchMap, tap } from 'rxjs';
import { ReadyRegion } from '../../core/pages/ready-region';
import { EventService } from '../../event/data/event.service';
import { CartActions } from '../../store/actions/cart.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { maxTicketsInCart } from '../../store/model/constants';
import { Id, isSameId } from '../../store/model/key';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { isSeatTaken } from '../data/is-seat-taken';
import { BestSeatStore } from './best-seat.store';

/** Fetches what a performance costs and what the visitor holds of it, and adds tickets to that. */
@Injectable()
export class TicketSale {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly page = inject(BestSeatStore);
  private readonly eventService = inject(EventService);
  private readonly readyRegion = inject(ReadyRegion);
  private readonly destroyRef = inject(DestroyRef);
  private readonly selectQuotaId = QuotaSelectors.selectSelectedQuotaId(this.page.performanceId);
  private nextNumber = 0;

  constructor() {
    // The tickets have had places, which are somebody else's by now, or paid. Only the platform knows
    // what is left of them; to ask for other places is up to the visitor.
    inject(Actions)
      .pipe(
        ofType(PerformanceReservationActions.handleError),
        filter(({ error }) => isSeatTaken(error)),
        filter(({ performanceReservation }) =>
          isSameId(performanceReservation?.selected?.performanceId, this.page.performanceId),
        ),
        // Its failure ends first.
        delay(0),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.load(readNow(this.store, this.selectQuotaId)));
  }

  /** Waits for a session and a region. */
  findPerformance$(): Observable<boolean> {
    return this.readyRegion.first$.pipe(
      switchMap(() => (this.page.performance() ? of(true) : this.fetchPerformance$())),
    );
  }

  /** Now, and again in each quota that the visitor chooses. */
  open(): void {
    this.store
      .select(this.selectQuotaId)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((quotaId) => this.initialize(quotaId));
  }

  /** For a visitor who went to become a member for a quota, and came back without. */
  askAgain(): void {
    const { hasFailed, fetching, selected } = this.page;
    if (hasFailed() !== undefined && !fetching() && !selected())
      this.initialize(readNow(this.store, this.selectQuotaId));
  }

  /** False when there are as many as one may have. */
  addTicket(ticketCategoryId: Id): boolean {
    const { performanceId, selected } = this.page;
    const tickets = [...(selected()?.seatReservations ?? [])];
    if (tickets.length >= maxTicketsInCart) return false;
    // Held tickets come back with the numbers of an earlier visit.
    const numbers = tickets.map(({ externalId }) => Number(externalId)).filter(Number.isInteger);
    const number = Math.max(this.nextNumber, ...numbers.map((taken) => taken + 1));
    this.nextNumber = number + 1;
    const ticket = { performanceId, sequentialSeatId: String(number), ticketCategoryId };
    this.store.dispatch(CartActions.addFromBestseat(ticket));
    return true;
  }

  private initialize(quotaId?: Id): void {
    const { eventId, performanceId } = this.page;
    const eventItem = this.page.eventItem()!;
    const { maxTicketsPerOrder } = eventItem.additionalEventInfo?.partnerInformation ?? {};
    this.store.dispatch(PricesActions.show({ eventItem, performanceId }));
    this.store.dispatch(
      CartActions.setMaxTicketInCart({
        performanceId,
        maxTicketsInCart: maxTicketsPerOrder ?? maxTicketsInCart,
      }),
    );
    if (quotaId === undefined && this.page.performance()?.quotas?.length) {
      this.store.dispatch(QuotaActions.fetch({ eventId, performanceId }));
    } else {
      this.load(quotaId);
    }
  }

  private load(quotaId?: Id): void {
    const { performanceId } = this.page;
    this.store.dispatch(PricesActions.fetch({ performanceId, quotaId }));
    this.store.dispatch(
      PerformanceReservationActions.fetch({ performanceId, bestSeat: true, quotaId }),
    );
  }

  private fetchPerformance$(): Observable<boolean> {
    const { eventId, performanceId } = this.page;
    const query = this.eventService.getPerformanceQueryData({ eventId, performanceId });
    return this.eventService.fetchPerformance$(query).pipe(
      tap((eventItem) =>
        this.store.dispatch(EventsActions.fetchSuccess({ eventItem, performanceId })),
      ),
      map(() => !!this.page.performance()),
      catchError(() => of(false)),
    );
  }
}
