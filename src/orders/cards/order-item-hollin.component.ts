/*
 * Renders an order as one large button with a picture, a date header and an arrow, and opens the
 * order's ticket details when it is pressed. The template reads computed signals derived from the
 * required order, so a new order input refreshes picture, header and cancelled label together.
 * Missing event data passes through as undefined rather than throwing.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { LotteryDateHeaderComponent } from '../../event/lottery/lottery-date-header.component';
import { EventItem } from '../../store/model/event';
import { OrderItem } from '../../store/model/order';
import { ImageComponent } from '../../ui/image/image.component';
import { isCancelled } from './is-cancelled';

/** Tickets for one evening: its picture, and the day as a leaf of a calendar. */
@Component({
  selector: 'nv-order-item-hollin',
  template: `
    <button type="button" (click)="onClickItem()">
      <span class="picture">
        <nv-img [src]="picture()" alt="" />
        @if (isCancelled()) {
          <span class="cancelled">{{ 'ticket-item.cancelled' | translate }}</span>
        }
      </span>
      <span class="body">
        <nv-lottery-date-header
          [eventItem]="event()"
          [performance]="event()?.selectedPerformance"
          [ticketCount]="showTicketCount() ? orderItem().ticketCount : undefined"
        />
        <ion-icon name="chevron-forward" aria-hidden="true" />
      </span>
    </button>
  `,
  styleUrl: './order-item-hollin.component.scss',
  imports: [ImageComponent, IonIcon, LotteryDateHeaderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderItemHollinComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly showTicketCount = input(false, { transform: booleanAttribute });
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /**
   * Inside the arrow function the bare name is the imported function, not this field, so the
   * signal does not call itself.
   */
  protected readonly isCancelled = computed(() => isCancelled(this.orderItem()));
  /** It may be missing in what a server sends, as may what it holds. */
  protected readonly event = computed((): EventItem | undefined => this.orderItem().eventItem);
  /**
   * The large picture wins, and the normal one serves when the large one is null or undefined.
   * With neither, the result is undefined.
   */
  protected readonly picture = computed(() => {
    const info = this.event()?.basicEventInfo;
    return (info?.largeFull ?? info?.full)?.src;
  });

  constructor() {
    // Ionicons registers the camel-case key under its dashed form too, which is the name the
    // template uses.
    addIcons({ chevronForward });
  }

  protected onClickItem(): void {
    const orderItem = this.orderItem();
    // The whole order travels in the navigation state beside the id in the path, so the target can
    // read it from there. The path is resolved against the route that shows the card.
    void this.router.navigate(['ticket-details', orderItem.id], {
      relativeTo: this.route,
      state: { orderItem },
    });
  }
}
