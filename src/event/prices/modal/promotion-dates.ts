import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Overlays } from '../../../core/overlay/overlays';
import { formatDate } from '../../../store/format/date';
import { Id, isSameId, toKey } from '../../../store/model/key';
import { Promotion } from '../../../store/model/promotion';
import { EventItemsSelectors } from '../../../store/selectors/event-items.selectors';
import { PromotionSelectors } from '../../../store/selectors/promotion.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { isPerformanceBookable } from '../../data/performance-rules';

/** Shows on which evenings a promotion is offered. */
@Injectable({ providedIn: 'root' })
export class PromotionDates {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);

  /** The id of the chosen performance; undefined when the visitor chooses none. */
  async choose({ id }: Promotion, eventId: Id, performanceId: Id): Promise<string | undefined> {
    const event = readNow(this.store, EventItemsSelectors.selectEventItem(eventId));
    const offered = readNow(this.store, PromotionSelectors.selectPerformanceIds(id, eventId));
    const performances = event?.relevantPerformances ?? [];
    const { role, values } = await this.overlays.ask<string>({
      header: 'performance.pricelist.promotions.toast.title',
      inputs: performances
        .filter((performance) => offered?.has(toKey(performance.id)))
        .map((performance) => ({
          type: 'radio',
          label: formatDate(performance.date, event?.basicEventInfo.timeZoneId, 'EEE, ff'),
          value: performance.id,
          checked: isSameId(performance.id, performanceId),
          disabled: !isPerformanceBookable(performance),
        })),
      buttons: [
        { text: 'button.close', role: 'cancel' },
        {
          text: 'performance.pricelist.promotions.toast.choosedate',
          role: 'chosen',
        },
      ],
    });
    return role === 'chosen' ? values : undefined;
  }
}
