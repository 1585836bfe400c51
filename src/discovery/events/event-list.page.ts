import { Location } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnInit,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import { ContentItemComponent } from '../../content/item/content-item.component';
import { RouterService } from '../../core/navigation/router.service';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContentItemTypes } from '../../store/model/content.enums';
import { EventItem } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { QueryItem } from '../../store/model/query-item';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { EmptyListNoteComponent } from '../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { EventListBannerComponent } from './banner/event-list-banner.component';
import { EventListStore } from './event-list.store';

interface NavigationState {
  item?: QueryItem;
  fromSearch?: boolean;
  embedded?: boolean;
}

/** All events of a category, of a venue, or of a tag. */
@Component({
  selector: 'nv-event-list-page',
  templateUrl: './event-list.page.html',
  styleUrl: './event-list.page.scss',
  providers: [EventListStore],
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    ContentItemComponent,
    DynamicHeaderDirective,
    EmptyListNoteComponent,
    EventListBannerComponent,
    FailedNoteComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    IonRefresher,
    IonRefresherContent,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    SessionWaitComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class EventListPage implements OnInit {
  readonly hostId = input<Id>();
  readonly queryItem = input<QueryItem>();
  readonly queryItemId = input<Id>();
  readonly embedded = input(false, { transform: booleanAttribute });
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly routerService = inject(RouterService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly state = (inject(Location).getState() ?? {}) as NavigationState;
  protected readonly store = inject(EventListStore);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly isEmbedded = computed(() => this.state.embedded || this.embedded());
  protected readonly config = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.eventList ?? {},
  );
  protected readonly type = ContentItemTypes.EventItem;
  protected readonly placeholders = [1, 2, 3, 4];

  constructor() {
    addIcons({ searchOutline });
  }

  ngOnInit(): void {
    const { item, fromSearch } = this.state;
    this.store.open({
      hostId: this.hostId(),
      queryItem: item || this.queryItem(),
      queryItemId: this.queryItemId(),
      fromSearch,
    });
  }

  ionViewWillEnter(): void {
    this.store.load();
  }

  protected openEvent({ id, selectedPerformance }: EventItem): void {
    this.navigate('performances', id, ...(selectedPerformance ? [selectedPerformance.id] : []));
  }

  protected openSearch(): void {
    this.navigate('search');
  }

  private navigate(screen: string, ...ids: Id[]): void {
    const prefix = this.routerService.getPrefix();
    void this.router.navigate([prefix + screen, ...ids], { relativeTo: this.route });
  }
}
