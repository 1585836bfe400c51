/*
 * Shows one package with its prices and, where the package asks for it, a preview of its events,
 * and starts the booking. Data is fetched by load but read from the shared store through pkg; the
 * result of the request itself only tells whether it failed. Effects wait for the package to set
 * the button, check the partners and report the visit. A press on the button explains a presale
 * that is still to come, or hands the package on to PackageWay.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injectable,
  input,
  OnInit,
  signal,
  untracked,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { patchState, signalStore, withState } from '@ngrx/signals';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { RouterService } from '../../core/navigation/router.service';
import { BookingService } from '../../event/booking/booking.service';
import { withPresaleTimer } from '../../event/booking/with-presale-timer';
import { CalendarEventItemComponent } from '../../event/card/calendar-event-item.component';
import { BookingButtonLabels } from '../../event/data/booking-button';
import { EventLoadingComponent } from '../../event/page/loading/event-loading.component';
import { EventToolbarComponent } from '../../event/page/toolbar/event-toolbar.component';
import { MonitoringActions } from '../../store/actions/monitoring.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { PackageSelectors } from '../../store/selectors/package.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { FooterComponent } from '../../ui/footer/footer.component';
import { ImageSliderComponent } from '../../ui/image-slider/image-slider.component';
import { PackageOverviewComponent } from '../card/package-overview.component';
import { PackagePricelistComponent } from '../card/package-pricelist.component';
import { PackageProvider } from '../data/package.provider';
import { followPackageButton, isBeforePresale } from './package-button';
import { PackageWay } from './package-way';
import { previewEvents } from './preview-events';

/**
 * Holds the button and the presale timer of one page. The state is unprotected because the page
 * patches it from outside the store. It starts disabled, so nothing can be booked before the
 * package is known.
 */
@Injectable()
class PackageInfoStore extends signalStore(
  { protectedState: false },
  withState({ button: { primaryLabel: '', disabled: true } as BookingButtonLabels }),
  withPresaleTimer(),
) {}

/** One package: what it is, what it costs, what can be in it, and the way to book it. */
@Component({
  selector: 'nv-page-package-info',
  templateUrl: './package-info.page.html',
  styleUrl: './package-info.page.scss',
  providers: [PackageInfoStore],
  imports: [
    BackgroundDirective,
    CalendarEventItemComponent,
    DynamicHeaderDirective,
    EventLoadingComponent,
    EventToolbarComponent,
    FailedNoteComponent,
    FooterComponent,
    ImageSliderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    PackageOverviewComponent,
    PackagePricelistComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class PackageInfoPage implements OnInit {
  /** From the address. */
  readonly id = input<string>();
  /**
   * Wins over the id from the address when both are given.
   */
  readonly packageId = input<Id>();
  private readonly shared = inject<Store<RootState>>(Store);
  private readonly packageProvider = inject(PackageProvider);
  private readonly packageWay = inject(PackageWay);
  private readonly bookingService = inject(BookingService);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  private readonly store = inject(PackageInfoStore);
  /**
   * The address carries text, so '5' becomes 5 before it is used to select and to fetch.
   */
  private readonly shownId = computed(() => Number(this.packageId() ?? this.id()));
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);

  /**
   * Follows the shared store, so a later change of the stored package shows here as well.
   */
  protected readonly pkg = follow(this.shared, () =>
    PackageSelectors.selectPackage(this.shownId()),
  );
  protected readonly button = this.store.button;
  protected readonly hasFailed = signal(false);
  private readonly isOnScreen = signal(true);
  /**
   * Empty while the package is missing, when it has no events, and when it doesn't want a preview.
   */
  protected readonly events = computed(() => {
    const { events = [], showEventPreview } = this.pkg() ?? {};
    return showEventPreview ? previewEvents(events) : [];
  });
  /**
   * The empty array makes flatMap drop events without a partner, and the set drops repeats:
   * partners 1, 1, none and 4 become 1 and 4.
   */
  private readonly partnerIds = computed(() => [
    ...new Set(this.pkg()?.events?.flatMap(({ basicEventInfo }) => basicEventInfo.partnerId ?? [])),
  ]);

  constructor() {
    // The inputs are not set yet at this point. That does no harm, as effects run later and read
    // the id only then.
    followPackageButton({
      pkg: this.pkg,
      isOnScreen: this.isOnScreen,
      store: this.store,
      show: (button) => patchState(this.store, { button }),
    });
    // A package has many evenings, and few houses.
    const houses = computed(() => this.partnerIds().join());
    // Depends on the joined text, not on the array. A changed package yields a new array but often
    // the same text, such as '1,4', and then no second check is sent.
    effect(() => {
      if (!houses()) return;
      // Read untracked, or each new array would start the effect again.
      const partnerIds = untracked(this.partnerIds);
      this.shared.dispatch(MonitoringActions.checkPartnerStatus({ partnerIds }));
    });
    // Reports the visit once: the effect ends itself after the first package, so later changes in
    // the store are not counted as visits.
    const tracking = effect(() => {
      const pkg = this.pkg();
      if (!pkg) return;
      this.shared.dispatch(PackageActions.openedPackageInfo({ pkg }));
      tracking.destroy();
    });
  }

  /**
   * Not in the constructor, because load needs the id from the inputs.
   */
  ngOnInit(): void {
    this.load();
  }

  ionViewWillEnter(): void {
    // Lets the button be worked out anew and the presale be waited for again.
    this.isOnScreen.set(true);
  }

  ionViewWillLeave(): void {
    this.isOnScreen.set(false);
  }

  protected load(): void {
    this.hasFailed.set(false);
    // An empty answer counts as failed. A package is not taken from here but shows up through pkg.
    this.packageProvider
      .fetchPackage$(this.shownId(), true)
      .subscribe((pkg) => this.hasFailed.set(!pkg));
  }

  protected openEventInfo({ id, selectedPerformance }: EventItem): void {
    // The address ends with the id of a performance, so an event without one can't be opened.
    if (!selectedPerformance) return;
    // The state tells the page of the event that this one has been seen, so its button may lead
    // straight to the reservation. For package 5, event 7 and performance 71 the address ends in
    // 5, 7, 71.
    void this.navController.navigateForward(
      [
        '/app',
        this.routerService.currentTab,
        'performancespackage',
        this.shownId(),
        id,
        selectedPerformance.id,
      ],
      { state: { fromPackageInfo: true } },
    );
  }

  protected bookPackage(): void {
    const pkg = this.pkg();
    if (!pkg) return;
    // The button stays enabled before the presale so that this press can tell the date.
    if (isBeforePresale(pkg)) void this.bookingService.showPresalesAlert(pkg.presalesStart);
    else void this.packageWay.configure(pkg);
  }
}
