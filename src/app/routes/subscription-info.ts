import { Routes } from '@angular/router';
import { plain } from './plain';
import { toHome } from './redirects';

export const subscriptionInfo: Routes = [
  toHome,
  { path: 'event/:purchaseableEventId', ...plain },
  {
    path: ':subscriptionId/quota/:quotaId/event/:eventId/performance/:performanceId',
    ...plain,
  },
  { path: ':subscriptionId', ...plain },
];
