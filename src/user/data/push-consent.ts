import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { defer, map, Observable, of } from 'rxjs';
import { NotificationsProvider } from '../../device/notifications/notifications.provider';
import { PrivacySettings } from '../../store/model/user';
import { UserSelectors } from '../../store/selectors/user.selectors';
import { RootState } from '../../store/state/root.state';

/** Stands between the push switches and the server: a kind of message needs the device's leave. */
@Injectable({ providedIn: 'root' })
export class PushConsent {
  private readonly notificationsProvider = inject(NotificationsProvider);
  private readonly isPushAllowed = inject<Store<RootState>>(Store).selectSignal(
    UserSelectors.selectPushSetting,
  );

  /** Answers whether the change may go to the server. Refusing messages needs nobody's leave. */
  confirm$(changes: Partial<PrivacySettings>): Observable<boolean> {
    const wishes = [
      changes.operationalMessagesSettingPush,
      changes.serviceMessagesSettingPush,
      changes.marketingMessagesSettingPush,
    ];
    const isPushAllowed$ =
      !this.isPushAllowed() && wishes.includes(true)
        ? defer(() => this.notificationsProvider.activatePush())
        : of(this.isPushAllowed());
    return isPushAllowed$.pipe(map((isAllowed) => isAllowed || wishes.includes(false)));
  }
}
