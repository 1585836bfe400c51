/*
 * Frames one venue with three tabs: its events, a calendar and its details. The id is read once
 * from the route and resolved to a host through injectHost(); the first time that host is present,
 * the visit is reported to the store. Ionic's enter hook sets a flag that holds heavier content
 * back until the page has arrived. TabsService is provided by the component, so each instance of
 * the page has its own.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { HostsActions } from '../../../store/actions/hosts.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { QueryItem } from '../../../store/model/query-item';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { TabButtonComponent } from '../../../ui/tabs/tab-button.component';
import { TabComponent } from '../../../ui/tabs/tab.component';
import { TabsContainerComponent } from '../../../ui/tabs/tabs-container.component';
import { TabsToolbarComponent } from '../../../ui/tabs/tabs-toolbar.component';
import { TabsComponent } from '../../../ui/tabs/tabs.component';
import { TabsService } from '../../../ui/tabs/tabs.service';
import CalendarPage from '../../calendar/calendar.page';
import EventListPage from '../../events/event-list.page';
import { injectHost } from '../data/host-of';
import HostDetailPage from './host-detail.page';

/** Everything that a venue plays, as the list of a category would ask for it. */
const eventsOfVenue = (salesChannelKey: string): QueryItem => ({
  id: 1,
  uri: '/queryitem/client',
  appRoute: 'events',
  queryUri: '/events',
  queryData: {
    salesChannelKey,
    durationDays: 1000,
    stretchDates: false,
    basic: true,
    applyuserregion: false,
    limit: 20,
    eventstate: ['FULL', 'ACTIVE'],
    eventvisibility: ['QUERYITEM'],
    sortOrder: 'BEGIN',
  },
});

/** A house: what it plays, when, and how to get there. */
@Component({
  selector: 'nv-host-container',
  templateUrl: './host-container.page.html',
  styleUrl: './host-container.page.scss',
  providers: [TabsService],
  imports: [
    BackButtonComponent,
    CalendarPage,
    DynamicHeaderDirective,
    EventListPage,
    HostDetailPage,
    IonButtons,
    IonHeader,
    IonTitle,
    IonToolbar,
    TabButtonComponent,
    TabComponent,
    TabsComponent,
    TabsContainerComponent,
    TabsToolbarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HostContainerPage {
  private readonly store = inject(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Taken from the snapshot, so it stays fixed for the life of this instance. A missing parameter
   * becomes 0, as Number(null) is 0, and text that is no number becomes NaN.
   */
  protected readonly hostId = Number(inject(ActivatedRoute).snapshot.paramMap.get('hostId'));
  /**
   * injectHost() works on a signal, so the fixed id is wrapped in one.
   */
  protected readonly host = injectHost(signal(this.hostId)).host;
  protected readonly events = eventsOfVenue(this.saleschannelConfig().SALESCHANNEL);
  protected readonly tabsConfig = this.saleschannelConfig().APP_CONFIG.pages.host?.tabsButtonConfig;
  /**
   * These names also go into the selectors below, so they have to match the value attributes of
   * the nv-tab elements.
   */
  protected readonly tabs = ['events', 'calendar', 'info'];
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly header = viewChild(DynamicHeaderDirective);
  /**
   * For 'events' this gives "nv-tab[value=events] ion-content", the scrolling area inside that
   * tab.
   */
  protected readonly scrollerOf = (tab?: string) => `nv-tab[value=${tab}] ion-content`;
  /**
   * Needs tabs and scrollerOf to be initialised first, so the order of these fields matters.
   */
  protected readonly scrollers = this.tabs.map(this.scrollerOf);
  /** Three pages at once would hold up the way in. */
  protected readonly isEntered = signal(false);

  constructor() {
    // The host may not be there yet, so the effect waits for it and then destroys itself: one
    // visit is reported once, even if the host's data changes later. Effects run after the
    // constructor, which is why tracking is already assigned inside the callback. The dispatch is
    // untracked to keep signals read during it from becoming dependencies.
    const tracking = effect(() => {
      const host = this.host();
      if (!host) return;
      untracked(() => this.store.dispatch(HostsActions.clicked({ host })));
      tracking.destroy();
    });
  }

  ionViewDidEnter(): void {
    // Ionic calls this once the transition has ended. The flag is never set back, so content shown
    // because of it stays when the page is entered again.
    this.isEntered.set(true);
  }
}
