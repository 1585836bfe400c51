/*
 * Shows one event of a package and leads on to the booking of the whole package. The constructor
 * requests the package, ties the button to it, starts to listen for answers and only then requests
 * the event. Request and answer travel as actions through the shared store, and the page picks out
 * the answers for its own event. Whether it is on screen decides if the presale is waited for, and
 * if an unknown event opens a dialog or just a note.
 */
import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, ofType } from '@ngrx/effects';
import { patchState } from '@ngrx/signals';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { Overlays } from '../../core/overlay/overlays';
import { EventService } from '../../event/data/event.service';
import { EventDatesContainerComponent } from '../../event/dates/event-dates-container.component';
import { EventOverviewComponent } from '../../event/overview/event-overview.component';
import { EventStore } from '../../event/page/event.store';
import { EventFooterComponent } from '../../event/page/footer/event-footer.component';
import { EventLoadingComponent } from '../../event/page/loading/event-loading.component';
import { EventRowsComponent } from '../../event/page/rows/event-rows.component';
import { EventToolbarComponent } from '../../event/page/toolbar/event-toolbar.component';
import { getShownRows } from '../../event/page/shown-rows';
import { MonitoringActions } from '../../store/actions/monitoring.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { isSameId } from '../../store/model/key';
import { PackageSelectors } from '../../store/selectors/package.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { ImageSliderComponent } from '../../ui/image-slider/image-slider.component';
import { PackageProvider } from '../data/package.provider';
import { followPackageButton, isBeforePresale } from '../info/package-button';
import { PackageWay } from '../info/package-way';

/** An event as a package has it: with the evenings that are part of it, and the way to book them all. */
@Component({
  selector: 'nv-event-package-page',
  templateUrl: './event-package.page.html',
  styleUrl: '../info/package-info.page.scss',
  providers: [EventStore],
  imports: [
    BackgroundDirective,
    DynamicHeaderDirective,
    EventDatesContainerComponent,
    EventFooterComponent,
    EventLoadingComponent,
    EventOverviewComponent,
    EventRowsComponent,
    EventToolbarComponent,
    FailedNoteComponent,
    ImageSliderComponent,
    IonContent,
    IonHeader,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class EventPackagePage {
  private readonly shared = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly packageWay = inject(PackageWay);
  private readonly overlays = inject(Overlays);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  /**
   * Null when the page stands outside an outlet.
   */
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  private readonly content = viewChild(IonContent);
  /** In another tab nobody wants to hear of it. */
  private readonly isOnScreen = signal(true);
  /** Who comes from the package has read what it is. */
  private fromPackageInfo = false;
  private readonly location = inject(Location);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly eventService = inject(EventService);
  protected readonly row = EPerformanceComponents;

  /**
   * Provided by this component, so each open page has its own, while shared is the one store of
   * the app.
   */
  protected readonly store = inject(EventStore);
  protected readonly event = this.store.eventItem;
  /**
   * An empty set until the event is there, so the template can ask for a row at any time.
   */
  protected readonly rows = computed(() => {
    const event = this.event();
    return event ? getShownRows(event) : new Set<EPerformanceComponents>();
  });
  protected readonly hasFailed = signal(false);
  /**
   * Undefined until the package is in the shared store. Until then followPackageButton leaves the
   * button alone.
   */
  private readonly pkg = follow(this.shared, () =>
    PackageSelectors.selectPackage(this.store.packageId()),
  );

  constructor() {
    // Enabled from the start: if the package never loads, this label stays and book still leads to
    // the page of the package.
    patchState(this.store, {
      bookingButton: { primaryLabel: 'package.performance.button.footer', disabled: false },
    });
    // The package reaches the page through pkg, so the return value isn't needed.
    inject(PackageProvider).getPackageById$(this.store.packageId(), true);
    followPackageButton({
      pkg: this.pkg,
      isOnScreen: this.isOnScreen,
      store: this.store,
      show: (bookingButton) => patchState(this.store, { bookingButton }),
    });
    // Comes before load because actions are not replayed: an answer without a listener would be
    // lost. It also has to run in the constructor, as takeUntilDestroyed without an argument needs
    // an injection context.
    this.followAnswers();
    this.load();
  }

  ionViewWillEnter(): void {
    // Makes the effect in followPackageButton run again, so a presale that began in the meantime
    // shows on the button at once.
    this.isOnScreen.set(true);
    const state = this.location.getState() as { fromPackageInfo?: boolean } | null;
    // It may have been open before, below the package.
    this.fromPackageInfo ||= !!state?.fromPackageInfo;
  }

  /**
   * Ionic keeps a covered page alive. From here on the presale is no longer waited for, and a
   * failed request can't open a dialog over another page.
   */
  ionViewWillLeave(): void {
    this.isOnScreen.set(false);
  }

  /**
   * Serves the first request and each new try. The outcome arrives in followAnswers, not here.
   */
  protected load(): void {
    const [packageId, eventId] = [this.store.packageId(), this.store.eventId()];
    // Takes the note away while the new request is under way.
    this.hasFailed.set(false);
    this.shared.dispatch(
      PackageActions.fetchPerformanceForPackage({
        packageId,
        eventId,
        queryData: {
          basic: true,
          additional: true,
          details: true,
          recommendationImpact: true,
          performanceinfo: true,
          performanceId: this.store.performanceId(),
        },
      }),
    );
  }

  /** The page of the package also says when it could not be loaded. */
  protected book(): void {
    const pkg = this.pkg();
    // Goes straight to the reservation only if the package is loaded, its page has been seen and
    // the presale has begun. With a start one hour from now the last condition fails, and the
    // visitor lands on the page of the package, which can explain the date.
    if (pkg && this.fromPackageInfo && !isBeforePresale(pkg)) void this.packageWay.configure(pkg);
    else
      void this.navController.navigateForward([
        '/app',
        this.routerService.currentTab,
        'package',
        this.store.packageId(),
      ]);
  }

  private followAnswers(): void {
    // Every open page of this kind hears all answers, so each has to pick its own. Both ids are
    // compared as keys, since one side may be the number 7 and the other the text '7'.
    const isOwn = (eventId: unknown) => isSameId(String(eventId), this.store.eventId());
    this.actions$
      .pipe(
        ofType(PackageActions.fetchPerformanceForPackageSuccess),
        filter(({ eventItem }) => isOwn(eventItem.id)),
        takeUntilDestroyed(),
      )
      .subscribe(({ eventItem }) => {
        const { partnerId } = eventItem.basicEventInfo;
        // An event without a partner needs no check.
        if (partnerId)
          this.shared.dispatch(MonitoringActions.checkPartnerStatus({ partnerIds: [partnerId] }));
        // Runs after each answer, as the new event can change the height of the content. The
        // content is undefined if it isn't rendered yet.
        this.store.detectScrollbarAndToggleFooter(this.content());
      });
    this.actions$
      .pipe(
        ofType(PackageActions.fetchPerformanceForPackageError),
        filter(({ eventId }) => isOwn(eventId)),
        takeUntilDestroyed(),
      )
      .subscribe(({ isUnknown }) => {
        // Only an unknown event ends the visit. Other failures, and those that arrive while
        // another page is in front, show the note, from where load can be tried again.
        if (isUnknown && this.isOnScreen()) void this.leave();
        else this.hasFailed.set(true);
      });
  }

  /**
   * Tells the visitor that the event can't be booked, and goes back once the dialog is closed.
   */
  private async leave(): Promise<void> {
    const { role } = await this.overlays.ask({
      subHeader: 'performance.notbookable.eventpast',
      buttons: [{ text: 'Ok', role: 'cancel' }],
    });
    const address = `app/${this.routerService.currentTab}/package/${this.store.packageId()}`;
    // Asked a second time because the dialog may stay open for long, and the visitor may be
    // elsewhere by then.
    if (role && this.isOnScreen()) await this.routerService.goBack(this.routerOutlet, address);
  }
}
