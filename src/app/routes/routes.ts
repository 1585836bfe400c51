import { inject, Type } from '@angular/core';
import { CanActivateFn, Route, Router, Routes } from '@angular/router';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { RouterService } from '../../core/navigation/router.service';
import { pause } from '../../core/pages/pause';
import { afterSwipe } from '../../core/pages/swipe-back';
import { components as checkoutPages } from '../../payment/checkout/components';
import { withLogin } from '../../session/guard/auth.guard';
import { AppContainerComponent } from '../container/app-container.component';
import { ChildOverrides, getChildRoutes } from './child-routes';
import { editionScreen } from './edition-screen';
import { appRedirects, toHome } from './redirects';
import { RouteNotFoundComponent } from './route-not-found.component';
import { signUp, signUpResult } from './sign-up';
import { subscriptionInfo } from './subscription-info';
import { withOrderEnds } from './with-order-ends';

const checkout = { loadComponent: withOrderEnds(editionScreen(checkoutPages)) };

export interface RouteOptions {
  overrides?: ChildOverrides & { IntroPage?: Type<unknown> };
  /** Further tabs; each gets the screens that open inside every tab. */
  additionalRoutes?: Routes;
  additionalRootRoutes?: Routes;
  additionalChildRoutes?: Routes;
  additionalRedirects?: Routes;
}

/** An unknown address changes nothing. Only the first one has no screen to stay on. */
const stayOrStart: CanActivateFn = () => {
  const router = inject(Router);
  const isKnown = inject(RouterService).canActivate();
  return isKnown || (router.navigated ? false : router.parseUrl(INITIAL_HREF));
};

export function getRoutes({
  overrides = {},
  additionalRoutes = [],
  additionalRootRoutes = [],
  additionalChildRoutes = [],
  additionalRedirects = [],
}: RouteOptions = {}): Routes {
  const inEveryTab = [...getChildRoutes(overrides), ...additionalChildRoutes];
  const tab = (path: string, screen: Route): Route => ({
    path,
    children: [{ path: '', pathMatch: 'full', ...screen }, ...inEveryTab],
  });

  const routes: Routes = [
    ...appRedirects,
    ...additionalRedirects,
    {
      path: 'app',
      component: AppContainerComponent,
      canActivate: [() => pause().then(() => true)],
      children: [
        toHome,
        tab('home', { loadComponent: () => import('../../content/home/home.page') }),
        tab('calendar', { loadComponent: () => import('../../discovery/calendar/calendar.page') }),
        tab('calendar-list-tab', {
          loadComponent: () => import('../../discovery/calendar/list/calendar-list-tab.page'),
        }),
        tab('my-events', {
          loadComponent: () => import('../../orders/my-events/my-events.page'),
        }),
        tab('community', {
          loadComponent: () => import('../../content/community/community.page'),
        }),
        tab('hosts', {
          loadComponent: () => import('../../discovery/hosts/list/host-list.page'),
        }),
        tab('hosts-map', {
          loadComponent: () => import('../../discovery/hosts/map/hosts-map.page'),
        }),
        tab('favourites', {
          loadComponent: () => import('../../event/favourites/favourites-list.page'),
        }),
        tab('user', { loadComponent: () => import('../../user/account/user.page') }),
        {
          path: 'order-overview',
          children: [
            {
              path: '',
              pathMatch: 'full',
              loadComponent: () => import('../../orders/overview/order-overview.page'),
              data: { rootPage: true },
            },
            {
              path: 'ticket-details/:orderItemId',
              redirectTo: '/app/user/ticket-details/:orderItemId',
            },
          ],
        },
        ...additionalRoutes.map((route) => ({
          ...route,
          children: [...(route.children ?? []), ...inEveryTab],
        })),
      ],
    },
    {
      path: 'intro',
      ...(overrides.IntroPage
        ? { component: overrides.IntroPage }
        : { loadComponent: () => import('../../content/onboarding/default-intro.page') }),
    },
    {
      path: 'landing-page/:queryItemId',
      loadComponent: () => import('../../content/landing/query-item-landing.page'),
    },
    {
      path: 'finishedorder',
      loadComponent: () => import('../../orders/finished/finished-order.page'),
    },
    {
      path: 'finishedorder-subscription/:eventId',
      loadComponent: () => import('../../orders/finished/finished-order-subscription.page'),
    },
    {
      path: 'payment',
      ...withLogin,
      children: [
        toHome,
        {
          path: 'checkout/:eventId/:performanceId',
          ...checkout,
        },
        { path: 'checkout', ...checkout },
        {
          path: 'info',
          loadComponent: () => import('../../payment/cards/stored-cards/payment-info.page'),
        },
      ],
    },
    {
      path: 'qr-scanner',
      loadComponent: () => import('../../device/scanner/qr-scanner.page'),
    },
    { path: 'reservation', loadChildren: () => import('../../seatplan/reservation.routes') },
    {
      path: 'cart/:eventId/:performanceId',
      ...withLogin,
      loadComponent: () => import('../../cart/page/cart-configuration.page'),
    },
    { path: 'subscription-sign-up/:subscriptionId', ...withLogin, ...signUp },
    { path: 'subscription-info', children: subscriptionInfo },
    { path: 'subscription-sign-up-landing/:subscriptionId', ...withLogin, ...signUpResult },
    {
      path: 'subscription-options',
      ...withLogin,
      loadComponent: () => import('../../memberships/options/subscription-options.page'),
    },
    {
      path: 'contribution-option/:contributionOptionId',
      ...withLogin,
      loadComponent: () =>
        import('../../memberships/contributions/donation/contribution-options.page'),
    },
    {
      path: 'referrallandingpage',
      loadComponent: () => import('../../memberships/referral/landing/referral-landing.page'),
    },
    {
      path: 'package-reservation/:id',
      ...withLogin,
      loadChildren: withOrderEnds(
        () => import('../../packages/reservation/package-reservation.routes'),
      ),
    },
    ...additionalRootRoutes,
    { path: '**', canActivate: [stayOrStart], component: RouteNotFoundComponent },
  ];
  return routes.map((route) =>
    route.redirectTo ? route : { ...route, canMatch: [afterSwipe, ...(route.canMatch ?? [])] },
  );
}
