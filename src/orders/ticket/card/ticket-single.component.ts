/*
 * Presents one ticket of an order, with its event, picture, date and actions. The inputs feed a
 * chain of computed values, from the order to its event and on to the event's basic information,
 * so a new order updates all of them. Wallet pass, sharing and barcode are handed to the parent
 * through outputs, while the event page, calendar and map are opened from here.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  numberAttribute,
  output,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  busOutline,
  calendarOutline,
  locationOutline,
  shareSocialOutline,
  walletOutline,
} from 'ionicons/icons';
import { MapNavigatorService } from '../../../device/maps/map-navigator.service';
import { CapitalizePipe } from '../../../store/format/capitalize.pipe';
import { MoneyPipe } from '../../../store/format/money.pipe';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { EPerformanceComponents } from '../../../store/model/event.enums';
import { OrderItem, Ticket } from '../../../store/model/order';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { RootState } from '../../../store/state/root.state';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { ForwardArrowComponent } from '../../../ui/forward-arrow/forward-arrow.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { TicketCalendar } from '../../device/ticket-calendar';
import { TicketColumnsComponent } from '../columns/ticket-columns.component';
import { TicketNotesComponent } from '../notes/ticket-notes.component';
import { TicketSeatComponent } from '../seat/ticket-seat.component';

/** One ticket, as it is shown at the door. */
@Component({
  selector: 'nv-ticket-single',
  templateUrl: './ticket-single.component.html',
  styleUrl: './ticket-single.component.scss',
  imports: [
    CapitalizePipe,
    DateDisplayComponent,
    ForwardArrowComponent,
    ImageComponent,
    IonIcon,
    MoneyPipe,
    SafeHtmlPipe,
    TicketColumnsComponent,
    TicketNotesComponent,
    TicketSeatComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketSingleComponent {
  /**
   * Required inputs throw when they are read before the parent has set them. The fields below read
   * them inside computed(), and so not before the template or a handler asks.
   */
  readonly orderItem = input.required<OrderItem>();
  readonly ticket = input.required<Ticket>();
  /** Its place in the order, from 0 on. */
  readonly ticketIndex = input.required({ transform: numberAttribute });
  /**
   * False unless the parent says otherwise, which keeps the wallet button away by default.
   */
  readonly isPassbookAvailable = input(false);
  readonly nvOpenPassbook = output<{ orderItem: OrderItem; ticket: Ticket }>();
  readonly nvShare = output<number>();
  readonly nvShowBarcode = output<{ src: string; ressourceUrl: boolean }>();
  private readonly navController = inject(NavController);
  private readonly route = inject(ActivatedRoute);
  private readonly calendar = inject(TicketCalendar);
  protected readonly maps = inject(MapNavigatorService);
  private readonly isAdmin = inject<Store<RootState>>(Store).selectSignal(AuthSelectors.isAdmin);

  protected readonly event = computed(() => this.orderItem().eventItem);
  protected readonly info = computed(() => this.event().basicEventInfo);
  /**
   * Prefers the large picture and falls back to the normal one; with neither, the result is
   * undefined.
   */
  protected readonly picture = computed(() => (this.info().largeFull ?? this.info().full)?.src);
  protected readonly ticketCount = computed(() => this.orderItem().tickets.length);
  /**
   * An event that hides nothing may have no list at all; the date is then shown, as it is when the
   * list lacks this entry.
   */
  protected readonly showsDate = computed(
    () => !this.info().hiddenComponents?.includes(EPerformanceComponents.DATES_CONTAINER),
  );
  /**
   * All three conditions must hold. For a cancelled ticket the last one depends on the visitor:
   * false for ordinary visitors, true for an admin, provided that passes are available and the
   * order uses no external wallet.
   */
  protected readonly showsWallet = computed(
    () =>
      this.isPassbookAvailable() &&
      !this.orderItem().deliveryOptionExternalWalletActive &&
      (!this.ticket().cancelled || this.isAdmin()),
  );

  constructor() {
    // The names used by ion-icon in the template must be registered here first, so a new icon
    // there needs an entry in this list too.
    addIcons({ busOutline, calendarOutline, locationOutline, shareSocialOutline, walletOutline });
  }

  /**
   * The path is relative to the current route, two levels up and then into the performances.
   * Moving this component to a route of another depth changes where it leads.
   */
  protected goToEvent(): void {
    const commands = ['../../performances', this.event().id];
    void this.navController.navigateForward(commands, { relativeTo: this.route });
  }

  /**
   * Hands over the whole order and not this one ticket.
   */
  protected addToCalendar(): void {
    void this.calendar.openICal(this.orderItem());
  }

  protected toMap(address: string): void {
    void this.maps.openMap(address);
  }

  protected openBarcode(): void {
    // A cancelled ticket, or one whose barcode is missing or empty, emits nothing, so the parent
    // receives a src that has content.
    const { cancelled, barcodeBase64: src } = this.ticket();
    if (!cancelled && src) this.nvShowBarcode.emit({ src, ressourceUrl: true });
  }
}
