import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { Overlays } from '../../core/overlay/overlays';
import { CartActions } from '../../store/actions/cart.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id, isSameOrNone } from '../../store/model/key';
import { SeatplanSelectors } from '../../store/selectors/seatplan.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { TicketEdit } from '../ticket/price/ticket-price.component';

interface Discounts {
  priceRuleGroupId?: Id;
  promotionId: Id | null;
}

/** Changes what a ticket costs, or gives it back. */
@Injectable()
export class TicketDiscounts {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly movingOn$ = injectMovingOn();

  async editSeatReservation(performanceId: Id, ticket: TicketEdit): Promise<void> {
    const { seatReservation: seat, validPriceRuleGroups, promotions } = ticket;
    const { priceRuleGroupId, defaultPriceRuleGroupId, promotionId } = seat;
    const options: { label: string; value: Discounts }[] = [
      ...[...validPriceRuleGroups]
        .sort((a, b) => a.id - b.id)
        .map(({ id, groupName }) => ({
          label: groupName,
          value: { priceRuleGroupId: id, promotionId: null },
        })),
      ...Array.from(promotions.values(), ({ id, promotionLabel }) => ({
        label: promotionLabel,
        value: { priceRuleGroupId: defaultPriceRuleGroupId, promotionId: id },
      })),
    ];
    const isCurrent = (discounts: Discounts): boolean =>
      isSameOrNone(discounts.promotionId, promotionId) &&
      (!!promotionId || isSameOrNone(discounts.priceRuleGroupId, priceRuleGroupId));
    const { role, values: chosen } = await this.overlays.ask<Discounts>({
      header: 'payment.cart.choose',
      inputs: options.map((option) => ({
        ...option,
        type: 'radio',
        checked: isCurrent(option.value),
      })),
      buttons: [
        { text: 'button.cancel', role: 'cancel' },
        { text: 'OK', role: 'choose' },
      ],
      until$: this.movingOn$,
    });
    if (role === 'choose' && chosen && !isCurrent(chosen))
      this.updateSeat(performanceId, seat.externalId, chosen);
  }

  updateSeat(performanceId: Id, seatId: string, discounts: Discounts): void {
    this.store.dispatch(
      CartActions.update({ performanceId, seatId, discounts, reserve: true, isBookable: false }),
    );
  }

  async removeTicket(performanceId: Id, seatId: string): Promise<void> {
    const { role } = await this.overlays.ask({
      subHeader: 'cart-configuration.ticket.remove-confirmation',
      buttons: [
        { text: 'button.no', role: 'cancel' },
        { text: 'button.yes', role: 'remove' },
      ],
      until$: this.movingOn$,
    });
    if (role !== 'remove') return;
    const ticket = { performanceId, seatId, reserve: true, isBookable: false };
    // Without the plan no block of seats can be found anew, and all of them would go.
    const isOnPlan = readNow(this.store, SeatplanSelectors.selectSeat(seatId));
    this.store.dispatch(
      isOnPlan ? CartActions.remove(ticket) : PerformanceReservationActions.removeItem(ticket),
    );
  }
}
