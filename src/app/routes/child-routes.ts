import { Route, Routes } from '@angular/router';
import { editionScreen } from './edition-screen';
import { plain, plainScreens } from './plain';
import { subscriptionInfo } from './subscription-info';

export interface ChildOverrides {
  /** Replaces the whole entry of the ticket page. */
  TicketDetailsPage?: Route;
}

/** Screens that open inside every tab, so that the tab bar and the way back stay. */
export const getChildRoutes = ({ TicketDetailsPage }: ChildOverrides = {}): Routes => [
  { path: 'info-page/:queryItemId', ...plain },
  { path: 'categories/:queryItemId', ...plain },
  { path: 'packages/:queryItemId', ...plain },
  { path: 'package/:id', ...plain },
  { path: 'payment/info', ...plain },
  { path: 'events/:queryItemId', ...plain },
  { path: 'events', ...plain },
  {
    path: 'performances',
    children: [
      { path: ':eventId/ratingform', ...plain },
      { path: ':eventId/rating', ...plain },
      { path: ':eventId/:performanceId', loadComponent: editionScreen(plainScreens) },
      { path: ':eventId', loadComponent: editionScreen(plainScreens) },
    ],
  },
  { path: 'performancespackage/:packageId/:eventId/:performanceId', ...plain },
  { path: 'booking/:eventId/:performanceId', loadComponent: editionScreen(plainScreens) },
  { path: 'voucherpurchase/:queryItemId', redirectTo: 'voucherpurchase' },
  { path: 'voucherpurchase', ...plain },
  { path: 'voucherredeem/:queryItemId', redirectTo: 'voucherredeem' },
  { path: 'voucherredeem', ...plain },
  {
    path: 'order-overview',
    children: [
      { path: '', pathMatch: 'full', ...plain },
      {
        path: 'ticket-details/:orderItemId',
        redirectTo: '/app/user/ticket-details/:orderItemId',
      },
    ],
  },
  TicketDetailsPage ?? { path: 'ticket-details/:orderItemId', ...plain },
  { path: 'referral/:queryItemId', redirectTo: 'referral' },
  { path: 'referral', ...plain },
  { path: 'profile', ...plain },
  // Where the old address host/5/events arrives.
  { path: 'host/:hostId/events', redirectTo: 'host/:hostId' },
  { path: 'host/:hostId', ...plain },
  { path: 'hosts/:queryItemId', ...plain },
  { path: 'hosts', ...plain },
  { path: 'hostdetails/:hostId', ...plain },
  { path: 'favourites/:queryItemId', ...plain },
  {
    path: 'messages',
    children: [
      { path: '', pathMatch: 'full', ...plain },
      { path: ':messageId', ...plain },
    ],
  },
  { path: 'search', ...plain },
  { path: 'subscription-info', children: subscriptionInfo },
  { path: 'subscription-sign-up/:subscriptionId', ...plain },
  { path: 'subscription-sign-up-landing/:subscriptionId', ...plain },
  { path: 'subscription-options', ...plain },
  { path: 'friend/:id', ...plain },
  { path: 'friend-wishlist/:id', ...plain },
  { path: 'video-page/:queryItemId', ...plain },
  { path: 'notification-settings', ...plain },
  { path: 'privacy-settings', ...plain },
  { path: 'calendar-list', ...plain },
  { path: 'faq', ...plain },
  { path: 'gtc', ...plain, data: { legalTextType: 'TERMS_AND_CONDITIONS' } },
  { path: 'privacy', ...plain, data: { legalTextType: 'PRIVACY_POLICY' } },
];
