import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, shareReplay } from 'rxjs';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Contribution, ContributionOption } from '../../store/model/contribution';
import { withId } from '../../store/model/key';
import { ListResult } from '../../store/model/list';
import { CartReservation } from '../../store/model/payment-cart';

export interface ContributionRequest {
  contributionOptionId: number;
  amount: number;
  /** JSON text of the answers to the option's own form. */
  customData?: string;
  salesChannelKey: string;
}

/** What one can donate, has donated, and is about to. */
@Injectable({ providedIn: 'root' })
export class ContributionService {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly options = new Map<number, Observable<ContributionOption>>();

  /** The option as it was last read; a failed request is sent again for the next who asks. */
  getContributionOption$({
    contributionOptionId,
    forceRefresh = false,
  }: {
    contributionOptionId: number;
    forceRefresh?: boolean;
  }): Observable<ContributionOption> {
    const known = this.options.get(contributionOptionId);
    if (known && !forceRefresh) return known;
    const option$ = this.fetchContributionOption$(contributionOptionId).pipe(shareReplay(1));
    this.options.set(contributionOptionId, option$);
    return option$;
  }

  fetchContributionOption$(id: number): Observable<ContributionOption> {
    const url = this.addressOf(`/contributions/options/${id}`);
    return this.http
      .get<ContributionOption>(url, { params: this.params() })
      .pipe(map((option) => option && withId(option, id)));
  }

  fetchContributions$(): Observable<Contribution[]> {
    return this.http
      .get<ListResult<Contribution> | null>(this.addressOf('/order/contributions'), {
        params: this.params({ offset: 0, limit: 10 }),
      })
      .pipe(
        // Nobody could tell what it was for.
        map((list) => (list?.items ?? []).filter(({ contributionOption }) => contributionOption)),
      );
  }

  addContribution$(request: ContributionRequest): Observable<CartReservation> {
    return this.http.put<CartReservation>(this.addressOf('/cart/contributions'), request);
  }

  /** All of them: the server asks for no option. */
  removeContributions$(): Observable<CartReservation> {
    const url = this.addressOf('/cart/contributions');
    return this.http.delete<CartReservation>(url, { params: this.params() });
  }

  private params(values = {}) {
    return toHttpParams({ ...values, salesChannelKey: this.saleschannelConfig().SALESCHANNEL });
  }

  private addressOf(path: string): string {
    return this.saleschannelConfig().BASE_API_URL + path;
  }
}
