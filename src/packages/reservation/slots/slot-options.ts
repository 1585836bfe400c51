import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { calendar, close, logoEuro, people, sync } from 'ionicons/icons';
import { injectMovingOn } from '../../../core/navigation/moving-on';
import { Overlays } from '../../../core/overlay/overlays';
import { EventItem, PackagePriceRuleGroup } from '../../../store/model/event';
import { isSameId } from '../../../store/model/key';
import { Package, PackageReservation } from '../../../store/model/package';
import { PackageSelectionItem, SlotStep } from '../../slot/slot';

const TEXTS = 'package.select-slots.action-sheet';

/** The questions of the events step: what to change in a slot, and what the package may cost. */
@Injectable()
export class SlotOptions {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly movingOn$ = injectMovingOn();
  private isAsking = false;

  async askWhatToChange(
    eventItem: EventItem,
    { selectedItem, onlyOneEvent }: PackageSelectionItem,
  ): Promise<SlotStep | undefined> {
    if (!selectedItem || this.isAsking) return undefined;
    this.isAsking = true;
    const hasPlan = eventItem.selectedPerformance?.seatPlanActive;
    const hasMoreDates = selectedItem.performance?.morePerformancesAvailable;
    const option = (text: string, icon: string, data: SlotStep) => ({
      text: this.translate.instant(`${TEXTS}.${text}`),
      icon,
      data,
    });
    try {
      const sheets = await this.overlays.actionSheet();
      const sheet = await sheets.create({
        header: eventItem.basicEventInfo.name,
        translucent: true,
        buttons: [
          hasPlan
            ? option('seats', people, SlotStep.SEATPLAN)
            : option('category', logoEuro, SlotStep.BEST_SEAT),
          ...(hasMoreDates ? [option('date', calendar, SlotStep.DATE)] : []),
          ...(onlyOneEvent ? [] : [option('event', sync, SlotStep.EVENTS)]),
          { text: this.translate.instant(`${TEXTS}.cancel`), icon: close, role: 'cancel' },
        ],
      });
      const leaving = this.movingOn$.subscribe(() => void sheet.dismiss());
      const closing = sheet.onDidDismiss<SlotStep>();
      await sheet.present();
      return (await closing.finally(() => leaving.unsubscribe())).data;
    } finally {
      this.isAsking = false;
    }
  }

  /** Undefined when it stays as it is. */
  async askPriceGroup(
    { priceRuleGroups = [] }: Package,
    { priceRuleGroup }: PackageReservation,
  ): Promise<PackagePriceRuleGroup | undefined> {
    const isCurrent = ({ id }: PackagePriceRuleGroup) =>
      !!priceRuleGroup && isSameId(id, priceRuleGroup.id);
    if (!priceRuleGroups.length || this.isAsking) return undefined;
    this.isAsking = true;
    const texts = 'package.info.alert.package-radio';
    const { role, values } = await this.overlays
      .ask<string>({
        header: `${texts}.title`,
        subHeader: `${texts}.subtitle`,
        inputs: priceRuleGroups
          .map((group, index) => ({
            type: 'radio' as const,
            label: group.groupName,
            value: String(index),
            checked: isCurrent(group),
            isAvailable: group.isPriceRuleGroupAvailable,
          }))
          .filter(({ isAvailable }) => isAvailable),
        buttons: [
          { text: `${texts}.cancel`, role: 'cancel' },
          { text: `${texts}.choose`, role: 'choose' },
        ],
        until$: this.movingOn$,
      })
      .finally(() => (this.isAsking = false));
    const chosen = role === 'choose' && values ? priceRuleGroups[Number(values)] : undefined;
    return chosen && !isCurrent(chosen) ? chosen : undefined;
  }
}
