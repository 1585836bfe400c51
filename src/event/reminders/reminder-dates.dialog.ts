import { inject, Injectable } from '@angular/core';
import type { AlertInput } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { parseInZone } from '../../store/format/date';
import { EventItem, PerformanceAlert } from '../../store/model/event';
import { PerformanceAlertType } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';

export type AlertDates = Pick<PerformanceAlert, 'anyPerformance' | 'performanceIds'>;

/** Lets the visitor choose the dates of an alert. */
@Injectable({ providedIn: 'root' })
export class AlertDatesDialog {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /** Undefined when the visitor leaves it as it was. */
  async choose(
    { alertType, promotionTagLabel }: Pick<PerformanceAlert, 'alertType' | 'promotionTagLabel'>,
    { basicEventInfo }: EventItem,
    dates: readonly { performance: Performance; isChosen: boolean }[],
  ): Promise<AlertDates | undefined> {
    const inputs = dates.map(({ performance, isChosen }): AlertInput => ({
      type: 'checkbox',
      label: parseInZone(performance.date, basicEventInfo.timeZoneId).toFormat('EEE f'),
      value: performance.id,
      checked: isChosen,
    }));
    const alerts = await this.overlays.alert();
    const alert = await alerts.create({
      cssClass: 'toggle-performance-alerts',
      header:
        alertType === PerformanceAlertType.PromoAvailable
          ? this.translate.instant('performance.performance-alerts.alert.promotionHeader', {
              promotionLabel: promotionTagLabel,
            })
          : this.translate.instant('performance.performance-alerts.alert.seatHeader'),
      message: this.translate.instant('performance.performance-alerts.alert.message'),
      inputs,
      buttons: [
        {
          text: this.translate.instant('performance.performance-alerts.alert.toggleSelection'),
          cssClass: 'toggle-selection-button',
          handler: (chosen: string[] = []) => {
            const checked = chosen.length < inputs.length;
            alert.inputs = inputs.map((input) => ({ ...input, checked }));
            return false;
          },
        },
        {
          text: this.translate.instant('performance.performance-alerts.alert.allDates'),
          cssClass: 'all-dates-button',
          role: 'all',
        },
        { text: this.translate.instant('button.cancel'), role: 'cancel' },
        { text: 'OK', role: 'chosen' },
      ],
    });
    await alert.present();
    const { role, data } = await alert.onWillDismiss<{ values?: string[] }>();
    if (role === 'all') return { anyPerformance: true };
    return role === 'chosen'
      ? { anyPerformance: false, performanceIds: (data?.values ?? []).map(Number) }
      : undefined;
  }
}
