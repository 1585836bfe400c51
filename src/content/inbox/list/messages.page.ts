/*
 * Shows the two inboxes as tabs with virtually scrolled lists, and turns gestures and taps into
 * store actions. The page holds no messages itself: it reads them from the store through signals
 * and dispatches the actions of the inbox whose key it is given. Pull and scroll gestures listen
 * for the outcome of their action and end once it arrives. A clock signal ticks while the page is
 * shown, driven by the Ionic view hooks, which also have the lists measured again after entering.
 */
import {
  CdkFixedSizeVirtualScroll,
  CdkVirtualForOf,
  CdkVirtualScrollViewport,
} from '@angular/cdk/scrolling';
import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import { EMPTY, forkJoin, map, switchMap, take, timer } from 'rxjs';
import { RouterService } from '../../../core/navigation/router.service';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Message } from '../../../store/model/message';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';
import { TabButtonComponent } from '../../../ui/tabs/tab-button.component';
import { TabComponent } from '../../../ui/tabs/tab.component';
import { TabsContainerComponent } from '../../../ui/tabs/tabs-container.component';
import { TabsToolbarComponent } from '../../../ui/tabs/tabs-toolbar.component';
import { TabsComponent } from '../../../ui/tabs/tabs.component';
import { TabsService } from '../../../ui/tabs/tabs.service';
import { INBOX_GROUPS, InboxGroup, InboxKey } from '../data/inbox-groups';
import { MessageRowComponent } from './message-row.component';

/** A pull or a scroll that wants to hear when it is done. */
interface Gesture {
  /**
   * Ends the spinner of the gesture. Until it is called, Ionic treats the gesture as still
   * running.
   */
  complete(): unknown;
}

/**
 * Height of a row in rem. With a root font size of 16px a row is 6.25 × 16 = 100px, with 20px it
 * is 125px. The fixed size strategy works out positions from this number, so the styles of a row
 * have to agree with it.
 */
const ROW_REM = 6.25;

/** Both inboxes side by side. */
@Component({
  selector: 'nv-messages',
  templateUrl: './messages.page.html',
  styleUrl: './messages.page.scss',
  providers: [TabsService],
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    CdkFixedSizeVirtualScroll,
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    DynamicHeaderDirective,
    EmptyComponent,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonRefresher,
    IonRefresherContent,
    IonTitle,
    IonToolbar,
    MessageRowComponent,
    SessionWaitComponent,
    TabButtonComponent,
    TabComponent,
    TabsComponent,
    TabsContainerComponent,
    TabsToolbarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MessagesPage {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly destroyRef = inject(DestroyRef);
  private readonly viewports = viewChildren(CdkVirtualScrollViewport);
  /**
   * A caller may name the tab to start with in the navigation state. Without a state, or without a
   * filter in it, the messages tab is chosen.
   */
  private readonly state = inject(Location).getState() as { filter?: InboxKey } | null;
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly routerService = inject(RouterService);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  protected readonly tabsConfig =
    inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.messages?.tabsButtonConfig;
  protected readonly filter = signal<InboxKey>(this.state?.filter || 'messages');
  /**
   * Built once, in the order of the tabs. The call to show() uses the store, so this field has to
   * stay below it: field initialisers run from top to bottom.
   */
  protected readonly inboxes = [this.show('messages'), this.show('recommendations')];
  /** Rows grow with the text that the visitor has chosen. */
  protected readonly rowHeight =
    ROW_REM * parseFloat(getComputedStyle(document.documentElement).fontSize);
  protected readonly placeholders = [1, 2, 3, 4, 5];

  /**
   * Drives the clock below. On true, timer(0, 1000) ticks at once, so the time is fresh on return,
   * and then every second. On false, switchMap drops the timer for EMPTY, while the outer stream
   * lives on and can start a new timer later.
   */
  private readonly isShown = signal(false);
  /** Stands still while nobody looks. */
  protected readonly now = toSignal(
    toObservable(this.isShown).pipe(
      switchMap((isShown) => (isShown ? timer(0, 1000) : EMPTY)),
      map(() => Date.now()),
    ),
    { initialValue: Date.now() },
  );

  constructor() {
    addIcons({ trashOutline });
  }

  ionViewWillEnter(): void {
    this.isShown.set(true);
  }

  /** Before that the lists have no height. */
  ionViewDidEnter(): void {
    // The viewport measures itself when it is created, which can be before the page has its size.
    // Without a second look it could render too few rows.
    this.viewports().forEach((viewport) => viewport.checkViewportSize());
  }

  ionViewDidLeave(): void {
    // Ionic may keep a page in the outlet after it is left, so the clock is stopped here and not
    // just on destruction.
    this.isShown.set(false);
  }

  protected goHome(): void {
    void this.routerService.goBack(this.routerOutlet, `app/${this.routerService.currentTab}`);
  }

  protected segmentChanged(value?: string): void {
    this.filter.set(value as InboxKey);
  }

  /**
   * Ends the pull once both the list and the count of this inbox have an outcome, success or
   * error. forkJoin emits when each source has completed, which is what take(1) is for: without it
   * the pull would never end.
   */
  protected refresh(pull: Gesture, key: InboxKey): void {
    const { fetchSuccess, fetchError, countNewSuccess, countNewError, refresh } =
      this.actionType(key);
    forkJoin([
      this.actions$.pipe(ofType(fetchSuccess, fetchError), take(1)),
      this.actions$.pipe(ofType(countNewSuccess, countNewError), take(1)),
    ])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => pull.complete());
    // Dispatched after subscribing, because the action stream does not replay: an outcome that
    // came earlier would be missed.
    this.store.dispatch(refresh());
  }

  /**
   * Like refresh(), but waits for the list alone, as no count is awaited here. An error ends the
   * scroll too, so that the visitor can try again.
   */
  protected loadMore(scroll: Gesture, key: InboxKey): void {
    const { fetchSuccess, fetchError, loadMore } = this.actionType(key);
    this.actions$
      .pipe(ofType(fetchSuccess, fetchError), take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => scroll.complete());
    this.store.dispatch(loadMore());
  }

  protected retry(key: InboxKey): void {
    // The same action as a pull, with no gesture that waits for the outcome.
    this.store.dispatch(this.actionType(key).refresh());
  }

  protected openMessage(messageId: number, key: InboxKey): void {
    // The key travels in the navigation state, since the address holds just the id. The details
    // page searches that inbox first and, seeing a key, leaves the marking as read to the next
    // line.
    void this.router.navigate([messageId], { relativeTo: this.route, state: { type: key } });
    this.store.dispatch(this.actionType(key).open({ messageId, clicked: true }));
  }

  protected archiveMessage(messageId: number, key: InboxKey, slidingItem: IonItemSliding): void {
    this.store.dispatch(this.actionType(key).archive({ messageId, archived: true }));
    // Virtual scrolling reuses row elements, so one left open could turn up again around another
    // message.
    void slidingItem.close();
  }

  /**
   * Messages are told apart by id, so a row keeps its element when a fetch brings the same message
   * as a new object. It uses no instance state and can be handed over as a bare function.
   */
  protected readonly trackById = (_index: number, { id }: Message): number => id;

  private actionType(key: InboxKey): InboxGroup['actions'] {
    return INBOX_GROUPS[key].actions;
  }

  /**
   * Gathers the signals for one tab. The selectors are bound once per key, and each signal follows
   * the store from then on.
   */
  private show(key: InboxKey) {
    const { selectors } = INBOX_GROUPS[key];
    const messages = this.store.selectSignal(selectors.selectOpen);
    // The virtual list needs an array, while the store hands out a keyed collection. The computed
    // signal copies it again just when the collection changes, not at each tick of the clock.
    return {
      key,
      messages: computed(() => [...messages().values()]),
      countNew: this.store.selectSignal(selectors.selectCountNew),
      loadState: this.store.selectSignal(selectors.selectLoadState),
    };
  }
}
