/*
 * Builds the options of an alert with two buttons: one closes it, the other opens a mail to the
 * support address from the config. Showing the alert is left to the caller. The headers are handed
 * over as translation keys, while the button texts are translated here.
 */
import { inject, Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { LinkService } from '../../core/navigation/link.service';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

/** The account still stands: the support can take it down. */
@Injectable({ providedIn: 'root' })
export class DeletionAlert {
  private readonly translate = inject(TranslateService);
  private readonly links = inject(LinkService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  create(): AlertOptions {
    return {
      header: 'user.user-account.delete.error.header',
      subHeader: 'user.user-account.delete.error.subHeader',
      buttons: [
        { text: this.translate.instant('user.user-account.delete.error.no'), role: 'cancel' },
        {
          text: this.translate.instant('user.user-account.delete.error.help'),
          handler: () => this.writeToSupport(),
        },
      ],
    };
  }

  private writeToSupport(): void {
    const subject = this.translate.instant('user.user-account.delete.error.subject');
    const address = this.saleschannelConfig().SUPPORT_MAIL;
    // The subject is encoded because a translated text can hold spaces or an '&', which would
    // otherwise break the link or cut the subject short.
    void this.links.open(`mailto:${address}?subject=${encodeURIComponent(subject)}`);
  }
}
