/*
 * Puts the available price groups into a radio question and turns the answer into the id of one
 * group, or undefined.
 */
import { inject, Injectable } from '@angular/core';
import { injectMovingOn } from '../../../core/navigation/moving-on';
import { Overlays } from '../../../core/overlay/overlays';
import { PackagePriceRuleGroup } from '../../../store/model/event';

const TEXTS = 'package.info.alert.package-radio';

/** Asks for the price category of a package that has several. */
@Injectable({ providedIn: 'root' })
export class PriceGroupChoice {
  private readonly overlays = inject(Overlays);
  private readonly movingOn$ = injectMovingOn();

  /** Its id; undefined when the visitor chooses none. */
  async choose(groups: readonly PackagePriceRuleGroup[]): Promise<number | undefined> {
    // Groups that are not available are dropped before the question, not shown as disabled. With
    // ids 3 and 4, where only 3 is available, 3 is the one choice.
    const { role, values } = await this.overlays.ask<number>({
      header: `${TEXTS}.title`,
      subHeader: `${TEXTS}.subtitle`,
      inputs: groups
        .filter(({ isPriceRuleGroupAvailable }) => isPriceRuleGroupAvailable)
        .map(({ id, groupName }) => ({ type: 'radio', label: groupName, value: id })),
      buttons: [
        { text: `${TEXTS}.cancel`, role: 'cancel' },
        { text: `${TEXTS}.choose`, role: 'chosen' },
      ],
      until$: this.movingOn$,
    });
    // A role other than chosen counts as no choice, whatever values holds.
    return role === 'chosen' ? values : undefined;
  }
}
