/*
 * Loads one event through the store and shows what comes back. The constructor waits for the
 * session, then dispatches the fetch; the answer arrives as the event signal, and an error arrives
 * through the failure signal. Once the event is complete enough, a one-time effect asks for its
 * videos and reports it as shown. The video player is a DOM node that the page puts in and takes
 * out itself, so the node and the playing flag have to change together.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, merge, take } from 'rxjs';
import { Today } from '../../../core/pages/today';
import { BrightcoveService } from '../../../device/brightcove/brightcove.service';
import { ShareFABComponent } from '../../../people/share/share-fab.component';
import { EventsActions } from '../../../store/actions/events.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { ImageDimensionType } from '../../../store/model/content.enums';
import { BrightcoveVideo } from '../../../store/model/image';
import { Performance } from '../../../store/model/performance';
import { AppSelectors } from '../../../store/selectors/app.selectors';
import { CookiesSelectors } from '../../../store/selectors/cookies.selectors';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { ImageSliderComponent } from '../../../ui/image-slider/image-slider.component';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';
import { SuperTabButtonComponent } from '../../../ui/super-tabs/super-tab-button.component';
import { SuperTabComponent } from '../../../ui/super-tabs/super-tab.component';
import { SuperTabsContainerComponent } from '../../../ui/super-tabs/super-tabs-container.component';
import { SuperTabsToolbarComponent } from '../../../ui/super-tabs/super-tabs-toolbar.component';
import { SuperTabsComponent } from '../../../ui/super-tabs/super-tabs.component';
import { SuperTabsService } from '../../../ui/super-tabs/super-tabs.service';
import { BookingProgressComponent } from '../../booking/booking-progress.component';
import { BookingService } from '../../booking/booking.service';
import { EventService } from '../../data/event.service';
import { EventStore } from '../event.store';
import { injectFailure } from '../failure';
import { EventLoadingComponent } from '../loading/event-loading.component';
import { EventInfoComponent } from './event-info.component';
import { EventMediaComponent } from './event-media.component';
import { PerformanceDateComponent } from './performance-date.component';

/** One event: its picture stays in sight, its dates, words and videos lie side by side below it. */
@Component({
  selector: 'nv-event-page',
  templateUrl: './hollin-event.page.html',
  styleUrl: './hollin-event.page.scss',
  providers: [EventStore, SuperTabsService],
  imports: [
    BackButtonComponent,
    BookingProgressComponent,
    EmptyComponent,
    EventInfoComponent,
    EventLoadingComponent,
    EventMediaComponent,
    FailedNoteComponent,
    ImageSliderComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonLabel,
    IonTitle,
    IonToolbar,
    PerformanceDateComponent,
    SessionWaitComponent,
    ShareFABComponent,
    SuperTabButtonComponent,
    SuperTabComponent,
    SuperTabsComponent,
    SuperTabsContainerComponent,
    SuperTabsToolbarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HollinEventPage {
  private readonly shared = inject<Store<RootState>>(Store);
  private readonly booking = inject(BookingService);
  private readonly brightcove = inject(BrightcoveService);
  private readonly route = inject(ActivatedRoute);
  /**
   * Required: reading it throws while the template has no such element, so it is read in handlers
   * and not in the constructor.
   */
  private readonly player = viewChild.required<ElementRef<HTMLElement>>('player');
  protected readonly eventService = inject(EventService);
  protected readonly store = inject(EventStore);
  protected readonly event = this.store.eventItem;
  /**
   * Has to be created here, since it injects its stream of actions, and after the store whose id
   * it compares with.
   */
  protected readonly failure = injectFailure(this.store.eventId);
  protected readonly videos = signal<readonly BrightcoveVideo[]>([]);
  protected readonly videoIsPlaying = signal(false);
  /** Whoever wants to read comes with this flag. */
  protected readonly initialTab = inject(Router).currentNavigation()?.extras.state?.['info']
    ? 1
    : 0;
  /**
   * The configuration signal is read once, at creation; a later change does not reach these tabs.
   */
  protected readonly tabs = {
    tabsButtonConfig:
      inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.performancePage?.tabsButtonConfig,
  };
  private readonly picture = this.shared.selectSignal(
    AppSelectors.selectImageTypeDimensions(ImageDimensionType.Full),
  );
  /**
   * A CSS ratio: 1600 by 900 becomes "1600 / 900". A missing or zero side gives undefined rather
   * than an unusable ratio.
   */
  protected readonly ratio = computed(() => {
    const { width, height } = this.picture() ?? {};
    return width && height ? `${width} / ${height}` : undefined;
  });

  constructor() {
    // An id that is not a number cannot be asked for. The page says so and ends here, before the
    // effect and the subscription that would load it.
    if (Number.isNaN(this.store.eventId())) {
      this.failure.set('unknown');
      return;
    }
    const opened = effect(() => {
      const eventItem = this.event();
      // The event may be in the store without these parts. Returning here keeps the effect alive,
      // and it runs again when the event changes.
      if (!eventItem?.eventDetails || !eventItem.additionalEventInfo) return;
      // Done once per page: a later reload of the event neither asks for the videos again nor
      // reports it as shown a second time.
      opened.destroy();
      untracked(() => {
        const videos = eventItem.eventDetails?.videos ?? [];
        const account = eventItem.additionalEventInfo!.partnerInformation?.brightcoveParameters;
        // Without an account there is nobody to ask, and the list of videos stays empty; the event
        // is still reported as shown.
        if (account)
          this.brightcove.fetchVideos(videos, account, (found) => this.videos.set(found));
        const performanceId = this.store.performanceId();
        this.shared.dispatch(EventsActions.show({ eventItem, performanceId }));
      });
    });
    // Completes after the first true value, so a later change of the flag does not load again.
    const hasSession$ = this.shared
      .select(CookiesSelectors.cookiesInitialized)
      .pipe(filter(Boolean), take(1));
    // Loads for the session and again whenever next$ emits, until the page is destroyed.
    merge(hasSession$, inject(Today).next$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.load());
  }

  /**
   * Ionic can keep a page alive under the next one, so being left does not destroy it. Without
   * this a video would play on out of sight.
   */
  ionViewWillLeave(): void {
    this.closePlayer();
  }

  protected load(): void {
    // Cleared before the dispatch, so that an old failure goes away and one from this try can
    // still set it.
    this.failure.set(undefined);
    const [eventId, performanceId] = [this.store.eventId(), this.store.performanceId()];
    const queryData = this.eventService.getPerformanceQueryData({ eventId, performanceId });
    this.shared.dispatch(EventsActions.fetch({ queryData }));
  }

  protected book(performance: Performance): void {
    const eventItem = this.event();
    // A tap can do nothing before the event is there, as the booking needs it along with the
    // evening.
    if (!eventItem) return;
    const evening = { eventItem, performance, route: this.route };
    void this.booking.checkPresaleAndOpenSeatPlanOrBestSeat(evening);
  }

  protected async openPlayer(videoId: string): Promise<void> {
    const account = this.event()?.additionalEventInfo?.partnerInformation?.brightcoveParameters;
    if (!account) return;
    // The old player goes first. Otherwise two could stand side by side, and the check after
    // loading would find the old one and take a failed load for a good one.
    this.removeVideoNode();
    // Set before the wait, so the page changes with the tap and not when the player has arrived.
    this.videoIsPlaying.set(true);
    const place = this.player().nativeElement;
    await this.brightcove.loadPlayer(videoId, account, place);
    // One that could not be loaded gives the picture back.
    if (!place.querySelector('video-js')) this.videoIsPlaying.set(false);
  }

  protected closePlayer(): void {
    this.removeVideoNode();
    this.videoIsPlaying.set(false);
  }

  private removeVideoNode(): void {
    // Takes direct children of the place and leaves deeper nodes alone. The list is a fixed
    // snapshot, so removing nodes does not disturb the loop.
    this.player()
      .nativeElement.querySelectorAll(':scope > video-js')
      .forEach((video) => video.remove());
  }
}
