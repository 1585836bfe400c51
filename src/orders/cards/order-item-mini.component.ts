/*
 * Prepares an order for a compact card and opens its ticket details, on request with the
 * programme. The computed signals build on each other: the order gives the event, the event gives
 * its basic info, and place, date and programme are read from those. Empty objects stand in for
 * missing parts, so the later steps need no checks of their own for them.
 */
import { CurrencyPipe } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { bookOutline } from 'ionicons/icons';
import { BasicEventInfo, EventItem } from '../../store/model/event';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { OrderItem } from '../../store/model/order';
import { DateDisplayComponent } from '../../ui/date-display/date-display.component';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';
import { isCancelled } from './is-cancelled';

/** Tickets for one evening in a few lines. */
@Component({
  selector: 'nv-order-item-mini',
  templateUrl: './order-item-mini.component.html',
  styleUrl: './order-item-mini.component.scss',
  imports: [
    CurrencyPipe,
    DateDisplayComponent,
    ForwardArrowComponent,
    IonButton,
    IonIcon,
    TranslatePipe,
  ],
  host: { '[class.cancelled]': 'isCancelled()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderItemMiniComponent {
  readonly orderItem = input.required<OrderItem>();
  readonly showTicketCount = input(false, { transform: booleanAttribute });
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  /** Both may be missing in what a server sends. */
  protected readonly event = computed((): Partial<EventItem> => this.orderItem().eventItem ?? {});
  protected readonly info = computed(
    (): Partial<BasicEventInfo> => this.event().basicEventInfo ?? {},
  );
  protected readonly isCancelled = computed(() => isCancelled(this.orderItem()));
  /**
   * Empty parts are dropped before joining, so a city without a host gives just the city, with no
   * comma, and neither gives an empty string.
   */
  protected readonly place = computed(() =>
    [this.info().cityName, this.info().hostName].filter(Boolean).join(', '),
  );
  /**
   * An event can hide its dates by listing DATES_CONTAINER among its hidden components. The date
   * is then undefined, just as when no performance is selected.
   */
  protected readonly date = computed(() =>
    this.info().hiddenComponents?.includes(EPerformanceComponents.DATES_CONTAINER)
      ? undefined
      : this.event().selectedPerformance?.date,
  );
  /**
   * A programme counts when it has both a type and a source; one without the other is treated as
   * none.
   */
  protected readonly hasProgram = computed(() => {
    const { type, src } = this.event().additionalEventInfo?.program ?? {};
    return !!type && !!src;
  });

  constructor() {
    addIcons({ bookOutline });
  }

  protected onClickItem(event: Event, { showProgram = false } = {}): void {
    // The click goes no further up, so a handler on a surrounding element cannot navigate a second
    // time.
    event.stopPropagation();
    // The flag is sent even when it is false, so the address then carries showProgram=false.
    void this.router.navigate(['ticket-details', this.orderItem().id], {
      relativeTo: this.route,
      queryParams: { showProgram },
    });
  }
}
