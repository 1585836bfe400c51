/*
 * Puts the visitor's wish list and tickets into tabs, whose number depends on the sales channel's
 * configuration and on whether tickets are open. On entering, onEnter asks findWantedTab for a
 * kind of tab, looks up its position in the current tabs() and selects it; when nothing is wanted
 * or found, the tab stays as it is. changeTab handles a switch: it tells the store whether the
 * archive is in view and points the header at the content of the new tab. SuperTabsService is
 * provided on the component, so each instance of the page has its own.
 */
import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonLabel } from '@ionic/angular/ion-label';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { RouterService } from '../../core/navigation/router.service';
import { OnEnterBase } from '../../core/pages/on-enter-base';
import FavouritesListPage from '../../event/favourites/favourites-list.page';
import { LoginButtonComponent } from '../../session/login/login-button/login-button.component';
import { OrdersActions } from '../../store/actions/orders.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { isSoon } from '../../store/model/order';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { OrdersSelectors } from '../../store/selectors/orders.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { SuperTabButtonComponent } from '../../ui/super-tabs/super-tab-button.component';
import { SuperTabComponent } from '../../ui/super-tabs/super-tab.component';
import { SuperTabsContainerComponent } from '../../ui/super-tabs/super-tabs-container.component';
import { SuperTabsToolbarComponent } from '../../ui/super-tabs/super-tabs-toolbar.component';
import { SuperTabsComponent, TabChange } from '../../ui/super-tabs/super-tabs.component';
import { SuperTabsService } from '../../ui/super-tabs/super-tabs.service';
import { TabTitleComponent } from '../../ui/tabbar-header/tab-title.component';
import { TabbarHeaderComponent } from '../../ui/tabbar-header/tabbar-header.component';
import { isCancelled } from '../cards/is-cancelled';
import { NewTickets } from '../data/new-tickets';
import { TicketAccess } from '../data/ticket-access';
import { OrdersTabComponent } from '../overview/orders-tab.component';

const WISHES = { id: 'tab0', label: 'menu.favourites', kind: 'favourites' } as const;
/**
 * Shares its id with TICKETS, which works because tabs() puts at most one of the two into the
 * list. A selector such as #tab1 therefore still means a single tab.
 */
const LOGIN = { id: 'tab1', label: 'order-overview.my-tickets', kind: 'login' } as const;
const TICKETS = { id: 'tab1', label: 'order-overview.my-tickets', kind: 'my-tickets' } as const;
const ARCHIVE = { id: 'tab2', label: 'order-overview.archive', kind: 'archive' } as const;

/** Wishes and tickets side by side, as a tab. */
@Component({
  selector: 'nv-my-events',
  templateUrl: './my-events.page.html',
  styleUrl: './my-events.page.scss',
  providers: [SuperTabsService],
  imports: [
    BackgroundDirective,
    DynamicHeaderDirective,
    FavouritesListPage,
    IonContent,
    IonHeader,
    IonLabel,
    LoginButtonComponent,
    OrdersTabComponent,
    SuperTabButtonComponent,
    SuperTabComponent,
    SuperTabsComponent,
    SuperTabsContainerComponent,
    SuperTabsToolbarComponent,
    TabTitleComponent,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class MyEventsPage extends OnEnterBase {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly areTicketsOpen = inject(TicketAccess).isOpen;
  private readonly newTickets = inject(NewTickets);
  private readonly routerService = inject(RouterService);
  private readonly location = inject(Location);
  private readonly header = viewChild(DynamicHeaderDirective);
  private readonly superTabs = viewChild.required(SuperTabsComponent);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * With tickets open and a wish list, the favourites, tickets and archive are at 0, 1 and 2;
   * without a wish list, the tickets move to 0 and the archive to 1. With tickets closed a single
   * tab is left. Positions shift, so code has to find a tab by its kind and not by a fixed number.
   */
  protected readonly tabs = computed(() => {
    const { wishlist } = this.saleschannelConfig().APP_CONFIG;
    if (this.areTicketsOpen()) return [...(wishlist ? [WISHES] : []), TICKETS, ARCHIVE];
    return [wishlist ? WISHES : LOGIN];
  });
  /**
   * flatMap drops the login tab by way of the empty array and turns the others into selectors such
   * as "#tab0 ion-content". changeTab builds selectors of the same form, so both must change
   * together.
   */
  protected readonly scrollers = computed(() =>
    this.tabs().flatMap(({ id, kind }) => (kind === 'login' ? [] : `#${id} ion-content`)),
  );
  protected readonly showFriendsWishlist = computed(
    () => !!this.saleschannelConfig().APP_CONFIG.pages.favouritesList?.showFriendsWishlist,
  );
  protected readonly config = computed(() => ({
    tabsButtonConfig: this.saleschannelConfig().APP_CONFIG.pages.myEvents?.tabsButtonConfig,
    sideMenu: 'right' as const,
    sideMenuThreshold: 400,
  }));

  /**
   * Ionic calls this by its name whenever the page has finished entering. While the session is not
   * initialized, nothing is fetched from here.
   */
  ionViewDidEnter(): void {
    if (readNow(this.store, AuthSelectors.selectInitialized))
      this.store.dispatch(OrdersActions.fetchCurrentThrottled());
  }

  protected override onEnter(): void {
    const wanted = this.findWantedTab();
    // A kind that is not among the tabs gives -1 and selects nothing, as with "my-tickets" while
    // tickets are closed. superTabs is a required query that throws when read before the view
    // exists, so a selection needs a rendered page.
    const index = this.tabs().findIndex(({ kind }) => kind === wanted);
    if (index >= 0) this.superTabs().selectTab(index, false);
  }

  /** Otherwise the page is as the visitor has left it. */
  private findWantedTab(): string | undefined {
    // Must come before the look at the previous address: new tickets are to be shown even to
    // somebody who returns from a page below this one.
    if (this.newTickets.take()) return TICKETS.kind;
    // The browser's own "back" leaves the address before alone: that is this page.
    if (this.routerService.previousUrl.startsWith('/app/my-events')) return undefined;
    // The state can be null, and taking a property out of null would throw, hence the empty
    // object. A tab named here wins over an order that is soon.
    const { tab } = (this.location.getState() ?? {}) as { tab?: string };
    if (tab) return tab;
    // Reads the orders that are not archived. One that is soon and not cancelled is enough to ask
    // for the tickets; an empty list asks for nothing.
    const orders = readNow(this.store, OrdersSelectors.selectOrders(false));
    const isOnTheWay = orders.some((order) => isSoon(order) && !isCancelled(order));
    return isOnTheWay ? TICKETS.kind : undefined;
  }

  /**
   * The index counts within the current tabs(), so it must come from the same list. The header is
   * an optional query and is skipped while it has no match.
   */
  protected changeTab({ index }: TabChange): void {
    const tab = this.tabs()[index];
    this.store.dispatch(OrdersActions.tabChanged({ isArchived: tab.kind === 'archive' }));
    this.header()?.refreshState(`#${tab.id} ion-content`);
  }
}
