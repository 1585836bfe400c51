/*
 * Builds the list of screens that a tab can open, with paths relative to that tab. A screen's code
 * is loaded when its route is first visited, and the router takes the default export of the file.
 * What several entries share, such as a screen or the need for a login, is an object spread into
 * them. The router takes the first entry that fits, so fixed words must stand before parameters in
 * the same place.
 */
import { Route, Routes } from '@angular/router';
import { components as bookingOptions } from '../../event/booking/page/components';
import { components as eventPages } from '../../event/page/components';
import { withTickets } from '../../orders/data/ticket-access';
import { withLogin } from '../../session/guard/auth.guard';
import { editionScreen } from './edition-screen';
import { toHome } from './redirects';
import { signUp, signUpResult } from './sign-up';
import { subscriptionInfo } from './subscription-info';

/**
 * Without it the usual ticket page is used. A route given here is not merged with the usual one,
 * so it has to bring its own path and, where needed, its own withTickets.
 */
export interface ChildOverrides {
  /** Replaces the whole entry of the ticket page. */
  TicketDetailsPage?: Route;
}

/**
 * One component for two texts: the entries gtc and privacy at the end of the list add a path and
 * the legalTextType that tells them apart.
 */
const legalText = { loadComponent: () => import('../../content/legal/legal-text.component') };

/**
 * Shared by the paths with and without a performance, so both show the same screen of the edition.
 */
const eventPage = { loadComponent: editionScreen(eventPages) };

/**
 * Has no guard itself: withTickets stands at the parent entry and so covers this child.
 */
const orderOverview = {
  loadComponent: () => import('../../orders/overview/order-overview.page'),
};

const favourites = {
  loadComponent: () => import('../../event/favourites/favourites-list.page'),
};

/**
 * Serves hosts and hosts/:queryItemId alike; the same goes for the events below.
 */
const hostList = { loadComponent: () => import('../../discovery/hosts/list/host-list.page') };

const eventList = { loadComponent: () => import('../../discovery/events/event-list.page') };

/** Screens that open inside every tab, so that the tab bar and the way back stay. */
export const getChildRoutes = ({ TicketDetailsPage }: ChildOverrides = {}): Routes => [
  {
    path: 'info-page/:queryItemId',
    // The address is written out in the import, here and further down, because the bundler can
    // split off only what it can read there.
    loadComponent: () => import('../../content/info/generic-info.page'),
  },
  {
    path: 'categories/:queryItemId',
    loadComponent: () => import('../../content/categories/category-list.page'),
  },
  {
    path: 'packages/:queryItemId',
    loadComponent: () => import('../../packages/list/package-list.page'),
  },
  { path: 'package/:id', loadComponent: () => import('../../packages/info/package-info.page') },
  {
    path: 'payment/info',
    ...withLogin,
    // withLogin is spread into the entry itself, so the guard belongs to this path and not to its
    // neighbours.
    loadComponent: () => import('../../payment/cards/stored-cards/payment-info.page'),
  },
  { path: 'events/:queryItemId', ...eventList },
  { path: 'events', ...eventList },
  {
    path: 'performances',
    children: [
      toHome,
      {
        path: ':eventId/ratingform',
        // This and the next entry stand before :eventId/:performanceId. Below it,
        // performances/301/rating would open the event page with "rating" as the performance.
        loadComponent: () => import('../../event/ratings/form/rating-form.page'),
      },
      {
        path: ':eventId/rating',
        loadComponent: () => import('../../event/ratings/list/rating.page'),
      },
      { path: ':eventId/:performanceId', ...eventPage },
      { path: ':eventId', ...eventPage },
    ],
  },
  {
    path: 'performancespackage/:packageId/:eventId/:performanceId',
    // Three parts after the name, so that the screen knows the package as well as the evening.
    loadComponent: () => import('../../packages/event/event-package.page'),
  },
  { path: 'booking/:eventId/:performanceId', loadComponent: editionScreen(bookingOptions) },
  { path: 'voucherpurchase/:queryItemId', redirectTo: 'voucherpurchase' },
  {
    path: 'voucherpurchase',
    // An address with an item, such as voucherpurchase/7, is redirected here and loses the 7 on
    // the way.
    loadComponent: () => import('../../memberships/credits/purchase/credit-purchase.page'),
  },
  { path: 'voucherredeem/:queryItemId', redirectTo: 'voucherredeem' },
  {
    path: 'voucherredeem',
    ...withLogin,
    // The redirect above needs no guard, since whoever follows it arrives at this entry and its
    // login.
    loadComponent: () => import('../../memberships/credits/redeem/credit-redeem.page'),
  },
  {
    path: 'order-overview',
    ...withTickets,
    children: [
      { path: '', pathMatch: 'full', ...orderOverview },
      {
        path: 'ticket-details/:orderItemId',
        redirectTo: '/app/user/ticket-details/:orderItemId',
      },
    ],
  },
  TicketDetailsPage ?? {
    path: 'ticket-details/:orderItemId',
    ...withTickets,
    // Tickets from the old address under order-overview arrive in the user tab, whichever tab they
    // were asked for in: order-overview/ticket-details/42 becomes /app/user/ticket-details/42.
    // Here, without that prefix, they open in the tab itself.
    loadComponent: () => import('../../orders/ticket/page/ticket-details.page'),
  },
  { path: 'referral/:queryItemId', redirectTo: 'referral' },
  {
    path: 'referral',
    ...withLogin,
    loadComponent: () => import('../../memberships/referral/invite/referral.page'),
  },
  {
    path: 'profile',
    ...withLogin,
    loadComponent: () => import('../../user/profile/profile.page'),
  },
  // Where the old address host/5/events arrives.
  { path: 'host/:hostId/events', redirectTo: 'host/:hostId' },
  {
    path: 'host/:hostId',
    loadComponent: () => import('../../discovery/hosts/venue/host-container.page'),
  },
  { path: 'hosts/:queryItemId', ...hostList },
  { path: 'hosts', ...hostList },
  {
    path: 'hostdetails/:hostId',
    loadComponent: () => import('../../discovery/hosts/venue/host-detail.page'),
  },
  { path: 'favourites/:queryItemId', ...favourites },
  {
    path: 'messages',
    children: [
      {
        path: '',
        pathMatch: 'full',
        // The list and the single message are siblings, so messages/12 shows the message in place
        // of the list and not inside it.
        loadComponent: () => import('../../content/inbox/list/messages.page'),
      },
      {
        path: ':messageId',
        loadComponent: () => import('../../content/inbox/message/message-details.page'),
      },
    ],
  },
  { path: 'search', loadChildren: () => import('../../discovery/search/search.routes') },
  { path: 'subscription-info', children: subscriptionInfo },
  { path: 'subscription-sign-up/:subscriptionId', ...withLogin, ...signUp },
  { path: 'subscription-sign-up-landing/:subscriptionId', ...withLogin, ...signUpResult },
  {
    path: 'subscription-options',
    ...withLogin,
    loadComponent: () => import('../../memberships/options/subscription-options.page'),
  },
  {
    path: 'friend/:id',
    loadComponent: () => import('../../people/friends/profile/friend-profile.page'),
  },
  {
    path: 'friend-wishlist/:id',
    // The id is the friend's, as in the entry before, and not that of a list.
    loadComponent: () => import('../../event/favourites/friend/friend-wishlist.page'),
  },
  {
    path: 'video-page/:queryItemId',
    loadComponent: () => import('../../content/video/video-page.component'),
  },
  {
    path: 'notification-settings',
    // This entry and the next have no withLogin, unlike the profile: a visitor without an account
    // gets past them, too.
    loadComponent: () => import('../../user/notifications/notification-settings.page'),
  },
  {
    path: 'privacy-settings',
    loadComponent: () => import('../../user/privacy/privacy-settings.page'),
  },
  {
    path: 'calendar-list',
    loadComponent: () => import('../../discovery/calendar/list/calendar-list.page'),
  },
  { path: 'faq', loadComponent: () => import('../../user/faq/faq.component') },
  { path: 'gtc', ...legalText, data: { legalTextType: 'TERMS_AND_CONDITIONS' } },
  { path: 'privacy', ...legalText, data: { legalTextType: 'PRIVACY_POLICY' } },
];
