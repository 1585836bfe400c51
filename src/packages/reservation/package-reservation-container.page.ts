/*
 * Holds a package reservation on one page: a carousel with the persons, the slots and the payment,
 * and the moves between them. Each entry makes sure of a login, then loads package and
 * reservation, which the page reads from the store. A wish to move goes through navigateToIndex
 * and its checks to the carousel; onTabSelect reads where the carousel stands and passes that on
 * to activeIndex and the progress steps. An effect sends the visitor back when the payment info or
 * the persons are gone.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  numberAttribute,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { help, personAdd } from 'ionicons/icons';
import { firstValueFrom, Subscription } from 'rxjs';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { RouterService } from '../../core/navigation/router.service';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { FAQ } from '../../core/ports/faq';
import { PaymentDefaultPage } from '../../payment/checkout/payment-default.page';
import { findPerson } from '../../people/find/find-person';
import { LoginService } from '../../session/login/login.service';
import { countPersons, ProgressStep } from '../../store/model/package';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { PackageReservationSelectors } from '../../store/selectors/package-reservation.selectors';
import { PackageSelectors } from '../../store/selectors/package.selectors';
import { PaymentSelectors } from '../../store/selectors/payment.selectors';
import { follow, readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { FooterComponent } from '../../ui/footer/footer.component';
import { PackageReservationProvider } from '../data/package-reservation.provider';
import { PackageProvider } from '../data/package.provider';
import { Changes } from './changes';
import { takeChosenPriceGroup } from './chosen-price-group';
import { PackageStep } from './package-step';
import { PackageSelectPeoplePage } from './people/package-select-people.page';
import { ProgressIndicatorComponent } from './progress/progress-indicator.component';
import { ProgressProvider } from './progress/progress.provider';
import { PackageSelectSlotsPage } from './slots/package-select-slots.page';
import { SlotSheet } from './slots/slot-sheet';
import { WayToPayment } from './way-to-payment';

const { PERSONS, EVENTS, PAYMENT } = PackageStep;
const BUBBLES: ProgressStep[] = [
  { index: PERSONS, translateKey: 'package.progress.persons' },
  { index: EVENTS, translateKey: 'package.progress.events' },
  { index: PAYMENT, translateKey: 'package.progress.payment' },
];

/** Three steps to a package: who comes along, which evenings, and the checkout. */
@Component({
  selector: 'nv-package-reservation-container',
  templateUrl: './package-reservation-container.page.html',
  styleUrl: './package-reservation-container.page.scss',
  imports: [
    BackButtonComponent,
    CarouselComponent,
    DynamicHeaderDirective,
    FailedNoteComponent,
    FooterComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    IonToolbar,
    NgTemplateOutlet,
    PackageSelectPeoplePage,
    PackageSelectSlotsPage,
    PaymentDefaultPage,
    ProgressIndicatorComponent,
    TranslatePipe,
  ],
  providers: [Changes, SlotSheet, WayToPayment],
  host: { '(touchstart)': 'keepStep($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PackageReservationContainerPage {
  readonly id = input.required({ transform: numberAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly packageProvider = inject(PackageProvider);
  private readonly provider = inject(PackageReservationProvider);
  private readonly progressProvider = inject(ProgressProvider);
  /**
   * Changes, SlotSheet and WayToPayment are provided by this component, so the pages for people
   * and slots inside it get the same instances. Approvals relies on that: it asks the very
   * SlotSheet that the slots page fills.
   */
  private readonly changes = inject(Changes);
  private readonly wayToPayment = inject(WayToPayment);
  private readonly loginService = inject(LoginService);
  private readonly overlays = inject(Overlays);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly routerService = inject(RouterService);
  private readonly outlet = inject(IonRouterOutlet, { optional: true });
  private readonly platform = inject(Platform);
  private readonly movingOn$ = injectMovingOn();
  private readonly content = viewChild.required(IonContent);
  private readonly carousel = viewChild(CarouselComponent);
  private backButton?: Subscription;
  /**
   * Stays false after a load that brought no slots, so that the next entry asks the server again.
   */
  private hasLoaded = false;
  /**
   * Taken once when the page is created and set to 0 as soon as it is sent, so a later load does
   * not choose the group again.
   */
  private priceRuleGroupId = takeChosenPriceGroup();

  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly loadFaq = inject(FAQ, { optional: true });
  protected readonly steps = PackageStep;
  protected readonly options = {
    allowTouchMove: false,
    simulateTouch: false,
    preventClicks: false,
    preventClicksPropagation: false,
  };
  /**
   * Set in showStep alone. It follows the carousel and does not steer it, which is why a move
   * starts with slideTo.
   */
  protected readonly activeIndex = signal(PERSONS);
  protected readonly isOnScreen = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly payment = viewChild(PaymentDefaultPage);
  /**
   * The id is read inside the function, since a required input throws when it is read before
   * Angular has set it.
   */
  protected readonly package = follow(this.store, () => PackageSelectors.selectPackage(this.id()));
  protected readonly reservation = follow(this.store, () =>
    PackageReservationSelectors.selectPackageReservation(this.id()),
  );
  private readonly isReserving = this.store.selectSignal(PackageReservationSelectors.isFetching);
  private readonly isPaying = this.store.selectSignal(PaymentSelectors.isFetching);
  private readonly paymentInfo = this.store.selectSignal(PaymentSelectors.selectPaymentInfo);
  protected readonly isFetching = computed(() => this.isReserving() || this.isPaying());

  constructor() {
    addIcons({ help, personAdd });
    // The server keeps neither a cart nor a reservation for ever.
    effect(() => {
      const step = this.activeIndex();
      // While a payment request runs, missing payment info is no reason to go back, hence the look
      // at isPaying. With the info gone and nothing under way, PAYMENT slides to EVENTS; EVENTS
      // without persons slides to PERSONS. The moves are untracked, because returnToEvents reads
      // isOnScreen and slideTo reads the carousel, and the effect would otherwise run again
      // whenever these change.
      if (step === PAYMENT && !this.paymentInfo() && !this.isPaying())
        untracked(() => this.returnToEvents());
      else if (step === EVENTS && !countPersons(this.reservation()))
        untracked(() => this.slideTo(PERSONS));
    });
  }

  ionViewWillEnter(): void {
    this.isOnScreen.set(true);
    // Ionic calls the handler with the highest priority: 5 comes before its own navigation at 0
    // and after open overlays at 100. The subscription ends in ionViewDidLeave, or a covered page
    // would still answer the button.
    this.backButton = this.platform.backButton.subscribeWithPriority(5, () => this.goBack());
    // The steps live in the store and are shared, so they are set anew on each entry, with the
    // step on which this page was left.
    this.progressProvider.init(BUBBLES, this.activeIndex());
    void this.load();
  }

  ionViewDidLeave(): void {
    this.isOnScreen.set(false);
    this.backButton?.unsubscribe();
  }

  protected async load(): Promise<void> {
    const isLoggedIn = readNow(this.store, AuthSelectors.authenticated);
    // The requests below wait for the login; one that does not succeed leads off the page before
    // anything is fetched.
    if (!isLoggedIn && !(await this.loginService.loginWithModal())) return this.leave();
    this.hasFailed.set(false);
    const [hasPackage, reservation] = await Promise.all([
      this.loadPackage(),
      firstValueFrom(this.provider.fetchReservation$(this.id())),
    ]);
    // The store decides, not the answer: a reservation from an earlier visit is enough to show the
    // page even when the request has brought none.
    this.hasFailed.set(!hasPackage || !this.reservation());
    // The next try draws the steps anew.
    if (this.hasFailed()) this.showStep(PERSONS);
    const groupId = this.priceRuleGroupId;
    if (!reservation || !groupId) return;
    // Cleared before the wait, so that a second load in the meantime does not send it too. Without
    // an answer above, the group is kept for the next load.
    this.priceRuleGroupId = 0;
    await this.changes.send(this.provider.updatePriceRuleGroup$(this.id(), groupId));
  }

  protected onTabSelect(): void {
    this.showStep(this.carousel()?.activeIndex ?? PERSONS);
    void this.content().scrollToTop();
  }

  /**
   * Going back is free, going on is checked. From PERSONS the way leads to EVENTS at most, even if
   * PAYMENT was the target: 2 > 0 runs checkPeople, which slides to 1. From EVENTS checkBooking
   * decides on the step. The current step as target does nothing.
   */
  protected navigateToIndex(target: PackageStep): void {
    const current = this.activeIndex();
    if (target < current) this.slideTo(target);
    else if (target > current && current === PERSONS) this.checkPeople();
    else if (target > current) void this.checkBooking();
  }

  protected goBack(): void {
    // The phone's own button works through the overlay under which an order is sent.
    if (this.loadingProvider.isLoading) return;
    if (this.activeIndex() > PERSONS) this.slideTo(this.activeIndex() - 1);
    else void this.leave();
  }

  /** Where an iPhone pulls pages back, a finger would leave the whole package instead of one step. */
  protected keepStep(touchStart: Event): void {
    if (this.activeIndex() > PERSONS) touchStart.stopPropagation();
  }

  protected async addUser(): Promise<void> {
    const number = this.package()?.maxAmountOfPersons;
    const people = this.reservation()?.ticketAssignedPersons ?? [];
    // A limit of 0 or none at all means no limit. With a limit of 4 and 4 people the search is not
    // even opened.
    if (number && people.length >= number) return this.changes.refuseMore(number);
    const person = await findPerson(this.overlays, {}, this.movingOn$);
    if (person?.email) await this.changes.send(this.provider.addUser$(this.id(), person.email));
  }

  protected openFaq(file: string): void {
    const component = this.loadFaq?.();
    if (component) void this.overlays.openSheet({ component, componentProps: { file } });
  }

  /**
   * Tells whether there is enough to show, from this request or from the store. After one full
   * load later calls return at once.
   */
  private async loadPackage(): Promise<boolean> {
    if (this.hasLoaded) return true;
    const received = await firstValueFrom(
      this.packageProvider.fetchPackage$(this.id(), true, true),
    );
    // Without its slots there is nothing to choose.
    this.hasLoaded = !!received && !!this.package()?.packageItems.length;
    // An earlier visit may have brought all that is needed.
    return (
      this.hasLoaded ||
      !!this.package()?.packageItems.some(
        ({ events, queryItems }) => events?.length || queryItems?.length,
      )
    );
  }

  private checkPeople(): void {
    const { ticketAssignedPersons, numberOfPersons } = this.reservation() ?? {};
    const isNamed = this.package()?.namedTicketAssignments;
    // Packages with named tickets need at least one person on the list, the others a number above
    // 0. A missing value counts as nobody and brings the message instead of the next step.
    if (isNamed ? ticketAssignedPersons?.length : numberOfPersons) this.slideTo(EVENTS);
    else
      void this.overlays.tell({
        message: 'package.select-people.toast.atleastone',
        duration: 5000,
      });
  }

  private async checkBooking(): Promise<void> {
    const pkg = this.package();
    const step = pkg && (await this.wayToPayment.findStep(pkg));
    // Compared with undefined because PERSONS is 0 and would count as false. Without a package or
    // a step the page stays where it is.
    if (step !== undefined) this.slideTo(step);
  }

  /** The seats have most likely gone with the cart. A page that is covered asks once it is back. */
  private returnToEvents(): void {
    this.slideTo(EVENTS);
    if (this.isOnScreen()) void this.changes.send(this.provider.fetchReservation$(this.id()));
  }

  private showStep(step: PackageStep): void {
    this.progressProvider.update(step);
    this.activeIndex.set(step);
  }

  /**
   * Moves the carousel and leaves activeIndex as it is. Nothing happens while there is no carousel
   * in the view.
   */
  private slideTo(step: PackageStep): void {
    this.carousel()?.slideTo(step);
  }

  private leave(): Promise<void> {
    return this.routerService.goBack(this.outlet, `package/${this.id()}`);
  }
}
