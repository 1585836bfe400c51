/*
 * Checks which tab the page shows when it is entered again, with one table row for each rule of
 * findWantedTab. Each run logs a visitor in, puts one order into the store, moves the page to the
 * archive and then sends a navigation to the page's address. The tab that is active afterwards is
 * compared with the row's last value.
 */
import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import { startStore } from '../../testing/start-store';
import { SuperTabsComponent } from '../../ui/super-tabs/super-tabs.component';
import { NewTickets } from '../data/new-tickets';
import MyEventsPage from './my-events.page';

/**
 * Positions that hold when there is a wish list and tickets are open, as set up below.
 */
const [WISHES, TICKETS, ARCHIVE] = [0, 1, 2];
/**
 * One hour ahead, which has to count as soon, while the date below is a whole day ahead and must
 * not.
 */
const soon = new Date(Date.now() + 3_600_000).toISOString();
const later = new Date(Date.now() + 86_400_000).toISOString();

// The columns are the name, the order's date, the history state, the previous address, whether
// tickets were just bought, and the expected tab. The last row combines a later date with a return
// from a page below, so the purchase alone can lead to the tickets.
it.each([
  ['stays as it was left', later, {}, '/app/home', false, ARCHIVE],
  ['shows the tickets before an evening', soon, {}, '/app/home', false, TICKETS],
  ['leaves them alone on the way back', soon, {}, '/app/my-events/search', false, ARCHIVE],
  ['opens what a link asks for', soon, { tab: 'favourites' }, '/app/home', false, WISHES],
  ['shows what was just bought', later, {}, '/app/my-events/search', true, TICKETS],
])('the page of a visitor %s', async (_, date, state, previousUrl, hasBought, index) => {
  const events = new Subject<NavigationEnd>();
  const root = { component: MyEventsPage, children: [] };
  const config = signal({ APP_CONFIG: { wishlist: true, pages: {} } });
  // The template is cut down to the bare tabs, which the page's required query still finds.
  // Nothing is bound to them, so changeTab does not run here.
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      provideHttpClient(),
      provideTranslateService(),
      startStore(),
      { provide: SALESCHANNEL_CONFIG, useValue: config },
      { provide: Location, useValue: { getState: () => state } },
      { provide: RouterService, useValue: { previousUrl } },
      { provide: ActivatedRoute, useValue: { component: MyEventsPage } },
      { provide: Router, useValue: { events, routerState: { snapshot: { root } } } },
    ],
  }).overrideComponent(MyEventsPage, {
    set: { imports: [SuperTabsComponent], template: '<nv-super-tabs />' },
  });
  const store = TestBed.inject(Store);
  store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true } }));
  const eventItem = { selectedPerformance: { id: '7', date } };
  const items = [{ id: 1, eventItem, tickets: [{ id: 1 }] }] as unknown as OrderItem[];
  store.dispatch(OrdersActions.fetchCurrentSuccess({ result: { items, resultsCount: 1 } }));
  const page = TestBed.createComponent(MyEventsPage);
  await page.whenStable();
  const tabs: SuperTabsComponent = page.debugElement.children[0].componentInstance;
  // No row asks for the archive, so ending there proves that the page left the tab alone.
  tabs.selectTab(ARCHIVE);
  if (hasBought) TestBed.inject(NewTickets).announce();
  // Has to come after the tab and the purchase are set, because the page decides at this moment.
  events.next(new NavigationEnd(1, '/app/my-events', '/app/my-events'));
  expect(tabs.activeTabIndex).toBe(index);
});
