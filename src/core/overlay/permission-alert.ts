import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SETTINGS_PLUGIN } from '../../device/plugins/settings.plugin';
import { Overlays } from './overlays';

/** Says which permission a feature lacks, and leads to the phone's settings, where it is granted. */
@Injectable({ providedIn: 'root' })
export class PermissionAlert {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly settings = inject(SETTINGS_PLUGIN);

  /** `name` is the key of the permission's name: "permissions.calendar". */
  async show(name: string): Promise<void> {
    const permissions = this.translate.instant(name);
    await this.overlays.ask({
      header: 'permissions.alert.denied.header',
      message: this.translate.instant('permissions.alert.denied.message', { permissions }),
      buttons: [
        { text: 'permissions.alert.denied.cancel', role: 'cancel' },
        {
          text: 'permissions.alert.denied.settings',
          handler: () => void this.settings.openApp(),
        },
      ],
    });
  }
}
