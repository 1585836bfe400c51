/*
 * Loads the prices of a performance and reports them as fetchSuccess or fetchError. Fetches are
 * grouped by performance: within a group a newer fetch cancels the older one, while different
 * performances load side by side. A clear for the same performance drops the request, and neither
 * action follows.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, filter, groupBy, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { PricesActions } from '../../store/actions/prices.actions';
import { isSameId, toKey } from '../../store/model/key';
import { PricesProvider } from './prices.provider';

@Injectable()
export class PricesEffects {
  private readonly actions$ = inject(Actions);
  private readonly pricesProvider = inject(PricesProvider);

  /**
   * toKey puts 71 and '71' into one group. Errors are caught within the single request, so a
   * failed one does not end its group. The default for items covers a missing list only; a null is
   * left to the reducer.
   */
  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PricesActions.fetch),
      groupBy(({ performanceId }) => toKey(performanceId)),
      mergeMap((ofPerformance$) =>
        ofPerformance$.pipe(
          // The visitor may have chosen another quota since: its prices must not lose the race.
          switchMap(({ performanceId, packageId, quotaId }) =>
            this.pricesProvider.fetchPrices$({ performanceId, packageId, quotaId }).pipe(
              map(({ items = [] }) =>
                PricesActions.fetchSuccess({ performanceId, ticketpriceGroups: items }),
              ),
              catchError(() => of(PricesActions.fetchError({ performanceId }))),
              // Who cleared them has no use for those on their way.
              takeUntil(
                this.actions$.pipe(
                  ofType(PricesActions.clear),
                  filter((cleared) => isSameId(cleared.performanceId, performanceId)),
                ),
              ),
            ),
          ),
        ),
      ),
    ),
  );
}
