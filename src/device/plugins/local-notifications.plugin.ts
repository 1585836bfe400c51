/*
 * Tells one listener the id of the local notification that was tapped. On a phone the Capacitor
 * plugin reports the tap; in a browser it has to come through `tap`. Both ways keep to a single
 * listener, the latest.
 */
import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface LocalNotificationsPlugin {
  /** One listener at a time: a new one takes the place of the last. */
  onTap(listener: (notificationId: number) => void): Promise<void>;
}

export class BrowserLocalNotifications implements LocalNotificationsPlugin {
  private listener?: (notificationId: number) => void;

  onTap(listener: (notificationId: number) => void): Promise<void> {
    this.listener = listener;
    return Promise.resolve();
  }

  tap(notificationId: number): void {
    // A tap before any `onTap` is dropped, not kept for later.
    this.listener?.(notificationId);
  }
}

class NativeLocalNotifications implements LocalNotificationsPlugin {
  async onTap(listener: (notificationId: number) => void): Promise<void> {
    const { LocalNotifications } = await import('@capacitor/local-notifications');
    // Must come before adding: otherwise a second `onTap` would leave the first listener in place,
    // and one tap would reach both.
    await LocalNotifications.removeAllListeners();
    await LocalNotifications.addListener('localNotificationActionPerformed', ({ notification }) =>
      listener(notification.id),
    );
  }
}

export const LOCAL_NOTIFICATIONS_PLUGIN = new InjectionToken<LocalNotificationsPlugin>(
  'LOCAL_NOTIFICATIONS_PLUGIN',
  {
    providedIn: 'root',
    factory: () =>
      isNativePlatform() ? new NativeLocalNotifications() : new BrowserLocalNotifications(),
  },
);
