import { computed, DestroyRef, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import { ReadyRegion } from '../../core/pages/ready-region';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { AppConfig, SALESCHANNEL_CONFIG } from '../../store/model/config';
import { isSameId } from '../../store/model/key';
import { CookiesSelectors } from '../../store/selectors/cookies.selectors';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** What the edition shows on one of its tabs. It loads as soon as there are a session and a region. */
export function injectCuratedGroup(
  name: keyof AppConfig['queryItemGroups'],
  fetch:
    | typeof QueryItemActions.fetchHomeCategories
    | typeof QueryItemActions.fetchHostCategories
    | typeof QueryItemActions.fetchCommunityCategories,
) {
  const store = inject<Store<RootState>>(Store);
  const actions$ = inject(Actions);
  const destroyRef = inject(DestroyRef);
  const saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  const hasSession = store.selectSignal(CookiesSelectors.cookiesInitialized);
  const regionId = inject(ReadyRegion).id;
  const groupId = computed(() => saleschannelConfig().APP_CONFIG.queryItemGroups[name]);
  const query = computed(() => {
    const region = regionId();
    return region === undefined ? undefined : { groupId: groupId(), regionId: region };
  });
  const page = follow(store, () => QueryItemsSelectors.selectGroupById(groupId()));

  let shownRegion: number | undefined;
  effect(() => {
    const queryData = query();
    if (!queryData) return;
    // For another region the store empties itself and loads all groups anew. What came before that
    // would only flash up.
    const isLeft = shownRegion !== undefined && shownRegion !== queryData.regionId;
    shownRegion = queryData.regionId;
    // What stands there may be from the last visit.
    const resetQueryItemEntitiesList = true;
    if (!isLeft) untracked(() => store.dispatch(fetch({ queryData, resetQueryItemEntitiesList })));
  });

  return {
    hasSession,
    members: follow(store, () => QueryItemsSelectors.selectQueryItemsByGroupId(groupId())),
    /** There may be no members in the answer, or no answer at all but an error. */
    isAnswered: follow(store, () => QueryItemsSelectors.isGroupAnswered(groupId())),
    hasFailed: computed(() => page().hasFailed),

    retry(): void {
      const queryData = query();
      if (queryData)
        store.dispatch(
          QueryItemActions.fetchByGroupId({ queryData, resetQueryItemEntitiesList: true }),
        );
    },

    /** The gesture ends with the answer. */
    refresh(refresher: HTMLIonRefresherElement): void {
      const queryData = query();
      if (!queryData) return void refresher.complete();
      actions$
        .pipe(
          ofType(QueryItemActions.fetchByGroupIdSuccess, QueryItemActions.fetchByGroupIdError),
          filter((answer) => isSameId(answer.groupId, queryData.groupId)),
          take(1),
          takeUntilDestroyed(destroyRef),
        )
        .subscribe(() => refresher.complete());
      store.dispatch(
        QueryItemActions.fetchByGroupId({ queryData, resetQueryItemEntitiesList: true }),
      );
    },
  };
}
