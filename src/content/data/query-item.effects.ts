import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import {
  asyncScheduler,
  catchError,
  exhaustMap,
  map,
  mergeMap,
  Observable,
  of,
  scheduled,
  takeUntil,
} from 'rxjs';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { sortByPriority } from '../../store/model/content-entry';
import { GroupQuery } from '../../store/model/query-item';
import { contentsReceived } from './contents-received';
import { QueryItemProvider } from './query-item.provider';

/** Loads the curated groups with what they list. */
@Injectable()
export class QueryItemEffects {
  private readonly actions$ = inject(Actions);
  private readonly queryItemProvider = inject(QueryItemProvider);
  /** What still loads then is for the region or user of before. */
  private readonly reset$ = this.actions$.pipe(ofType(QueryItemActions.resetToDefaultState));

  readonly fetchById$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QueryItemActions.fetchById),
      mergeMap(({ queryItemId }) =>
        this.queryItemProvider.fetchById$(queryItemId).pipe(
          map((queryItem) => QueryItemActions.fetchByIdSuccess({ queryItem })),
          catchError(() => of(QueryItemActions.fetchByIdError())),
        ),
      ),
    ),
  );

  readonly fetchByGroupId$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QueryItemActions.fetchByGroupId),
      mergeMap((action) => this.loadGroup$(action)),
    ),
  );

  readonly fetchHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QueryItemActions.fetchHomeCategories),
      exhaustMap((action) => this.loadGroup$(action)),
    ),
  );

  readonly fetchCommunity$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QueryItemActions.fetchCommunityCategories),
      exhaustMap((action) => this.loadGroup$(action)),
    ),
  );

  readonly fetchHosts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QueryItemActions.fetchHostCategories),
      exhaustMap((action) => this.loadGroup$(action)),
    ),
  );

  readonly fetchCategoriesByGroupIdSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QueryItemActions.fetchByGroupIdSuccess),
      mergeMap(({ queryResult, resetQueryItemEntitiesList }) => {
        const requests = queryResult.items.flatMap(({ id: queryItemId, queryData, queryUri }) =>
          queryUri
            ? QueryItemActions.fetchSubcategories({
                queryItemId,
                queryData,
                queryUri,
                resetQueryItemEntitiesList,
              })
            : [],
        );
        // One after the other, so that a touch need not wait for all of them.
        return scheduled(requests, asyncScheduler).pipe(takeUntil(this.reset$));
      }),
    ),
  );

  readonly fetchSubcategories$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QueryItemActions.fetchSubcategories),
      mergeMap((query) => {
        const failed = QueryItemActions.fetchSubcategoriesError({ queryItemId: query.queryItemId });
        // It lists nothing, and whoever waits for an answer has to hear so.
        if (!query.queryUri) return of(failed);
        return this.queryItemProvider.fetchSubcategories$(query).pipe(
          map((result) => contentsReceived(query, result)),
          catchError(() => of(failed)),
          takeUntil(this.reset$),
        );
      }),
    ),
  );

  private loadGroup$({
    queryData,
    resetQueryItemEntitiesList = false,
  }: {
    queryData: GroupQuery;
    resetQueryItemEntitiesList?: boolean;
  }): Observable<Action> {
    const { groupId } = queryData;
    return this.queryItemProvider.fetchQueryItems$({ queryData }).pipe(
      map(({ items, ...counts }) =>
        QueryItemActions.fetchByGroupIdSuccess({
          groupId,
          queryResult: { ...counts, items: sortByPriority(items) },
          resetQueryItemEntitiesList,
        }),
      ),
      catchError(() => of(QueryItemActions.fetchByGroupIdError({ groupId }))),
      takeUntil(this.reset$),
    );
  }
}
