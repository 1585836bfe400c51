/*
 * Carries a tapped event or date through to the next step of the slot. The choice is checked
 * against the reservation, sent to the server, and followed by emptying slots on other days if the
 * package needs one day. What comes next depends on the package, the seat plan and the number of
 * prices. The checks and requests don't act on that themselves: they return a function, which
 * selectDate calls after the loading overlay has gone, and not at all once this service is
 * destroyed.
 */
import { DestroyRef, inject, Injectable, OnDestroy } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, first, firstValueFrom, of, timeout } from 'rxjs';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { ROLLBAR } from '../../../device/plugins/error-reporter.plugin';
import { SCREEN_READER_PLUGIN } from '../../../device/plugins/screen-reader.plugin';
import { isPerformanceBookable } from '../../../event/data/performance-rules';
import { CartActions } from '../../../store/actions/cart.actions';
import { PricesActions } from '../../../store/actions/prices.actions';
import { EventItem } from '../../../store/model/event';
import { Id, toKey } from '../../../store/model/key';
import { countPersons } from '../../../store/model/package';
import { TicketPrice } from '../../../store/model/price';
import { PricesSelectors } from '../../../store/selectors/prices.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { PackageReservationProvider } from '../../data/package-reservation.provider';
import { SlotStep } from '../slot';
import { findOnOtherDays, needsSameDay } from './same-day';
import { SlotFlow } from './slot-flow';

/** What follows, once the overlay is away. */
type GoOn = () => unknown;

/** Puts a date into the slot, and finds the way on to its seats. */
@Injectable()
export class DateChoice implements OnDestroy {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly flow = inject(SlotFlow);
  private readonly reservationProvider = inject(PackageReservationProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly screenReader = inject(SCREEN_READER_PLUGIN);
  private readonly rollbar = inject(ROLLBAR);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Remembered so that ngOnDestroy can clear the prices of the last evening tried.
   */
  private selectedPerformanceId?: Id;
  /**
   * True from the tap until the follow-up has ended. It blocks a second choice and tells
   * ngOnDestroy that the overlay may be up.
   */
  isAtWork = false;

  /** An event with several dates has them listed first. */
  async selectEvent(event: EventItem): Promise<void> {
    const dates = this.flow.events().filter(({ id }) => toKey(id) === toKey(event.id));
    if (dates.length > 1) this.flow.goForward(SlotStep.DATE, event);
    else await this.selectDate(event);
  }

  async selectDate(event: EventItem): Promise<void> {
    if (this.isAtWork) return;
    this.isAtWork = true;
    try {
      const goOn = await this.choose(event);
      // The sheet may have closed while the server was answering; going on would then navigate or
      // alert out of place.
      if (!this.destroyRef.destroyed) await goOn();
    } finally {
      this.isAtWork = false;
    }
  }

  ngOnDestroy(): void {
    if (this.isAtWork) void this.loadingProvider.dismiss();
    const performanceId = this.selectedPerformanceId;
    if (performanceId) this.store.dispatch(PricesActions.clear({ performanceId }));
  }

  private async choose(event: EventItem): Promise<GoOn> {
    const evening = event.selectedPerformance;
    // Slots that already hold this very evening; none if the event has no performance.
    const holders = (this.flow.reservation()?.selectedItems ?? []).filter(
      ({ performance }) =>
        evening && toKey(performance?.selectedPerformance?.id ?? '') === toKey(evening.id),
    );
    // Comes before the bookable check, so an evening held by another slot is explained as such
    // even when it can't be booked.
    if (holders.some((item) => !this.flow.isOwn(item)))
      return this.explain('package.select-performances.alert.alreadyinres.subtitle');
    if (!evening || !isPerformanceBookable(evening))
      return this.explain('package.select-performances.alert.notbookable.subtitle');
    this.selectedPerformanceId = evening.id;
    // The remaining holders are this slot's own. With seats already priced there is nothing to
    // send, so the sheet just closes.
    if (holders.some(({ seatsWithPrices }) => seatsWithPrices?.length))
      return () => this.flow.dismiss();
    void this.loadingProvider.present();
    // The finally waits for the dismissal, on failure too, before the follow-up is handed back.
    return this.update(event, evening.id).finally(() => this.loadingProvider.dismiss());
  }

  private async update(event: EventItem, performanceId: string): Promise<GoOn> {
    const { packageId, packageItemId } = this.flow.request();
    // Read before the update, whose answer may change the reservation.
    const before = this.flow.reservation()?.selectedItems ?? [];
    const updated = await firstValueFrom(
      this.reservationProvider.updatePerformanceOnPackageItem$(
        packageId,
        packageItemId,
        performanceId,
      ),
    );
    if (!updated) return this.say('package.select-performances.toast.failed');
    // Each answer of the server empties what has been picked: the seats come after the last one.
    if (needsSameDay(this.flow.package()))
      for (const item of findOnOtherDays(before, event))
        if (!this.flow.isOwn(item)) await this.deselect(item.packageItem.id);
    if (this.flow.package()?.useBestSeatReservation) return () => this.flow.dismiss();
    // The screen reader is asked only if there is a plan to show; with one running, the way leads
    // through the prices instead.
    if (event.selectedPerformance?.seatPlanActive && !(await this.isReadAloud()))
      return () => this.flow.goForward(SlotStep.SEATPLAN, event);
    const prices = await this.fetchPrices(performanceId);
    // No price ends in a message, two or more open the choice of a category, and exactly one is
    // taken without asking.
    if (!prices.length) return this.say('package.select-performances.toast.no-prices');
    if (prices.length > 1) return () => this.flow.goForward(SlotStep.BEST_SEAT, event);
    return () => this.takeOnlyCategory(prices[0], performanceId, countPersons(updated));
  }

  /**
   * A refusal is logged and not thrown, so the remaining slots still get their turn.
   */
  private async deselect(packageItemId: Id): Promise<void> {
    const { packageId } = this.flow.request();
    const answer$ = this.reservationProvider.deselectPackageItem$(packageId, packageItemId);
    if (!(await firstValueFrom(answer$)))
      this.rollbar.info('A slot on another day could not be emptied', { packageItemId });
  }

  /** Who hears the screen can't use a plan. */
  private async isReadAloud(): Promise<boolean> {
    // If the question fails, the plan is shown.
    return this.screenReader.isEnabled().catch((error: unknown) => {
      this.rollbar.info('The screen reader could not be asked for', error);
      return false;
    });
  }

  private async fetchPrices(performanceId: Id): Promise<readonly TicketPrice[]> {
    const { packageId } = this.flow.request();
    // Listening starts before the dispatch, so that an answer that comes at once isn't missed.
    // Answers for other performances are ignored, and a timeout ends the wait without an error.
    const isOver = firstValueFrom(
      this.actions$.pipe(
        ofType(PricesActions.fetchSuccess, PricesActions.fetchError),
        first((answer) => toKey(answer.performanceId) === toKey(performanceId)),
        timeout(ANSWER_TIMEOUT),
        catchError(() => of(undefined)),
      ),
    );
    this.store.dispatch(PricesActions.fetch({ performanceId, packageId }));
    await isOver;
    const select = PricesSelectors.selectDefaultPriceGroup(performanceId);
    // After an error or a timeout this yields whatever the store holds, or an empty list.
    return readNow(this.store, select)?.ticketPrices ?? [];
  }

  private takeOnlyCategory(
    { ticketCategoryId }: TicketPrice,
    performanceId: Id,
    numberOfPersons: number,
  ): Promise<void> {
    const { packageId, packageItemId } = this.flow.request();
    // Three persons give the seat ids "0", "1" and "2", all in the same category; they are added
    // before the one confirmation.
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
    return this.flow.confirmSeats();
  }

  private explain(subHeader: string): GoOn {
    return () => this.overlays.ask({ subHeader, buttons: ['OK'] });
  }

  private say(message: string): GoOn {
    return () => this.overlays.tell({ message, duration: 3000 });
  }
}
