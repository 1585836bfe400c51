import { Route, Routes } from '@angular/router';

/** For addresses that only lead to others: alone they would open an empty screen. */
export const toHome: Route = { path: '', pathMatch: 'full', redirectTo: '/app/home' };

/** Old and short addresses, as links, messages and printed codes carry them. */
export const appRedirects: Routes = Object.entries({
  // The trailing colon belongs to the parameter's name.
  'seatplan/:eventId:/:performanceId': 'reservation/seatplan/:eventId:/:performanceId',
  'bestseat/:eventId:/:performanceId': 'reservation/bestseat/:eventId:/:performanceId',
  'info-page/:queryItemId': 'app/home/info-page/:queryItemId',
  'package/:id': 'app/home/package/:id',
  'categories/:queryItemId': 'app/home/categories/:queryItemId',
  'packages/:queryItemId': 'app/home/packages/:queryItemId',
  'rating/:eventId': 'app/home/performances/:eventId/rating',
  'ratingform/:eventId': 'app/home/performances/:eventId/ratingform',
  'events/:queryItemId': 'app/home/events/:queryItemId',
  'performances/:eventId/:performanceId': 'app/home/performances/:eventId/:performanceId',
  'performances/:eventId': 'app/home/performances/:eventId',
  'video-page/:queryItemId': 'app/home/video-page/:queryItemId',
  'host/:hostId': 'app/hosts/host/:hostId',
  'host/:hostId/events': 'app/hosts/host/:hostId',
  'hostdetail/:hostId': 'app/home/hostdetails/:hostId',
  'hosts/:queryItemId': 'app/hosts/hosts/:queryItemId',
  referral: 'app/user/referral',
  faq: 'app/home/faq',
  gtc: 'app/home/gtc',
  privacy: 'app/home/privacy',
  'myticket/:orderItemId': 'app/user/ticket-details/:orderItemId',
  community: 'app/community',
  events: 'app/home',
})
  .map(([path, redirectTo]): Routes[number] => ({ path, redirectTo }))
  .concat(toHome);
