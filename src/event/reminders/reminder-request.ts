import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, firstValueFrom, of, tap } from 'rxjs';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PerformanceAlert } from '../../store/model/event';
import { Id } from '../../store/model/key';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { PerformanceAlertSelectors } from '../../store/selectors/performance-alert.selectors';
import { PerformanceSelectors } from '../../store/selectors/performance.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { PerformanceAlertProvider } from './performance-alert.provider';
import { AlertConsent } from './reminder-consent';
import { AlertDatesDialog } from './reminder-dates.dialog';
import { datesFor, isCovered, purposeOf } from './reminder-rules';

/** Leads from the tap on a reminder to what the server shall remind of. */
@Injectable({ providedIn: 'root' })
export class AlertRequest {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly provider = inject(PerformanceAlertProvider);
  private readonly consent = inject(AlertConsent);
  private readonly dialog = inject(AlertDatesDialog);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);

  /** Undefined when the visitor turns back on the way. */
  async compose(eventId: Id, performanceId: Id): Promise<PerformanceAlert | undefined> {
    if (!(await this.consent.obtain())) return undefined;
    const alerts = await this.findAlerts(eventId);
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

  /** The request replaces what the server holds, so the dialog must show it, also after a login. */
  private async findAlerts(eventId: Id): Promise<PerformanceAlert[]> {
    const known = readNow(
      this.store,
      PerformanceAlertSelectors.selectPerformanceAlertsForEvent(eventId),
    );
    return (
      known ??
      firstValueFrom(
        this.provider.fetchPerformanceAlertsEvent$(eventId).pipe(
          tap((performanceAlert) =>
            this.store.dispatch(
              PerformanceAlertsActions.fetchPerformanceAlertEventSuccess({
                eventId,
                performanceAlert,
              }),
            ),
          ),
          catchError(() => of([])),
        ),
      )
    );
  }
}
