/*
 * Answers cart actions with the actions that change the reservation, a package or the sectors of
 * the plan. Where the selection has a seatGapConfiguration, seats are placed as a block by
 * GapMode; otherwise they are added and removed one by one. For a block, remove$ leads to
 * updateNumberOfTickets$, which sends the seed seat to addSeatplan$, where the block is chosen.
 * Nothing is remembered here between actions: the selection, prices and preferences are read from
 * the store when they are needed.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { filter, map, mergeMap, tap } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { CartProvider } from '../../reservation/data/cart.provider';
import { CartActions } from '../../store/actions/cart.actions';
import { PackageReservationActions } from '../../store/actions/package-reservation.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { Id, isSameId } from '../../store/model/key';
import { SeatReservation } from '../../store/model/reservation';
import { CartSelectors } from '../../store/selectors/cart.selectors';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { GapMode } from '../gap/gap-mode';
import { SeatplanProvider } from './seatplan.provider';

/** Turns what the visitor taps into changes of the reservation. */
@Injectable()
export class CartEffects {
  /**
   * Must stand above the effects, because createEffect calls its function at once, while the
   * fields are being set up in their order.
   */
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly cartProvider = inject(CartProvider);
  private readonly seatplanProvider = inject(SeatplanProvider);
  private readonly gapMode = inject(GapMode);
  private readonly errorProvider = inject(ErrorProvider);

  /** So that the first tap finds it there. */
  readonly prepareGapMode$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PerformanceReservationActions.fetchSuccess),
        filter(
          ({ performanceReservation }) => !!performanceReservation.selected?.seatGapConfiguration,
        ),
        tap(() => void this.gapMode.loadSeatplanAlgorithms().catch(() => undefined)),
      ),
    { dispatch: false },
  );

  /**
   * The returned actions go out one after the other, and an empty list sends nothing.
   */
  readonly addSeatplan$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CartActions.addFromSeatplan),
      mergeMap((tap): Action[] => {
        // Here tap is the action and hides the rxjs operator of that name. What remains in item
        // holds the package ids that addItem looks for.
        const { performanceId, seatId, reset, specialSeatType, leavingSeatId, ...item } = tap;
        const selected = this.selectionOf(performanceId);
        // Block placement takes only the seat and the one that leaves; reset, the special seat
        // type and the package ids play no part in it.
        if (selected?.seatGapConfiguration)
          return this.gapMode.chooseBlock(performanceId, seatId, selected, leavingSeatId);
        // A seat the provider doesn't know is ignored without a message.
        const seat = this.seatplanProvider.getSeatById(seatId);
        if (!seat) return [];
        const seatReservation = this.cartProvider.addSeatInformation(
          performanceId,
          this.cartProvider.extractDataFromSeat(seat),
          specialSeatType,
        );
        return [
          SeatplanActions.addReservationToSector({ seatId, sectorId: seat.sectorId ?? '' }),
          addItem(performanceId, seatReservation, item, reset),
        ];
      }),
    ),
  );

  /**
   * Here the seat's details don't come from the plan: the item is put together from the ticket
   * category and the default price group.
   */
  readonly addBestseat$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CartActions.addFromBestseat),
      map(({ performanceId, sequentialSeatId, ticketCategoryId, ...item }) => {
        const select = PricesSelectors.selectDefaultPriceGroup(performanceId);
        const group = readNow(this.store, select);
        // Without a matching price the item is still added, only with no category name.
        const price = group?.ticketPrices.find((one) =>
          isSameId(one.ticketCategoryId, ticketCategoryId),
        );
        // The sequential id becomes the externalId, by which update$ looks for a seat in the
        // selection.
        const seatReservation = this.cartProvider.addSeatInformation(performanceId, {
          externalId: sequentialSeatId,
          ticketCategoryId: Number(ticketCategoryId),
          ticketCategoryName: price?.ticketCategory,
          priceRuleGroupId: group?.id,
        });
        return addItem(performanceId, seatReservation, item);
      }),
    ),
  );

  /**
   * Besides the reservation, the seat's sector has to be told, or it would still count the seat as
   * reserved.
   */
  readonly remove$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CartActions.remove),
      mergeMap(
        ({ performanceId, seatId, reserve, isBookable, packageId, packageItemId }): Action[] => {
          // One person fewer: the block is found anew.
          if (performanceId && this.selectionOf(performanceId)?.seatGapConfiguration)
            return [
              CartActions.updateNumberOfTickets({
                performanceId,
                increment: false,
                leavingSeatId: seatId,
              }),
            ];
          // Needed for the sector alone. A seat that isn't found on the plan is still removed from
          // the reservation.
          const seat = this.seatplanProvider.getSeatById(seatId);
          // Both package ids are needed to remove from a package; with only one of them the
          // removal goes to the performance's own reservation.
          return [
            packageId && packageItemId
              ? PackageReservationActions.removeItem({ packageId, packageItemId, seatId })
              : PerformanceReservationActions.removeItem({
                  performanceId,
                  seatId,
                  reserve,
                  isBookable,
                }),
            ...(seat
              ? [
                  SeatplanActions.removeReservationFromSector({
                    seatId,
                    sectorId: seat.sectorId ?? '',
                  }),
                ]
              : []),
          ];
        },
      ),
    ),
  );

  /**
   * Changes the discounts of a seat that is already selected; it never adds one.
   */
  readonly update$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CartActions.update),
      mergeMap(({ performanceId, seatId, discounts, reserve, isBookable }): Action[] => {
        const selected = this.selectionOf(performanceId);
        // There is nothing to update without a selection, so the reservation is loaded again. The
        // alert isn't awaited, and the fetch goes out while it is still open.
        if (!selected) {
          void this.errorProvider.presentErrorAlert('error-alert.try-again');
          return [PerformanceReservationActions.fetch({ performanceId })];
        }
        const seat = selected.seatReservations.find(({ externalId }) =>
          isSameId(externalId, seatId),
        );
        // The seat may have left the selection meanwhile, and then nothing is sent.
        if (!seat) return [];
        const seatReservation = this.applyDiscounts(
          seat,
          discounts,
          performanceId,
          selected.quotaId,
        );
        return [
          PerformanceReservationActions.updateItem({
            performanceId,
            seatReservation,
            reserve,
            isBookable,
          }),
        ];
      }),
    ),
  );

  /**
   * Effects see an action after the reducers have handled it, so the preferences read here already
   * contain whatever it changed in the store.
   */
  readonly updateNumberOfTickets$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CartActions.updateNumberOfTickets),
      mergeMap((action): Action[] => {
        const { performanceId } = action;
        const select = CartSelectors.selectCartPreferences(performanceId);
        const { seedSeatId } = readNow(this.store, select);
        // Without a seed seat there is no place to start a block from, and a number that was set
        // directly doesn't move the seats either.
        if (!seedSeatId || ('set' in action && action.set)) return [];
        // Only the variant with increment can name a leaving seat; remove$ sets it to the seat
        // that was taken out.
        const leavingSeatId = 'increment' in action ? action.leavingSeatId : undefined;
        // Acts as if the seed seat had been tapped again, which brings addSeatplan$ to choose the
        // block anew.
        return [CartActions.addFromSeatplan({ performanceId, seatId: seedSeatId, leavingSeatId })];
      }),
    ),
  );

  /**
   * The price group comes first, so that the promotion is added to a seat that already has its new
   * price group. With group 2 and promotion null, the seat gets group 2 and loses its promotion.
   * Without a group it keeps the one it had.
   */
  private applyDiscounts(
    seat: SeatReservation,
    { priceRuleGroupId, promotionId }: { priceRuleGroupId?: Id | null; promotionId?: Id | null },
    performanceId: Id,
    quotaId?: Id,
  ): SeatReservation {
    const discounted = priceRuleGroupId
      ? this.cartProvider.addSeatInformation(
          performanceId,
          { ...seat, priceRuleGroupId: Number(priceRuleGroupId) },
          seat.specialSeatType,
        )
      : seat;
    // The promotion's id and label are overwritten with undefined on purpose: the copied seat
    // would otherwise keep its old ones.
    return promotionId
      ? this.cartProvider.addPromotionInfo({ ...discounted, promotionId }, performanceId, quotaId)
      : { ...discounted, promotionId: undefined, promotionLabel: undefined };
  }

  /**
   * Reads the selection as it is at this moment. It may be missing, so callers have to allow for
   * undefined.
   */
  private selectionOf(performanceId: Id) {
    return readNow(this.store, PerformanceReservationSelectors.selectSelected(performanceId));
  }
}

/**
 * A package item needs both ids; with one missing, the seat goes to the performance's reservation.
 * That action takes a list, hence the array around the single seat, and only there does reset have
 * an effect.
 */
const addItem = (
  performanceId: Id,
  seatReservation: SeatReservation,
  { packageId, packageItemId }: { packageId?: Id; packageItemId?: Id },
  reset?: boolean,
): Action =>
  packageId && packageItemId
    ? PackageReservationActions.addItem({ packageId, packageItemId, seatReservation })
    : PerformanceReservationActions.addItem({
        performanceId,
        seatReservations: [seatReservation],
        reset,
      });
