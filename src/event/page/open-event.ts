/*
 * Dispatches what opening an event involves, then watches the store for the event itself. Two
 * subscriptions share one stream: the first acts once, the second keeps the page's ids in step
 * with what arrives. It must be called in an injection context, and both end with the page.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { filterNonNull } from '../../core/pages/stream';
import { EventsActions } from '../../store/actions/events.actions';
import { MonitoringActions } from '../../store/actions/monitoring.actions';
import { PerformanceAlertsActions } from '../../store/actions/performance-alerts.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { RootState } from '../../store/state/root.state';
import { EventStore } from './event.store';

/**
 * What a page does when it opens, before it asks for its event: one that another screen has loaded
 * already decides which of its performances is fetched.
 */
export function openEvent(page: InstanceType<typeof EventStore>, onFirstEvent: () => void): void {
  const store = inject<Store<RootState>>(Store);
  store.dispatch(PerformanceAlertsActions.fetchPerformanceAlertEvent({ eventId: page.eventId() }));

  const event$ = store
    .select((state) => EventItemsSelectors.selectEventItem(page.eventId())(state))
    .pipe(filterNonNull(), takeUntilDestroyed());
  // Subscribed first: for an event already in the store, this runs before the page takes over the
  // selected performance below.
  event$.pipe(take(1)).subscribe((eventItem) => {
    const { partnerId } = eventItem.basicEventInfo;
    if (partnerId)
      store.dispatch(MonitoringActions.checkPartnerStatus({ partnerIds: [partnerId] }));
    store.dispatch(EventsActions.show({ eventItem, performanceId: page.performanceId() }));
    onFirstEvent();
  });
  event$.subscribe(({ id, selectedPerformance, relevantPerformances = [] }) => {
    page.updateEventId(id);
    // Fills a gap and does not overrule a choice: if 71 is chosen and the event arrives with 72,
    // it stays 71.
    if (!page.performanceId()) page.updatePerformanceId(selectedPerformance?.id);
    if (relevantPerformances.some((date) => date.requiredSubscriptionOptionRests?.length))
      store.dispatch(SubscriptionActions.fetchMy());
  });
}
