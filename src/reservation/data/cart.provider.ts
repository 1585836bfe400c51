/*
 * Builds ticket data from the seats of a plan and adds prices, valid discounts and promotion
 * labels. A seat is first reduced to its reservation fields and then priced by its price group;
 * moving a person to another seat runs the same pricing and puts their data on top. Prices are
 * read from the store at the time of the call, so a finished ticket doesn't follow later changes.
 * No method changes its arguments.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id, isSameId } from '../../store/model/key';
import { AppTicketPrice } from '../../store/model/price';
import { SeatReservation } from '../../store/model/reservation';
import { SpecialSeatType } from '../../store/model/seat.enums';
import { Seat } from '../../store/model/seatplan';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { PromotionProvider } from '../promotions/promotion.provider';

/** Makes tickets of seats: what they are called, what they cost, which discounts they may have. */
@Injectable({ providedIn: 'root' })
export class CartProvider {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly promotionProvider = inject(PromotionProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  extractDataFromSeat(seat: Seat): SeatReservation {
    const { sectorId, sectorName, row, comment, ticketCategoryId, rowTicketLabelType } = seat;
    // An empty comment, section name or row is left out as a key instead of being set to
    // undefined, and a row of '-' counts as no row.
    return {
      externalId: String(seat.id),
      sectorId,
      number: seat.seatNumber,
      ticketCategoryId,
      ticketCategoryName: seat.ticketCategoryName,
      priceRuleGroupId: seat.priceGroupId,
      rowTicketLabelType,
      ...(comment && { comment }),
      ...(sectorName && { sectorName }),
      ...(row && row !== '-' && { row }),
    };
  }

  /** The ticket with its price. Before the prices are known it stays as it is. */
  addSeatInformation(
    performanceId: Id,
    seat: SeatReservation,
    specialSeatType?: SpecialSeatType,
  ): SeatReservation {
    const { selectPriceGroupById, selectDefaultPriceGroup } = PricesSelectors;
    const group = readNow(
      this.store,
      selectPriceGroupById(performanceId, seat.priceRuleGroupId ?? ''),
    );
    // Two prices are needed for one ticket, both in the seat's category: that of its own group,
    // which is charged, and that of the default group to compare it with.
    const defaultGroup = readNow(this.store, selectDefaultPriceGroup(performanceId));
    const price = findPrice(group, seat.ticketCategoryId);
    const defaultPrice = findPrice(defaultGroup, seat.ticketCategoryId);
    if (!group || !defaultGroup || !price || !defaultPrice) return seat;
    // With 40 in the seat's group and 50 in the default group, executedPriceBrutto is 40,
    // defaultPriceBrutto is 50 and the label is that of the seat's group. The groups are compared
    // by reference, so the label is dropped when both selectors return the very same object. A
    // call without specialSeatType clears one that the seat had.
    return {
      ...seat,
      specialSeatType,
      // A seat keeps the colour that the plan gives it, whatever the discount.
      color:
        this.saleschannelConfig().APP_CONFIG.pages.seatplan?.overrideSeatColor ??
        defaultPrice.color,
      executedPriceBrutto: price.price,
      defaultPriceBrutto: defaultPrice.price,
      fee: price.fee,
      feeInclusive: price.feeInclusive,
      currency: price.currency,
      priceRuleGroupId: group.id,
      defaultPriceRuleGroupId: defaultGroup.id,
      priceRuleGroupLabel: group === defaultGroup ? undefined : price.priceGroupLabel,
      validPriceRuleGroups: this.getValidPriceGroups(performanceId, seat.ticketCategoryId),
    };
  }

  /** Another seat for the same person: they keep their discount and their data. */
  moveTicket(
    performanceId: Id,
    ticket: SeatReservation | undefined,
    seat: SeatReservation,
  ): SeatReservation {
    // Without an earlier ticket there is nothing to carry over, and the seat is priced by its own
    // group.
    if (!ticket) return this.addSeatInformation(performanceId, seat);
    const { promotionId, promotionLabel, promotionPosition } = ticket;
    const { assignedUser, contact, refusedContact } = ticket;
    // A dearer category may not have every discount.
    const group = this.getValidPriceGroups(performanceId, seat.ticketCategoryId).find(
      ({ id }) => id === ticket.priceRuleGroupId,
    );
    // The old price group is kept only if it was found for the new category; otherwise the seat's
    // own group sets the price. What belongs to the person is written last, so it wins over
    // whatever the new seat brought along.
    return {
      ...this.addSeatInformation(performanceId, {
        ...seat,
        priceRuleGroupId: group?.id ?? seat.priceRuleGroupId,
      }),
      promotionId,
      promotionLabel,
      promotionPosition,
      assignedUser,
      contact,
      refusedContact,
    };
  }

  /**
   * A group is valid if it has a price for the category. The same list goes into each priced
   * ticket and tells moveTicket whether a discount survives the move.
   */
  getValidPriceGroups(performanceId: Id, ticketCategoryId: Id | undefined): AppTicketPrice[] {
    const select = PricesSelectors.selectPricesForPerformance(performanceId);
    return readNow(this.store, select).filter((group) => findPrice(group, ticketCategoryId));
  }

  addPromotionInfo(seat: SeatReservation, performanceId: Id, quotaId?: Id): SeatReservation {
    const { promotionId } = seat;
    // Without a promotionId nothing is looked up. If no promotion is found, the seat comes back as
    // the same object, with whatever label it had.
    const promotion =
      promotionId && this.promotionProvider.getPromotion({ promotionId, performanceId, quotaId });
    return promotion ? { ...seat, promotionLabel: promotion.promotionLabel } : seat;
  }
}

/**
 * Undefined both for a missing group and for a category without a price, so callers need only one
 * check.
 */
const findPrice = (group: AppTicketPrice | undefined, ticketCategoryId: Id | undefined) =>
  group?.ticketPrices.find((price) => isSameId(price.ticketCategoryId, ticketCategoryId));
