import { inject, Injectable } from '@angular/core';
import { createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { catchError, filter, map, of, switchMap } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { Overlays } from '../../core/overlay/overlays';
import { EventService } from '../../event/data/event.service';
import { hasLeft$ } from '../../reservation/data/has-left';
import { QuotaActions } from '../../store/actions/quota.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { ErrorContext, hasStatusLabel, isApiError } from '../../store/model/api-error';
import { EventItem } from '../../store/model/event';
import { SeatState } from '../../store/model/event.enums';
import { Id } from '../../store/model/key';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { QuotaSelectors } from '../../store/selectors/quota.selectors';
import { readNow } from '../../store/state/access';
import { WhileSeatplanIsOpen } from './while-open';

/** A plan that did not come: says so, and leads to another quota or back to the event. */
@Injectable()
export class PlanFailureEffects extends WhileSeatplanIsOpen {
  private readonly eventService = inject(EventService);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly overlays = inject(Overlays);

  readonly fetchError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.fetchError),
      switchMap(({ eventId, performanceId, packageId, error }) =>
        // How many seats are left may have changed; what is known will do when nobody answers.
        this.eventService
          .fetchPerformance$(this.eventService.getPerformanceQueryData({ eventId, performanceId }))
          .pipe(
            catchError(() => of(this.findEvent(eventId))),
            switchMap(async (eventItem) => ({
              eventItem,
              isRead: await this.explain(performanceId, error),
            })),
            filter(({ isRead }) => isRead),
            map(({ eventItem }) =>
              eventItem
                ? SeatplanActions.handleError({
                    performanceId,
                    packageId,
                    eventItem,
                    selectedQuotaId: this.findQuotaId(performanceId),
                    error,
                  })
                : SeatplanActions.cancelSeatplan(),
            ),
          ),
      ),
    ),
  );

  readonly handleError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SeatplanActions.handleError),
      map(({ performanceId, packageId, eventItem, error }): Action => {
        const isFull = hasStatusLabel(error, 'SEATPLANFULL');
        const hasOtherQuota = eventItem.selectedPerformance?.quotaSeatStates?.some(
          ({ seatState }) => seatState && seatState !== SeatState.FULL,
        );
        // A package has its own seats, and no quota to choose.
        return isFull && hasOtherQuota && !packageId
          ? QuotaActions.fetch({ eventId: eventItem.id, performanceId })
          : SeatplanActions.cancelSeatplan();
      }),
    ),
  );

  /** Without a quota there is no plan, and waiting for one would never end. */
  readonly quotaError$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QuotaActions.fetchError),
      map(() => SeatplanActions.cancelSeatplan()),
    ),
  );

  /** Answers false when the page is left meanwhile: it must not be left once more. */
  private async explain(performanceId: Id, error: unknown): Promise<boolean> {
    const { role } = await this.overlays.ask({
      header: 'seatplan.error.title',
      message: this.describe(error) || 'seatplan.error.unknown',
      buttons: [{ text: 'Ok', role: 'cancel' }],
      until$: hasLeft$(this.actions$, performanceId),
    });
    return !!role;
  }

  private describe(error: unknown): string | undefined {
    // Without a reason from the server it is unknown, whatever broke.
    return isApiError(error)
      ? this.errorProvider.getErrorMessage(error, ErrorContext.SEATPLAN)
      : undefined;
  }

  private findEvent(eventId: Id): EventItem | undefined {
    return readNow(this.store, EventItemsSelectors.selectEventItem(eventId));
  }

  private findQuotaId(performanceId: Id): Id | undefined {
    return readNow(this.store, QuotaSelectors.selectSelectedQuotaId(performanceId));
  }
}
