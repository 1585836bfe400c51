import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { EventService } from '../../event/data/event.service';
import { CreditsActions } from '../../store/actions/credits.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** Asks for everything that the cart shows. Who came from the seat plan has most of it. */
@Injectable()
export class CartLoader {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly eventService = inject(EventService);

  load(eventId: number, performanceId: string): void {
    this.loadReservation(performanceId);
    this.store.dispatch(CreditsActions.fetch());
    this.store.dispatch(PermissionsActions.fetch());
    if (!readNow(this.store, PricesSelectors.isLoaded(performanceId)))
      this.store.dispatch(PricesActions.fetch({ performanceId }));
    if (!readNow(this.store, PerformanceSelectors.isLoaded(eventId, performanceId))) {
      const queryData = this.eventService.getPerformanceQueryData({ eventId, performanceId });
      this.store.dispatch(EventsActions.fetch({ queryData }));
    }
  }

  /** The seats that the server holds. Those of a quota are found under its id only. */
  loadReservation(performanceId: string): void {
    const select = PerformanceReservationSelectors.selectSelectedQuotaId(performanceId);
    const quotaId = readNow(this.store, select);
    this.store.dispatch(PerformanceReservationActions.fetch({ performanceId, quotaId }));
  }
}
