/*
 * Keeps an evening's price list in the store tied to the package while a slot is filled. Claiming
 * an evening clears its list and remembers the id; fetch then asks for the package's prices, waits
 * for the answer on the actions stream and reads the result from the store. When the instance is
 * destroyed, every claimed evening is cleared again.
 */
import { inject, Injectable, OnDestroy } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, first, firstValueFrom, of, timeout } from 'rxjs';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { PricesActions } from '../../../store/actions/prices.actions';
import { Id, isSameId } from '../../../store/model/key';
import { TicketPrice } from '../../../store/model/price';
import { PricesSelectors } from '../../../store/selectors/prices.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';

/**
 * The store has one price list for each evening. While a slot is filled it is that of the package,
 * before and after that what a single ticket costs.
 */
@Injectable()
export class PackagePrices implements OnDestroy {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly claimed = new Set<Id>();

  claim(performanceId: Id): void {
    this.claimed.add(performanceId);
    this.store.dispatch(PricesActions.clear({ performanceId }));
  }

  /** None when they don't come. */
  async fetch(performanceId: Id, packageId: Id): Promise<readonly TicketPrice[]> {
    // Subscribed ahead of the dispatch below, or an answer that comes at once would be missed.
    // Answers for other evenings are passed over. A timeout ends as undefined instead of an error,
    // so the store is read either way.
    const isOver = firstValueFrom(
      this.actions$.pipe(
        ofType(PricesActions.fetchSuccess, PricesActions.fetchError),
        first((answer) => isSameId(answer.performanceId, performanceId)),
        timeout(ANSWER_TIMEOUT),
        catchError(() => of(undefined)),
      ),
    );
    this.store.dispatch(PricesActions.fetch({ performanceId, packageId }));
    await isOver;
    const select = PricesSelectors.selectDefaultPriceGroup(performanceId);
    return readNow(this.store, select)?.ticketPrices ?? [];
  }

  ngOnDestroy(): void {
    for (const performanceId of this.claimed)
      this.store.dispatch(PricesActions.clear({ performanceId }));
  }
}
