import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../../core/overlay/overlays';
import { PackagePriceRuleGroup } from '../../../store/model/event';

const TEXTS = 'package.info.alert.package-radio';

/** Asks for the price category of a package that has several. */
@Injectable({ providedIn: 'root' })
export class PriceGroupChoice {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Its id; undefined when the visitor chooses none. */
  async choose(groups: readonly PackagePriceRuleGroup[]): Promise<number | undefined> {
    const alerts = await this.overlays.alert();
    const alert = await alerts.create({
      header: this.translate.instant(`${TEXTS}.title`),
      subHeader: this.translate.instant(`${TEXTS}.subtitle`),
      inputs: groups
        .filter(({ isPriceRuleGroupAvailable }) => isPriceRuleGroupAvailable)
        .map(({ id, groupName }) => ({ type: 'radio', label: groupName, value: id })),
      buttons: [
        { text: this.translate.instant(`${TEXTS}.cancel`), role: 'cancel' },
        { text: this.translate.instant(`${TEXTS}.choose`), role: 'chosen' },
      ],
    });
    await alert.present();
    const { role, data } = await alert.onWillDismiss<{ values?: number }>();
    return role === 'chosen' ? data?.values : undefined;
  }
}
