/*
 * Gathers the device's effect classes in one array for NgRx; an effect listens to actions only
 * once its class is registered.
 */
import { AppStateEffects } from './links/app-state.effects';
import { DeepLinkEffects } from './links/deep-link.effects';
import { NotificationsEffects } from './notifications/notifications.effects';
import { TrackingEffects } from './tracking/tracking.effects';
import { AppUpdateEffects } from './updates/app-update.effects';

export const deviceEffects = [
  AppStateEffects,
  AppUpdateEffects,
  DeepLinkEffects,
  NotificationsEffects,
  TrackingEffects,
];
