import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, filter, from, Observable, of, switchMap, tap, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { filterNonNull } from '../../core/pages/stream';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PerformanceAlert } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PerformanceAlertSelectors } from '../../store/selectors/performance-alert.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { AtWork } from '../booking/at-work';
import { PerformanceAlertProvider } from './performance-alert.provider';
import { AlertConsent } from './reminder-consent';
import { AlertDatesDialog } from './reminder-dates.dialog';
import { datesFor, isCovered, purposeOf } from './reminder-rules';

const PATIENCE = 20_000;

/** Leads from the tap on a reminder to what the server shall remind of. */
@Injectable({ providedIn: 'root' })
export class AlertRequest {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly provider = inject(PerformanceAlertProvider);
  private readonly consent = inject(AlertConsent);
  private readonly dialog = inject(AlertDatesDialog);
  private readonly atWork = inject(AtWork);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** Ends without one when the visitor turns back on the way. */
  compose$(eventId: Id, performanceId: Id): Observable<PerformanceAlert> {
    return from(this.consent.obtain()).pipe(
      filter((hasAgreed) => hasAgreed),
      switchMap(() => this.findAlerts$(eventId)),
      switchMap((alerts) => this.askForDates(eventId, performanceId, alerts)),
      filterNonNull(),
    );
  }

  private async askForDates(
    eventId: Id,
    performanceId: Id,
    alerts: PerformanceAlert[],
  ): Promise<PerformanceAlert | undefined> {
    const event = readNow(this.store, EventItemsSelectors.selectEventItem(eventId));
    const tapped = readNow(
      this.store,
      PerformanceSelectors.selectPerformance(eventId, performanceId),
    );
    if (!event || !tapped) return undefined;

    const purpose = purposeOf(event, tapped, alerts);
    const dates = datesFor(event, purpose.alertType, alerts).map((performance) => ({
      performance,
      isChosen: alerts.length ? isCovered(alerts, performance) : performance === tapped,
    }));
    const chosen = await this.dialog.choose(purpose, event, dates);
    const salesChannelKey = this.saleschannelConfig().SALESCHANNEL;
    return chosen && { ...chosen, ...purpose, salesChannelKey };
  }

  /**
   * The request replaces what the server holds, so the dialog must show it, also after a login. What
   * can't be read isn't written over.
   */
  private findAlerts$(eventId: Id): Observable<PerformanceAlert[]> {
    const select = PerformanceAlertSelectors.selectPerformanceAlertsForEvent(eventId);
    const known = readNow(this.store, select);
    if (known) return of(known);
    return this.atWork
      .show$(() => this.provider.fetchPerformanceAlertsEvent$(eventId))
      .pipe(
        timeout(PATIENCE),
        tap((performanceAlert) =>
          this.store.dispatch(
            PerformanceAlertsActions.fetchPerformanceAlertEventSuccess({
              eventId,
              performanceAlert,
            }),
          ),
        ),
        catchError(() => {
          void this.errorProvider.presentErrorAlert('performance.performance-alerts.not-loaded');
          return EMPTY;
        }),
      );
  }
}
