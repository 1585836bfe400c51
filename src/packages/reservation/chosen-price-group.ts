import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { forgetState } from '../../core/navigation/forget-state';

/**
 * The price category that was chosen on the page before. It counts once: sent again after a reload, it
 * would undo a later choice, and the server would give all seats back.
 */
export function takeChosenPriceGroup(): number {
  const location = inject(Location);
  const { priceRuleGroupId } = (location.getState() ?? {}) as Record<string, unknown>;
  if (priceRuleGroupId) forgetState(location, 'priceRuleGroupId');
  return Number(priceRuleGroupId);
}
