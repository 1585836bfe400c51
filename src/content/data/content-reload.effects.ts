import { inject, Injectable } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, createSelector, Store } from '@ngrx/store';
import {
  debounceTime,
  filter,
  map,
  merge,
  mergeMap,
  pairwise,
  startWith,
  withLatestFrom,
} from 'rxjs';
import { Today } from '../../core/pages/today';
import { ConnectionReturn } from '../../core/server/connection-return';
import { AppStateActions } from '../../store/actions/app-state.actions';
import { AuthActions } from '../../store/actions/auth.actions';
import { DeepLinkActions } from '../../store/actions/deep-link.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { isSameId } from '../../store/model/key';
import { AppSelectors } from '../../store/selectors/app.selectors';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { DeepLinkSelectors } from '../../store/selectors/deep-link.selectors';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { RegionsSelectors } from '../../store/selectors/regions.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** Several things change at once after a login: the content follows the last of them. */
const BURST = 100;

/** The link that brought the visitor here, once the app can open it. */
const selectReadyLink = createSelector(
  DeepLinkSelectors.selectDeepLinkData,
  AuthSelectors.selectUserInitialized,
  AppSelectors.selectIntroFinished,
  (deepLinkData, hasUser, hasSeenIntro) => (hasUser && hasSeenIntro ? deepLinkData : undefined),
);

/** Asks for the curated groups anew: for another region or user, and on another day. */
@Injectable()
export class ContentReloadEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly connectionReturn = inject(ConnectionReturn);
  private readonly today = inject(Today).date;
  /** A visitor's first region replaces no other: what loads for it already can stay. */
  private readonly regionLeft$ = this.store.select(RegionsSelectors.selectSelectedRegionId).pipe(
    pairwise(),
    filter(([before]) => before !== undefined),
  );

  readonly resetTriggers$ = createEffect(() =>
    merge(
      this.actions$.pipe(ofType(AuthActions.resetAfterAuth, SubscriptionActions.resetAfterSuccess)),
      this.regionLeft$,
    ).pipe(
      debounceTime(BURST),
      map(() => QueryItemActions.resetToDefaultState()),
    ),
  );

  readonly reloadTriggers$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        QueryItemActions.resetToDefaultState,
        ProfileActions.addArtistSuccess,
        ProfileActions.removeArtistSuccess,
      ),
      debounceTime(BURST),
      map(() => QueryItemActions.reloadQueryItemGroups()),
    ),
  );

  /**
   * "Tonight" was last night. The first requests may be lost, as on a phone that wakes up: each return,
   * of the network or the visitor, is an occasion for the next ones, until nothing is missing.
   */
  readonly reloadNextDay$ = createEffect(() =>
    merge(
      // Back online, the notes in place of lost rows ask for them.
      merge(toObservable(this.today), this.connectionReturn.returned$).pipe(map(() => false)),
      this.actions$.pipe(
        ofType(AppStateActions.appStateChange),
        filter(({ appState }) => appState.isActive),
        map(() => readNow(this.store, QueryItemsSelectors.hasGroupGaps(this.groups.home))),
      ),
    ).pipe(
      withLatestFrom(
        this.actions$.pipe(
          ofType(QueryItemActions.fetchByGroupIdSuccess),
          filter(({ groupId }) => isSameId(groupId, this.groups.home)),
          map(() => this.today()),
        ),
      ),
      filter(([hasGaps, shownDay]) => hasGaps || shownDay !== this.today()),
      map(() => QueryItemActions.reloadQueryItemGroups()),
    ),
  );

  readonly reloadQueryItemGroups$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QueryItemActions.reloadQueryItemGroups),
      withLatestFrom(
        this.store.select(RegionsSelectors.selectSelectedRegionId),
        this.store.select(selectReadyLink),
        this.actions$.pipe(ofType(DeepLinkActions.handleDeepLinkData), startWith(undefined)),
      ),
      mergeMap(([, regionId, deepLinkData, opening]) => [
        ...(regionId === undefined ? [] : this.fetchGroupsOf(regionId)),
        // The link stays in the store until it has been opened.
        ...(deepLinkData && deepLinkData !== opening?.deepLinkData
          ? [DeepLinkActions.handleDeepLinkData({ deepLinkData })]
          : []),
      ]),
    ),
  );

  private get groups() {
    return this.saleschannelConfig().APP_CONFIG.queryItemGroups;
  }

  private fetchGroupsOf(regionId: number): Action[] {
    const { community, home, hosts } = this.groups;
    const groups = [
      { groupId: community, fetch: QueryItemActions.fetchCommunityCategories },
      { groupId: home, fetch: QueryItemActions.fetchHomeCategories },
      { groupId: hosts, fetch: QueryItemActions.fetchHostCategories },
    ];
    return groups
      .filter(({ groupId }) => groupId)
      .map(({ groupId, fetch }) =>
        fetch({ queryData: { groupId, regionId }, resetQueryItemEntitiesList: true }),
      );
  }
}
