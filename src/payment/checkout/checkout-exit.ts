/*
 * Finds a way out of the checkout by trying one target after the other, from the page before down
 * to the start. Going back to an event needs its type first, as subscriptions have another page
 * than evenings. That type comes from the store, which a fetch fills, and a failure or a long
 * silence counts as an evening, so the customer is not held in the checkout.
 */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom, map, merge, of, take, timeout } from 'rxjs';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { RouterService } from '../../core/navigation/router.service';
import { filterNonNull } from '../../core/pages/stream';
import { EventService } from '../../event/data/event.service';
import { EventsActions } from '../../store/actions/events.actions';
import { Id, isSameId } from '../../store/model/key';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { RootState } from '../../store/state/root.state';

const EVENT_TIMEOUT = 10_000;

interface Evening {
  eventId?: Id;
  performanceId?: Id | null;
}

/** The ways out of the checkout that don't lead to tickets. */
@Injectable({ providedIn: 'root' })
export class CheckoutExit {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly eventService = inject(EventService);
  private readonly navigation = inject(NavController);
  private readonly routerService = inject(RouterService);

  /** To the page before. Who came by a link has none, and gets the evening or the start. */
  async goBack({ eventId, performanceId }: Evening): Promise<void> {
    // True if there was a page to take off the stack. Otherwise the address visited before is
    // tried, and that may be refused as well.
    if (await this.navigation.pop()) return;
    const { previousUrl } = this.routerService;
    if (previousUrl && (await this.navigation.navigateBack(previousUrl))) return;
    // Both ids are needed here: an event without a performance leads to the start.
    if (eventId && performanceId) await this.goBackToEvent(eventId, performanceId);
    else await this.navigation.navigateBack(INITIAL_HREF, { replaceUrl: true });
  }

  async goBackToEvent(eventId: Id, performanceId?: Id | null): Promise<void> {
    const isSubscription = await this.isSubscription(eventId, performanceId);
    // Event 12 with performance 34 gives "app/home/performances/12/34", and without a performance
    // the address ends after "12/".
    const address = isSubscription
      ? `app/home/subscription-info/event/${eventId}`
      : `app/home/performances/${eventId}/${performanceId ?? ''}`;
    await this.navigation.navigateBack(address, { replaceUrl: true });
  }

  /** An event that can't be loaded is treated as an evening: its page says what is wrong. */
  private isSubscription(eventId: Id, performanceId?: Id | null): Promise<boolean> {
    // firstValueFrom() subscribes at once, and that has to happen before the fetch below is
    // dispatched: actions are not repeated, so a quick error would otherwise be missed. An event
    // already in the store answers immediately, whatever the fetch brings. Errors of other events
    // are filtered out.
    const answer = firstValueFrom(
      merge(
        this.store.select(EventItemsSelectors.selectEventItem(eventId)).pipe(
          filterNonNull(),
          map(({ basicEventInfo }) => basicEventInfo?.type === 'SUBSCRIPTION'),
        ),
        this.actions$.pipe(
          ofType(EventsActions.fetchError),
          filter((failed) => isSameId(failed.eventId, eventId)),
          map(() => false),
        ),
      ).pipe(take(1), timeout({ first: EVENT_TIMEOUT, with: () => of(false) })),
    );
    const queryData = this.eventService.getPerformanceQueryData({
      eventId,
      performanceId: performanceId ?? undefined,
    });
    this.store.dispatch(EventsActions.fetch({ queryData }));
    return answer;
  }
}
