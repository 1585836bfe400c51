/*
 * Checks a chosen date, writes it to the slot on the server and works out what comes next. The
 * checks and requests don't act on the sheet themselves: they return a function, which selectDate
 * runs after the loading overlay is gone and only if the sheet still exists. That function shows a
 * message, closes the sheet or moves SlotFlow on to the seat plan or the categories. The isAtWork
 * flag covers the whole course, so one choice runs at a time.
 */
import { DestroyRef, inject, Injectable, OnDestroy } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { ROLLBAR } from '../../../device/plugins/error-reporter.plugin';
import { BookingService } from '../../../event/booking/booking.service';
import { isPerformanceBookable } from '../../../event/data/performance-rules';
import { CartActions } from '../../../store/actions/cart.actions';
import { EventItem } from '../../../store/model/event';
import { Id, isSameId } from '../../../store/model/key';
import { countPersons } from '../../../store/model/package';
import { Performance } from '../../../store/model/performance';
import { TicketPrice } from '../../../store/model/price';
import { RootState } from '../../../store/state/root.state';
import { PackageReservationProvider } from '../../data/package-reservation.provider';
import { SlotStep } from '../slot';
import { PackagePrices } from './package-prices';
import { findOnOtherDays, needsSameDay } from './same-day';
import { SlotFlow } from './slot-flow';

/** What follows, once the overlay is away. */
type GoOn = () => unknown;

/** Puts a date into the slot, and finds the way on to its seats. */
@Injectable()
export class SlotDateChoice implements OnDestroy {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly flow = inject(SlotFlow);
  private readonly bookingService = inject(BookingService);
  private readonly packagePrices = inject(PackagePrices);
  private readonly reservationProvider = inject(PackageReservationProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly rollbar = inject(ROLLBAR);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * True from the tap until the function that follows has settled, alerts included. The page reads
   * it to hold back its back button.
   */
  isAtWork = false;

  /** An event with several dates has them listed first. */
  async selectEvent(event: EventItem): Promise<void> {
    if (this.flow.datesOf(event).length > 1) this.flow.goForward(SlotStep.DATE, event);
    else await this.selectDate(event);
  }

  /**
   * A second call during the first returns at once. The flag is reset in finally, so a rejected
   * request doesn't lock the sheet; the error still reaches the caller.
   */
  async selectDate(event: EventItem): Promise<void> {
    if (this.isAtWork) return;
    this.isAtWork = true;
    try {
      const goOn = await this.choose(event);
      // The requests may outlast the sheet. Without this check a late answer would open messages
      // or move a flow that has been destroyed.
      if (!this.destroyRef.destroyed) await goOn();
    } finally {
      this.isAtWork = false;
    }
  }

  ngOnDestroy(): void {
    // Takes the overlay away with the sheet instead of leaving it up until the pending requests
    // have settled.
    if (this.isAtWork) void this.loadingProvider.dismiss();
  }

  private async choose(event: EventItem): Promise<GoOn> {
    const evening = event.selectedPerformance;
    // The slots that already have this very evening. Without an evening there are none, and the
    // check for a bookable one below gives the answer.
    const holders = (this.flow.reservation()?.selectedItems ?? []).filter(
      ({ performance }) => evening && isSameId(performance?.selectedPerformance?.id, evening.id),
    );
    if (holders.some((item) => !this.flow.isOwn(item)))
      return this.explain('package.select-performances.alert.alreadyinres.subtitle');
    if (!evening || !isPerformanceBookable(evening))
      return this.explain('package.select-performances.alert.notbookable.subtitle');
    // Only reached for the slot's own evening. With seats there is nothing to do; without them the
    // course goes on as for a new date.
    if (holders.some(({ seatsWithPrices }) => seatsWithPrices?.length))
      return () => this.flow.dismiss();
    // Claimed after the checks, so a refused date leaves its price list in the store as it was.
    this.packagePrices.claim(evening.id);
    void this.loadingProvider.present();
    // The promise of dismiss is waited for within finally, so the caller gets its function once
    // the overlay is away, after failures too.
    return this.update(event, evening).finally(() => this.loadingProvider.dismiss());
  }

  private async update(event: EventItem, evening: Performance): Promise<GoOn> {
    const { packageId, packageItemId } = this.flow.request();
    const performanceId = evening.id;
    // Read ahead of the request: afterwards the store could already hold the reservation from the
    // answer, and the comparison of days needs the slots as they were.
    const before = this.flow.reservation()?.selectedItems ?? [];
    const updated = await firstValueFrom(
      this.reservationProvider.updatePerformanceOnPackageItem$(
        packageId,
        packageItemId,
        performanceId,
      ),
    );
    // Returns before any other slot is touched, so a refused date costs the visitor nothing on
    // other days.
    if (!updated) return this.say('package.select-performances.toast.failed');
    // Each answer of the server empties what has been picked: the seats come after the last one.
    if (needsSameDay(this.flow.package()))
      for (const item of findOnOtherDays(before, event))
        if (!this.flow.isOwn(item)) await this.deselect(item.packageItem.id);
    // Stands after the deselection, so slots on other days are emptied in this case too. The sheet
    // then closes without seats.
    if (this.flow.package()?.useBestSeatReservation) return () => this.flow.dismiss();
    if ((await this.bookingService.findSeatScreen(evening)) === 'seatplan')
      return () => this.flow.goForward(SlotStep.SEATPLAN, event);
    // Any screen other than the seat plan depends on the prices: none gives a message, several
    // lead to the choice of a category, and a single one is taken without asking.
    const prices = await this.packagePrices.fetch(performanceId, packageId);
    if (!prices.length) return this.say('package.select-performances.toast.no-prices');
    if (prices.length > 1) return () => this.flow.goForward(SlotStep.BEST_SEAT, event);
    return () => this.takeOnlyCategory(prices[0], performanceId, countPersons(updated));
  }

  private async deselect(packageItemId: Id): Promise<void> {
    const { packageId } = this.flow.request();
    const answer$ = this.reservationProvider.deselectPackageItem$(packageId, packageItemId);
    // A failure is reported and no more: the loop goes on with the next slot, and the date just
    // written stays.
    if (!(await firstValueFrom(answer$)))
      this.rollbar.info('A slot on another day could not be emptied', { packageItemId });
  }

  private takeOnlyCategory(
    { ticketCategoryId }: TicketPrice,
    performanceId: Id,
    numberOfPersons: number,
  ): Promise<void> {
    const { packageId, packageItemId } = this.flow.request();
    // One seat for each person, numbered as text from zero: two persons give '0' and '1', both in
    // the same category.
    for (let number = 0; number < numberOfPersons; number++) {
      const sequentialSeatId = String(number);
      this.store.dispatch(
        CartActions.addFromBestseat({
          sequentialSeatId,
          ticketCategoryId,
          performanceId,
          packageId,
          packageItemId,
        }),
      );
    }
    // Goes through the same count as seats picked by hand, so the sheet closes only if the store
    // then holds one seat for each person.
    return this.flow.confirmSeats();
  }

  private explain(subHeader: string): GoOn {
    return () => this.overlays.ask({ subHeader, buttons: ['OK'] });
  }

  private say(message: string): GoOn {
    return () => this.overlays.tell({ message, duration: 3000 });
  }
}
