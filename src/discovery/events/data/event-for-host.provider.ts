import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { EventsActions } from '../../../store/actions/events.actions';
import { EventItem } from '../../../store/model/event';
import { ListQueryOptions } from '../../../store/model/event-query';
import { Id } from '../../../store/model/key';
import { EventItemsSelectors } from '../../../store/selectors/event-items.selectors';
import { HostItemsSelectors } from '../../../store/selectors/host-items.selectors';
import { readNow } from '../../../store/state/access';
import {
  EventListContentProvider,
  EventPagesProvider,
  itemsOf,
  listKeyOf,
} from './event-pages.provider';

/** Loads the events of one venue. */
@Injectable({ providedIn: 'root' })
export class EventForHostProvider extends EventPagesProvider implements EventListContentProvider {
  /** Tags and search hits belong to no venue. */
  readonly fetchOther$ = notImplemented;
  readonly loadMoreOther$ = notImplemented;
  readonly getOtherLoadedItemsLength = notImplemented;

  fetchItems$(queryOptions: ListQueryOptions): Observable<EventItem[] | null> {
    return this.fetchOfHost$(queryOptions, true);
  }

  loadMore$(queryOptions: ListQueryOptions): Observable<EventItem[] | null> {
    return this.fetchOfHost$(queryOptions, false);
  }

  hasEvents(queryItemId: Id, hostId: Id): boolean {
    const events = readNow(
      this.store,
      EventItemsSelectors.selectEventsForHost(hostId, queryItemId),
    );
    return !events.isEmpty() && this.isOfToday(keyOf(queryItemId, hostId));
  }

  getLoadedItemsLength(queryItemId: Id, hostId: Id): number {
    return readNow(
      this.store,
      HostItemsSelectors.selectEventsForHostLoadedItems(hostId, queryItemId),
    );
  }

  private fetchOfHost$(
    queryOptions: ListQueryOptions,
    isFirst: boolean,
  ): Observable<EventItem[] | null> {
    const queryItemId = listKeyOf(queryOptions);
    const hostId = queryOptions.eventFilter?.hostId as Id;
    return this.fetchPage$(queryOptions, isFirst, {
      key: keyOf(queryItemId, hostId),
      getLoadedItems: () => this.getLoadedItemsLength(queryItemId, hostId),
      fetch: EventsActions.fetchEventsForHost({ hostId, queryItemId }),
      success: (eventsResult) =>
        EventsActions.fetchEventsForHostSuccess({
          hostId,
          queryItemId,
          eventsResult,
          reset: isFirst,
        }),
      error: EventsActions.fetchEventsForHostError({ hostId, queryItemId }),
    }).pipe(map(itemsOf));
  }
}

const keyOf = (queryItemId: Id, hostId: Id): string => `${hostId}/${queryItemId}`;

function notImplemented(): never {
  throw new Error('Method not implemented.');
}
