import { Routes } from '@angular/router';
import { toHome } from './redirects';

const info = { loadComponent: () => import('../../memberships/info/subscription-info.page') };

export const subscriptionInfo: Routes = [
  toHome,
  {
    path: 'event/:purchaseableEventId',
    loadComponent: () => import('../../memberships/info/purchaseable-event-subscription-info.page'),
  },
  {
    path: ':subscriptionId/quota/:quotaId/event/:eventId/performance/:performanceId',
    ...info,
  },
  { path: ':subscriptionId', ...info },
];
