/*
 * Checks the given partners and turns trouble at one of them into a toast. The two effects are
 * linked by an action: the check dispatches showPartnerWarning, and the second effect answers it
 * with the message for that status.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, forkJoin, map, switchMap } from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { MonitoringActions } from '../../store/actions/monitoring.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { PartnerStatusLevel } from '../../store/model/account.enums';
import { MonitoringService } from './monitoring.service';

const { WARNING, ERROR } = PartnerStatusLevel;

/** Warns the visitor before the booking when a house has technical trouble. */
@Injectable()
export class MonitoringEffects {
  private readonly actions$ = inject(Actions);
  private readonly monitoringService = inject(MonitoringService);

  /**
   * A newer check replaces one that is still running. forkJoin waits for each answer, so the order
   * of partnerIds decides which trouble is reported, not the speed of the replies: WARNING before
   * ERROR shows the warning. An empty list, or one failed request, ends the check without a toast.
   */
  readonly checkPartnerStatus$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MonitoringActions.checkPartnerStatus),
      switchMap(({ partnerIds }) =>
        forkJoin(partnerIds.map((id) => this.monitoringService.checkPartnerStatus$(id))).pipe(
          // One warning is enough.
          map((responses) => responses.find(({ status }) => [WARNING, ERROR].includes(status))),
          filterNonNull(),
          map((response) => MonitoringActions.showPartnerWarning({ response })),
          catchError(() => EMPTY),
        ),
      ),
    ),
  );

  readonly showPartnerWarning$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MonitoringActions.showPartnerWarning),
      map(({ response }) =>
        ToastActions.create({
          options: {
            message: `monitoring.partner.status.${response.status}`,
            position: 'top',
            buttons: ['Ok'],
          },
        }),
      ),
    ),
  );
}
