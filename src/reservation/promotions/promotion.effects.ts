/*
 * Brings promotions into the store from two sources: events that have been loaded and fetches for
 * certain ids. Both end in fetchPerformancePromotionSuccess, so they are stored in the same way,
 * and both pass over answers that carry no promotions.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, map, mergeMap } from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { EventsActions } from '../../store/actions/events.actions';
import { PackageActions } from '../../store/actions/package.actions';
import { PromotionActions } from '../../store/actions/promotion.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { PromotionProvider } from './promotion.provider';

@Injectable()
export class PromotionEffects {
  private readonly actions$ = inject(Actions);
  private readonly promotionProvider = inject(PromotionProvider);

  /** Every event brings its promotions along. */
  readonly performancePromotionFromFetchedPerformance$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        EventsActions.fetchSuccess,
        PackageActions.fetchPerformanceForPackageSuccess,
        SeatplanActions.refetchPerformanceSuccess,
      ),
      map(({ eventItem }) => eventItem.performancePromotion),
      filterNonNull(),
      map((performancePromotion) =>
        PromotionActions.fetchPerformancePromotionSuccess({ performancePromotion }),
      ),
    ),
  );

  /**
   * Requests run side by side, since each may ask for other ids and a later one must not cancel an
   * earlier one. An error ends its own request without an action: the promotion stays unknown, and
   * updatePromotions counts it as new when it next meets it in an answer.
   */
  readonly fetch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PromotionActions.fetch),
      mergeMap(({ performanceIds, promotionIds }) =>
        this.promotionProvider.fetchPromotions$({ performanceIds, promotionIds }).pipe(
          filterNonNull(),
          map((performancePromotion) =>
            PromotionActions.fetchPerformancePromotionSuccess({ performancePromotion }),
          ),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );
}
