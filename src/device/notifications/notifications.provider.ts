/*
 * Settles what the server may send to this device, along two separate paths. The HTTP methods read
 * and save the device record and return cold observables, so nothing is sent until somebody
 * subscribes. The push methods work with the system's permission and the visitor's answers
 * instead, and end in a store action rather than a request of their own.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { PermissionAlert } from '../../core/overlay/permission-alert';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContextInfo } from '../../store/model/session';
import { Device } from '../../store/model/user';
import { PUSH_PLUGIN } from '../plugins/push.plugin';

/** What the server may send to this device. */
@Injectable({ providedIn: 'root' })
export class NotificationsProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);
  private readonly push = inject(PUSH_PLUGIN);
  private readonly overlays = inject(Overlays);
  private readonly permissionAlert = inject(PermissionAlert);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchDevice$({ device_uuid }: ContextInfo): Observable<Device> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Device>(`${BASE_API_URL}/devices`, {
      params: toHttpParams({ deviceId: device_uuid, channel: SALESCHANNEL }),
    });
  }

  updateNotificationSettings$(device: Device): Observable<Device> {
    const { BASE_API_URL } = this.saleschannelConfig();
    return this.http.post<Device>(`${BASE_API_URL}/devices/notificationsettings`, device, {
      headers: mediaType('device'),
    });
  }

  /**
   * Switching on depends on the system's permission, switching off on the visitor's confirmation.
   * The promise resolves either way and does not tell whether anything changed.
   */
  async updatePushSettings(isWanted: boolean): Promise<void> {
    if (isWanted) await this.activatePush();
    else if (await this.confirmLoss()) this.change(false);
  }

  /** Answers whether push may be used, and asks the system where it is undecided. */
  async activatePush(): Promise<boolean> {
    const permission = await this.push.check();
    // Both "prompt" and "prompt-with-rationale" count as undecided. If the check says "prompt" and
    // the request then "denied", allowPush false is dispatched, the alert appears and the answer
    // is false. If the check itself says "denied", only the alert and the false answer follow.
    const decision = permission.startsWith('prompt') ? await this.push.request() : permission;
    const isAllowed = decision === 'granted';
    // A refusal in the system's settings is not news for the server.
    if (permission !== 'denied') this.change(isAllowed);
    // Not awaited, so the caller has its answer while the alert is still open.
    if (decision === 'denied') void this.showPermissionDeniedAlert();
    return isAllowed;
  }

  showPermissionDeniedAlert(): Promise<void> {
    return this.permissionAlert.show('permissions.push');
  }

  private change(allowPush: boolean): void {
    this.store.dispatch(ProfileActions.changeNotificationSettings({ allowPush }));
  }

  private async confirmLoss(): Promise<boolean> {
    const { role } = await this.overlays.ask({
      header: 'user.notifications.alert.title',
      message: 'user.notifications.text.push',
      buttons: [
        { text: 'user.notifications.button.no', role: 'cancel' },
        { text: 'user.notifications.button.yes', role: 'confirm' },
      ],
    });
    // Any role but "confirm" counts as a no, which leaves the setting as it was.
    return role === 'confirm';
  }
}
