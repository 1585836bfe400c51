import { Location, NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { EventItem } from '../../store/model/event';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { FavouritesSelectors } from '../../store/selectors/favourites.selectors';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { TabTitleComponent } from '../../ui/tabbar-header/tab-title.component';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { CalendarEventItemComponent } from '../card/calendar-event-item.component';
import { NoFavouritesComponent } from './no-favourites.component';

/** The events that the visitor has a heart for: a page of its own, or a part of another. */
@Component({
  selector: 'nv-page-favourites-list',
  templateUrl: './favourites-list.page.html',
  styleUrl: './favourites-list.page.scss',
  imports: [
    BackButtonComponent,
    CalendarEventItemComponent,
    DynamicHeaderDirective,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    NgTemplateOutlet,
    NoFavouritesComponent,
    TabTitleComponent,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  host: { '[class.embedded]': 'isEmbedded()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class FavouritesListPage {
  readonly embedded = input(false, { transform: booleanAttribute });
  /** The router sets what no address names to undefined. */
  readonly showHeader = input(true, {
    transform: (value: unknown) => value === undefined || booleanAttribute(value),
  });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly state = inject(Location).getState() as {
    embedded?: boolean;
    noSearchbar?: boolean;
  } | null;
  private readonly authenticated = this.store.selectSignal(AuthSelectors.authenticated);
  private readonly hasSession = this.store.selectSignal(CookiesSelectors.cookiesInitialized);
  private readonly favourites = this.store.selectSignal(FavouritesSelectors.selectFavourites);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly placeholders = [1, 2, 3];
  protected readonly isFetching = this.store.selectSignal(FavouritesSelectors.isFetching);
  protected readonly events = computed(() => this.favourites().toArray());
  protected readonly isEmbedded = computed(() => this.embedded() || !!this.state?.embedded);
  /** Opened from a card, it is a page with a way back, and no tab. */
  protected readonly noSearchbar = !!this.state?.noSearchbar;

  constructor() {
    effect(() => {
      if (!this.hasSession() || !this.authenticated()) return;
      const { fetchPerformanceAlertCustomer } = PerformanceAlertsActions;
      this.store.dispatch(fetchPerformanceAlertCustomer({ reset: true }));
    });
  }

  protected openPerformancePage({ id, selectedPerformance }: EventItem): void {
    const isOpenedByItem = this.route.snapshot.paramMap.has('queryItemId');
    const performance = selectedPerformance ? [selectedPerformance.id] : [];
    void this.router.navigate(
      [...(isOpenedByItem ? ['..', '..'] : []), 'performances', id, ...performance],
      { relativeTo: this.route, queryParams: { preloaded: true } },
    );
  }

  protected navigateHome(): void {
    void this.router.navigateByUrl(`/${INITIAL_HREF}`);
  }
}
