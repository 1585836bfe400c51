import { DestroyRef, inject, Injectable, OnDestroy } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { first } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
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
  private readonly destroyRef = inject(DestroyRef);

  ngOnDestroy(): void {
    void this.loadingProvider.dismiss();
  }

  /** `emptyCart` begins the keys of the texts for a visitor without seats. */
  run(performanceId: Id, eventItem: EventItem, emptyCart: string): void {
    void this.loadingProvider.present();
    this.store
      .select(PerformanceReservationSelectors.isFetching)
      .pipe(
        first((isFetching) => !isFetching),
        takeUntilDestroyed(this.destroyRef),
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
