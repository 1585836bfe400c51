import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, first } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { EventService } from '../../../event/data/event.service';
import { TicketCategoryItemComponent } from '../../../reservation/ticket-category-item/ticket-category-item.component';
import { CartActions } from '../../../store/actions/cart.actions';
import { EventsActions } from '../../../store/actions/events.actions';
import { PricesActions } from '../../../store/actions/prices.actions';
import { translateNumber } from '../../../store/format/text';
import { Id, isSameId } from '../../../store/model/key';
import { PackageReservation } from '../../../store/model/package';
import { PackageReservationSelectors } from '../../../store/selectors/package-reservation.selectors';
import { PricesSelectors } from '../../../store/selectors/prices.selectors';
import { follow, readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { TitleComponent } from '../../../ui/title/title.component';
import { PackageReservationProvider } from '../../data/package-reservation.provider';

/** Tickets of a slot by category: the server finds the seats. */
@Component({
  selector: 'nv-best-seat-package',
  templateUrl: './best-seat-package.component.html',
  styleUrl: './best-seat-package.component.scss',
  imports: [FailedNoteComponent, TicketCategoryItemComponent, TitleComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BestSeatPackageComponent implements OnInit {
  readonly packageId = input.required<Id>();
  readonly packageItemId = input.required<Id>();
  readonly packageReservation = input<PackageReservation | null>();
  readonly performanceId = input.required<Id>();
  readonly eventId = input.required<Id>();
  /** One for each person of the package. */
  readonly maxTicketsInCart = input.required<number>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly reservationProvider = inject(PackageReservationProvider);
  private readonly eventService = inject(EventService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  private sequentialSeatId = 0;

  protected readonly isLoaded = follow(this.store, () =>
    PricesSelectors.isLoaded(this.performanceId()),
  );
  protected readonly isFetching = follow(this.store, () =>
    PricesSelectors.isFetching(this.performanceId()),
  );
  private readonly priceGroup = follow(this.store, () =>
    PricesSelectors.selectDefaultPriceGroup(this.performanceId()),
  );
  protected readonly ticketPrices = computed(() => this.priceGroup()?.ticketPrices ?? []);
  protected readonly placeholders = [1, 2, 3, 4, 5];

  ngOnInit(): void {
    if (this.isLoaded()) this.restoreSeats();
    else this.loadPrices();
    this.trackPrices();
  }

  protected loadPrices(): void {
    const [performanceId, packageId] = [this.performanceId(), this.packageId()];
    this.actions$
      .pipe(
        ofType(PricesActions.fetchSuccess, PricesActions.fetchError),
        first((answer) => isSameId(answer.performanceId, performanceId)),
        takeUntilDestroyed(this.destroyRef),
      )
      // A ticket can't be had without its price.
      .subscribe(() => this.isLoaded() && this.restoreSeats());
    this.store.dispatch(PricesActions.fetch({ performanceId, packageId }));
  }

  protected addToCart(ticketCategoryId: Id): void {
    const { selectSeatReservations } = PackageReservationSelectors;
    const select = selectSeatReservations(this.packageId(), this.packageItemId());
    const number = this.maxTicketsInCart();
    if (readNow(this.store, select).size < number) return this.addTicket(ticketCategoryId);
    const key = 'seatplan.toast.toomanytickets.message';
    const message = translateNumber(key, number, this.translate);
    void this.overlays.tell({ message, duration: 2000 });
  }

  /** What the slot holds comes back under new numbers, so that it can be changed. */
  private restoreSeats(): void {
    this.reservationProvider.resetSeatReservations(this.packageId(), this.packageItemId());
    const held = this.packageReservation()?.selectedItems?.find(({ packageItem }) =>
      isSameId(packageItem.id, this.packageItemId()),
    );
    for (const { seat } of held?.seatsWithPrices ?? [])
      if (seat.ticketCategoryId !== undefined) this.addTicket(seat.ticketCategoryId);
  }

  private addTicket(ticketCategoryId: Id): void {
    this.store.dispatch(
      CartActions.addFromBestseat({
        sequentialSeatId: String(this.sequentialSeatId++),
        ticketCategoryId,
        performanceId: this.performanceId(),
        packageId: this.packageId(),
        packageItemId: this.packageItemId(),
      }),
    );
  }

  private trackPrices(): void {
    const [eventId, performanceId] = [this.eventId(), this.performanceId()];
    this.actions$
      .pipe(
        ofType(EventsActions.fetchSuccess),
        filter(({ eventItem }) => isSameId(eventItem.id, eventId)),
        first(({ eventItem }) => !!eventItem.relevantPerformances),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ eventItem }) =>
        this.store.dispatch(PricesActions.show({ eventItem, performanceId })),
      );
    const queryData = this.eventService.getPerformanceQueryData({ eventId, performanceId });
    this.store.dispatch(EventsActions.fetch({ queryData }));
  }
}
