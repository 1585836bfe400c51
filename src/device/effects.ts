import { NotificationsEffects } from './notifications/notifications.effects';

export const deviceEffects = [NotificationsEffects];
