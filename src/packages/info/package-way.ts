import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { PriceGroupChoice } from '../../event/packages/modal/price-group-choice';
import { Package } from '../../store/model/package';

/** The way from a package to its people, evenings and seats. */
@Injectable({ providedIn: 'root' })
export class PackageWay {
  private readonly priceGroupChoice = inject(PriceGroupChoice);
  private readonly navController = inject(NavController);
  private isAsking = false;

  /** Where there are several price categories, the visitor chooses one first. */
  async configure({ id, priceRuleGroups = [] }: Package): Promise<void> {
    const address = ['/package-reservation', id];
    if (priceRuleGroups.length < 2) {
      await this.navController.navigateForward(address);
      return;
    }
    // A second tap may come before the question covers the page.
    if (this.isAsking) return;
    this.isAsking = true;
    const priceRuleGroupId = await this.priceGroupChoice
      .choose(priceRuleGroups)
      .finally(() => (this.isAsking = false));
    if (priceRuleGroupId !== undefined)
      await this.navController.navigateForward(address, { state: { priceRuleGroupId } });
  }
}
