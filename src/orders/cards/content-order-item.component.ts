/*
 * Chooses one order card by configuration and renders it through NgComponentOutlet. The configured
 * name picks a loader from a table, the loader gives a component class or undefined, and the
 * outlet receives that class together with one set of inputs. Since the inputs are the same for
 * either card, a card added to the table has to declare both orderItem and showTicketCount.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  Type,
} from '@angular/core';
import { late } from '../../core/pages/late';
import { PagesConfig, SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import { OrderItemComponent } from './order-item.component';

type OrderCardName = PagesConfig['orderOverview']['contentOrderItemType'];

/** The cards that an edition can choose from. One of a single edition loads where it is shown. */
const cards: Record<OrderCardName, () => Type<unknown> | undefined> = {
  orderItem: () => OrderItemComponent,
  orderItemHollin: late(() =>
    import('./order-item-hollin.component').then((file) => file.OrderItemHollinComponent),
  ),
};

/** Shows an order with the card of the edition. */
@Component({
  selector: 'nv-content-order-item',
  template: '<ng-container *ngComponentOutlet="card() ?? null; inputs: inputs()" />',
  styles: ':host { display: block; height: 100%; }',
  imports: [NgComponentOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentOrderItemComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly showTicketCount = input(false, { transform: booleanAttribute });
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * A name that the table lacks falls back to the plain card. The loader runs inside the computed,
   * so a signal that it reads makes the card compute again.
   */
  protected readonly card = computed(() =>
    (
      cards[this.saleschannelConfig().APP_CONFIG.pages.orderOverview.contentOrderItemType] ??
      cards.orderItem
    )(),
  );
  protected readonly inputs = computed(() => ({
    orderItem: this.orderItem(),
    showTicketCount: this.showTicketCount(),
  }));
}
