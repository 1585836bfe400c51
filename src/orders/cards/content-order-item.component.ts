import { NgComponentOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import { OrderItemComponent } from './order-item.component';

/** The cards that an edition can choose from. */
const cards = { orderItem: OrderItemComponent, orderItemHollin: OrderItemComponent };

/** Shows an order with the card of the edition. */
@Component({
  selector: 'nv-content-order-item',
  template: '<ng-container *ngComponentOutlet="card(); inputs: inputs()" />',
  styles: ':host { display: block; height: 100%; }',
  imports: [NgComponentOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentOrderItemComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly showTicketCount = input(false, { transform: booleanAttribute });
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly card = computed(
    () =>
      cards[this.saleschannelConfig().APP_CONFIG.pages.orderOverview.contentOrderItemType] ??
      OrderItemComponent,
  );
  protected readonly inputs = computed(() => ({
    orderItem: this.orderItem(),
    showTicketCount: this.showTicketCount(),
  }));
}
