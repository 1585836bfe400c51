import { Routes } from '@angular/router';
import { plain } from './plain';

export const subscriptionInfo: Routes = [
  { path: 'event/:purchaseableEventId', ...plain },
  {
    path: ':subscriptionId/quota/:quotaId/event/:eventId/performance/:performanceId',
    ...plain,
  },
  { path: ':subscriptionId', ...plain },
];
