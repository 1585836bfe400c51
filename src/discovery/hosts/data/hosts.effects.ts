/*
 * Turns venue actions into requests, and their answers into further actions for the reducer.
 * getOrFetchSingle is the entry for a page: it looks at the store and, where needed, emits fetch
 * and fetchSingle, which the other two effects pick up. An error becomes an action of its own, so
 * the fetching flag comes down again.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, mergeMap, of } from 'rxjs';
import { HostsActions } from '../../../store/actions/hosts.actions';
import { withId } from '../../../store/model/key';
import { HostItemsSelectors } from '../../../store/selectors/host-items.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { HostProvider } from './host.provider';

/** Brings venues into the store: the whole list, and single ones that it leaves out. */
@Injectable()
export class HostsEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly hostProvider = inject(HostProvider);

  /**
   * Requests run side by side under mergeMap. catchError sits on the inner request, where it
   * replaces just the failed one and the stream goes on listening.
   */
  readonly fetchHosts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(HostsActions.fetch),
      mergeMap(({ queryOptions }) =>
        this.hostProvider.fetchHosts$(queryOptions).pipe(
          map(({ items }) =>
            HostsActions.fetchSuccess({
              hosts: items,
              reset: true,
              fetchOther: !!queryOptions?.fetchOther,
            }),
          ),
          catchError(() => of(HostsActions.fetchError())),
        ),
      ),
    ),
  );

  /**
   * Success carries the id that was asked for, put in by withId, even if the answer has none. The
   * error carries it too, since injectHost filters by it.
   */
  readonly fetchSingle$ = createEffect(() =>
    this.actions$.pipe(
      ofType(HostsActions.fetchSingle),
      mergeMap(({ hostId }) =>
        this.hostProvider.fetchSingleEffect$(hostId).pipe(
          map((host) =>
            // The server answers with nothing for a venue that is gone.
            host
              ? HostsActions.fetchSingleSucess({ host: withId(host, hostId) })
              : HostsActions.fetchSingleError({ hostId }),
          ),
          catchError(() => of(HostsActions.fetchSingleError({ hostId }))),
        ),
      ),
    ),
  );

  readonly getOrFetchSingle$ = createEffect(() =>
    this.actions$.pipe(
      ofType(HostsActions.getOrFetchSingle),
      mergeMap(({ hostId }) => {
        // Read anew for each action, so a second opening of venue 5 sees that the list is on its
        // way: together they give one list request and two single ones.
        const { loaded, fetching } = readNow(this.store, HostItemsSelectors.selectHostState);
        const isHeld = !!readNow(this.store, HostItemsSelectors.select(hostId));
        // Both are needed: a venue held before the list has loaded is fetched all the same. An
        // empty array emits nothing.
        if (loaded && isHeld) return [];
        return [
          // The page of a venue and the information inside it may both ask while it is on its way.
          ...(loaded || fetching ? [] : [HostsActions.fetch({})]),
          HostsActions.fetchSingle({ hostId }),
        ];
      }),
    ),
  );
}
