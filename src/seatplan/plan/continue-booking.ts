import { DestroyRef, inject, Injectable, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { asapScheduler, debounceTime, first, finalize } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { ReservationHooks } from '../../reservation/hooks/reservation-hooks';
import { AlertActions } from '../../store/actions/alert.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** From the chosen seats on to their reservation. Each page has its own: who leaves, stops it. */
@Injectable()
export class ContinueBooking implements OnDestroy {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly reservationHooks = inject(ReservationHooks);
  private readonly destroyRef = inject(DestroyRef);
  private isWaiting = false;

  ngOnDestroy(): void {
    void this.loadingProvider.dismiss();
  }

  /** `emptyCart` begins the keys of the texts for a visitor without seats. */
  run(performanceId: Id, eventItem: EventItem, emptyCart: string): void {
    // The overlay of a second tap would lie over the sheet that the first one has opened.
    if (this.isWaiting || this.reservationHooks.isRunning) return;
    this.isWaiting = true;
    void this.loadingProvider.present();
    this.store
      .select(PerformanceReservationSelectors.isFetching)
      .pipe(
        // A price may lead to another request at once: its answer is the one that counts.
        debounceTime(0, asapScheduler),
        first((isFetching) => !isFetching),
        takeUntilDestroyed(this.destroyRef),
        finalize(() => (this.isWaiting = false)),
      )
      .subscribe(() => {
        const select = PerformanceReservationSelectors.selectSeatReservations(performanceId);
        const seats = readNow(this.store, select);
        if (seats && !seats.isEmpty()) {
          this.store.dispatch(
            PerformanceReservationActions.continueWithReservationHooks({
              performanceId,
              eventItem,
            }),
          );
          return;
        }
        void this.loadingProvider.dismiss();
        if (seats) this.explainEmptyCart(emptyCart);
      });
  }

  private explainEmptyCart(texts: string): void {
    const [header, message] = [`${texts}.title`, `${texts}.message`];
    this.store.dispatch(AlertActions.create({ options: { header, message, buttons: ['OK'] } }));
  }
}
