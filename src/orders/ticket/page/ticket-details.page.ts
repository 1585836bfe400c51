import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ellipsisVertical } from 'ionicons/icons';
import { Overlays } from '../../../core/overlay/overlays';
import { OrdersActions } from '../../../store/actions/orders.actions';
import { SafeResourcePipe } from '../../../store/format/safe-resource.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Id } from '../../../store/model/key';
import { OrderItem, Ticket } from '../../../store/model/order';
import { ETicketWalletType } from '../../../store/model/payment.enums';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { OrdersSelectors } from '../../../store/selectors/orders.selectors';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { CarouselComponent } from '../../../ui/carousel/carousel.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { TicketCalendar } from '../../device/ticket-calendar';
import { TicketMail } from '../../device/ticket-mail';
import { TicketPass } from '../../device/ticket-pass';
import { TicketShare } from '../../device/ticket-share';
import { TrueTicketButtonComponent } from '../../external/true-ticket-button.component';
import { TicketSingleComponent } from '../card/ticket-single.component';
import { TicketChoice, TicketMenuComponent } from '../menu/ticket-menu.component';
import { OrderSearch } from './order-search';
import { findProgramme } from './programme';

/** The tickets of an order, side by side: what one holds up at the door. */
@Component({
  selector: 'nv-ticket-details',
  templateUrl: './ticket-details.page.html',
  styleUrl: './ticket-details.page.scss',
  providers: [OrderSearch],
  imports: [
    BackButtonComponent,
    CarouselComponent,
    DynamicHeaderDirective,
    EmptyComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonSkeletonText,
    IonTitle,
    IonToolbar,
    SafeResourcePipe,
    TicketSingleComponent,
    TranslatePipe,
    TrueTicketButtonComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class TicketDetailsPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly navController = inject(NavController);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly calendar = inject(TicketCalendar);
  private readonly pass = inject(TicketPass);
  private readonly mail = inject(TicketMail);
  private readonly ticketShare = inject(TicketShare);
  private readonly route = inject(ActivatedRoute);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly isAdmin = this.store.selectSignal(AuthSelectors.isAdmin);
  private readonly isIPad = inject(Platform).is('ipad');
  private readonly carousel = viewChild(CarouselComponent);
  private readonly programmeFrame = viewChild<ElementRef<HTMLElement>>('programme');
  private isMenuOpen = false;
  private isViewNoted = false;

  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly search = inject(OrderSearch);
  protected readonly orderItemId = Number(this.route.snapshot.paramMap.get('orderItemId'));
  protected readonly ticketIndex = Number(this.route.snapshot.queryParamMap.get('ticketIndex'));
  protected readonly showProgram = this.route.snapshot.queryParamMap.get('showProgram') === 'true';
  protected readonly orderItem = this.store.selectSignal(
    OrdersSelectors.selectOrderItem(this.orderItemId),
  );
  protected readonly tickets = computed(() => this.orderItem()?.tickets ?? []);
  protected readonly programme = computed(() => findProgramme(this.orderItem()?.eventItem));
  protected readonly isPassbookAvailable = computed(
    () => !this.isIPad && !!this.orderItem()?.deliveryOptionPhoneActive,
  );
  protected readonly isInOtherWallet = computed(
    () =>
      !!this.orderItem()?.deliveryOptionExternalWalletActive &&
      this.saleschannelConfig().APP_CONFIG.externalTicketWallet?.type ===
        ETicketWalletType.TrueTicket,
  );
  protected readonly options = {
    slidesPerView: 'auto' as const,
    centeredSlides: true,
    spaceBetween: 10,
    initialSlide: this.ticketIndex || 0,
    // The number of a card sticks to the page. The focus, too, no longer drags the cards along: they
    // turn when it reaches another one.
    injectStyles: ['.swiper { overflow: clip; }'],
  };

  constructor() {
    addIcons({ ellipsisVertical });
    effect(() => {
      const order = this.orderItem();
      untracked(() => (order ? this.noteView(order) : void this.search.find(this.orderItemId)));
    });
  }

  ionViewDidEnter(): void {
    this.carousel()?.init();
    if (this.ticketIndex) this.carousel()?.slideTo(this.ticketIndex);
    if (this.showProgram)
      this.programmeFrame()?.nativeElement.scrollIntoView({ behavior: 'smooth', block: 'start' });
  }

  /** Once, however often the order is refreshed meanwhile. */
  private noteView(order: OrderItem): void {
    if (!this.isViewNoted) this.store.dispatch(OrdersActions.viewed({ order }));
    this.isViewNoted = true;
  }

  protected async openMenu(event: Event, orderItem: OrderItem): Promise<void> {
    if (this.isMenuOpen) return;
    this.isMenuOpen = true;
    const { data: choice } = await this.overlays
      .openPopover<TicketChoice>({
        component: TicketMenuComponent,
        componentProps: { orderItem, isPassbookAvailable: this.isPassbookAvailable() },
        event,
        cssClass: 'ticket-menu',
      })
      .finally(() => (this.isMenuOpen = false));
    const { id, basicEventInfo } = orderItem.eventItem ?? {};
    if (choice === 'event') this.open('performances', id);
    if (choice === 'venue') this.open('hostdetails', basicEventInfo?.hostId);
    if (choice === 'calendar') void this.calendar.openICal(orderItem);
    if (choice === 'passbook') this.addToPassbook(orderItem);
    if (choice === 'resend') void this.mail.resendConfirmation(orderItem);
  }

  protected openPassbook({ orderItem, ticket }: { orderItem: OrderItem; ticket: Ticket }): void {
    void this.pass.openPassbook(ticket.id, orderItem);
  }

  protected shareTicket(ticketId: number): void {
    const event = this.orderItem()?.eventItem;
    if (event) void this.ticketShare.share(ticketId, event);
  }

  protected showBarcode(componentProps: { src: string; ressourceUrl: boolean }): void {
    void this.overlays.openSheet({
      component: import('../../../ui/image-modal/image-modal.component').then(
        ({ ImageModalComponent }) => ImageModalComponent,
      ),
      componentProps,
      htmlAttributes: { 'aria-label': this.translate.instant('ticket-single.ticket') },
      cssClass: 'transparent',
      showBackdrop: true,
      backdropDismiss: true,
    });
  }

  /** In the same tab, in place of this page's own two segments. */
  private open(screen: string, id?: Id): void {
    if (id === undefined) return;
    void this.navController.navigateForward([`../../${screen}`, id], { relativeTo: this.route });
  }

  private addToPassbook(orderItem: OrderItem): void {
    const ticket = this.tickets()[this.carousel()?.activeIndex ?? 0];
    if (!ticket) return;
    if (!ticket.cancelled || this.isAdmin()) this.openPassbook({ orderItem, ticket });
    else void this.overlays.tell({ message: 'ticket-details.cancelled', duration: 3000 });
  }
}
