import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Map } from 'immutable';
import { Observable } from 'rxjs';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id, toKey } from '../../store/model/key';
import { PerformancePromotion, Promotion } from '../../store/model/promotion';
import { PromotionTag } from '../../store/model/tag';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** The seats that a promotion is looked up for. */
export interface PromotionPlace {
  performanceId: Id;
  ticketCategoryId?: Id;
  quotaId?: Id;
}

const { selectPromotionsForPerformance, selectPromotionsForPerformanceWithTicketCategoryId } =
  PromotionSelectors;

@Injectable({ providedIn: 'root' })
export class PromotionProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  fetchPromotions$(body: {
    performanceIds: string[];
    promotionIds: Id[];
  }): Observable<PerformancePromotion> {
    return this.http.post<PerformancePromotion>(this.url(), body);
  }

  fetchPromotionTags$({ showInFilter }: { showInFilter: boolean }): Observable<PromotionTag[]> {
    return this.http.get<PromotionTag[]>(this.url('/taglabels'), {
      headers: { 'Content-Type': 'application/json' },
      params: toHttpParams({ showInFilter }),
    });
  }

  /** What is offered right now for these seats. */
  getPromotions({
    performanceId,
    ticketCategoryId,
    quotaId,
  }: PromotionPlace): Map<string, Promotion> {
    const select = ticketCategoryId
      ? selectPromotionsForPerformanceWithTicketCategoryId(performanceId, ticketCategoryId, quotaId)
      : selectPromotionsForPerformance(performanceId, quotaId);
    return readNow(this.store, select);
  }

  getPromotion({ promotionId, ...place }: PromotionPlace & { promotionId: Id }) {
    return this.getPromotions(place).get(toKey(promotionId));
  }

  private url(path = ''): string {
    return `${this.saleschannelConfig().BASE_API_URL}/promotion${path}`;
  }
}
