import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Overlays } from '../../core/overlay/overlays';
import { StorageService } from '../../core/storage/storage.service';
import { LOCAL_NOTIFICATIONS_PLUGIN } from '../../device/plugins/local-notifications.plugin';
import { RouterActions } from '../../store/actions/router.actions';
import { StorageKeys } from '../../store/model/storage-keys';
import { isRecord, isRecordList } from '../../store/model/stored';

/** A tap on the reminder of an event leads to its ticket. */
@Injectable({ providedIn: 'root' })
export class ReminderTaps {
  private readonly notifications = inject(LOCAL_NOTIFICATIONS_PLUGIN);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);

  follow(): void {
    void this.notifications.onTap((notificationId) => void this.openTicket(notificationId));
  }

  /** The device numbers its notifications like the tickets that they are about. */
  private async openTicket(notificationId: number): Promise<void> {
    const stored = await this.storage.get<unknown>(StorageKeys.KEY_LOCAL_NOTIFICATION);
    const isReminder =
      isRecordList(stored) &&
      stored.some(
        ({ id, extra }) =>
          Number(id) === notificationId && isRecord(extra) && extra['type'] === 'event-reminder',
      );
    if (!isReminder) return;
    this.overlays.clear();
    this.store.dispatch(RouterActions.navigate(`/app/user/ticket-details/${notificationId}`));
  }
}
