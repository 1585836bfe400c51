import { provideHttpClient } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Route, Router, Routes } from '@angular/router';
import {} from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { AuthGuard } from '../../session/guard/auth.guard';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { getChildRoutes } from './child-routes';
import { editionScreen } from './edition-screen';
import { getRoutes } from './routes';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class Screen {}

describe('addresses of the app', () => {
  let isLoggedIn = true;
  afterEach(() => (isLoggedIn = true));

  const open = async (address: string, routes: Routes = getRoutes()) => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter(routes),
        provideHttpClient(),
        startStore(),
        provideTranslateService(),
        { provide: AuthGuard, useValue: { canActivate: () => of(isLoggedIn) } },
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: { pages: {} } }) },
      ],
    });
    const router = TestBed.inject(Router);
    await router.navigateByUrl(address);
    return router;
  };

  it.each([
    ['/', '/app/home'],
    ['/events', '/app/home'],
    ['/events/3', '/app/home/events/3'],
    ['/performances/5/6', '/app/home/performances/5/6'],
    ['/seatplan/12/34', '/reservation/seatplan/12/34'],
    ['/reservation', '/app/home'],
    ['/app', '/app/home'],
    ['/payment', '/app/home'],
    ['/subscription-info', '/app/home'],
    ['/app/calendar/subscription-info', '/app/home'],
    ['/app/calendar/performances', '/app/home'],
    ['/myticket/9', '/app/user/ticket-details/9'],
    ['/app/order-overview/ticket-details/9', '/app/user/ticket-details/9'],
    ['/app/home/order-overview/ticket-details/9', '/app/user/ticket-details/9'],
    ['/app/home/voucherredeem/44', '/app/home/voucherredeem'],
    ['/host/5', '/app/hosts/host/5'],
    ['/host/5/events', '/app/hosts/host/5'],
    ['/community/messages/7', '/app/community/messages/7'],
    ['/app/calendar/performances/5/6', '/app/calendar/performances/5/6'],
    ['/subscription-info/4/quota/1/event/2/performance/3', undefined],
    // Somebody opens the app with an address that it does not have.
    ['/nowhere', '/app/home'],
  ])('%s opens %s', async (address, opened = address) => {
    expect((await open(address)).url).toBe(opened);
  });

  it('are closed to visitors where a user is at home', async () => {
    isLoggedIn = false;
    const router = await open('/app/home');
    const inEveryTab = [
      'payment/info',
      'voucherredeem',
      'order-overview',
      'ticket-details/9',
      'referral',
      'profile',
      'subscription-sign-up/4',
      'subscription-sign-up-landing/4',
      'subscription-options',
    ];
    const addresses = [
      ...inEveryTab.map((address) => `/app/user/${address}`),
      '/payment/checkout/5/6',
      '/payment/checkout',
      '/payment/info',
      '/cart/5/6',
      '/subscription-sign-up/4',
      '/subscription-sign-up-landing/4',
      '/subscription-options',
      '/contribution-option/3',
      '/package-reservation/2',
    ];
    for (const address of addresses)
      expect([address, await router.navigateByUrl(address)]).toEqual([address, false]);
  });

  it('stays where it is when an address is unknown', async () => {
    const router = await open('/app/calendar');
    expect(await router.navigateByUrl('/nowhere')).toBe(false);
    expect(router.url).toBe('/app/calendar');
  });

  it('takes the screens that an edition brings along', async () => {
    const lounge: Route = { path: 'lounge', children: [{ path: '', component: Screen }] };
    const routes = getRoutes({
      overrides: { IntroPage: Screen },
      additionalRoutes: [lounge],
      additionalRedirects: [{ path: 'bar', redirectTo: 'app/lounge/search' }],
    });
    expect((await open('/bar', routes)).url).toBe('/app/lounge/search');
    expect(routes.find(({ path }) => path === 'intro')?.component).toBe(Screen);
    const TicketDetailsPage: Route = { path: 'ticket-details/:orderItemId', component: Screen };
    expect(getChildRoutes({ TicketDetailsPage })).toContain(TicketDetailsPage);
  });

  it('shows the screen of the edition, else the one for all', async () => {
    class HollinScreen {}
    const screens = {
      default: () => Promise.resolve(Screen),
      hollin: () => Promise.resolve(HollinScreen),
    };
    expect(await editionScreen(screens, 'hollin')()).toBe(HollinScreen);
    expect(await editionScreen(screens, 'lmapp')()).toBe(Screen);
  });
});
