import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { catchError, defer, map, Observable, of, startWith, switchMap, take, tap } from 'rxjs';
import { ConnectionReturn } from '../../core/server/connection-return';
import { toHttpParams } from '../../core/server/query-params';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContentEntry, isQueryItem } from '../../store/model/content-entry';
import { ActionType } from '../../store/model/content.enums';
import { Id, withId } from '../../store/model/key';
import { ListResult, toListResult } from '../../store/model/list';
import { AppearanceInApp, GroupQuery, QueryData, QueryItem } from '../../store/model/query-item';
import { isRecord, readStored } from '../../store/model/stored';
import { RootState } from '../../store/state/root.state';

/** Where only a newer app knows the action, what the item holds tells how to show it. */
function actionOf({ actionType, inAppComponentName, queryUri }: QueryItem): ActionType | undefined {
  if (actionType && Object.values(ActionType).includes(actionType)) return actionType;
  if (inAppComponentName) return ActionType.InAppComponent;
  if (queryUri === '/events') return ActionType.EventAction;
  return queryUri === '/hostscache' ? ActionType.HostAction : undefined;
}

/** Asks the server for curated content. Every query item that leaves here can be drawn. */
@Injectable({ providedIn: 'root' })
export class QueryItemProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly connectionReturn = inject(ConnectionReturn);

  /** Puts the item into the store. Null when there is none to be had. */
  fetchQueryItem$(queryItemId: Id): Observable<QueryItem | null> {
    return defer(() => {
      this.store.dispatch(QueryItemActions.fetch());
      return this.fetchQueryItemBypassStore$(queryItemId);
    }).pipe(
      tap((queryItem) =>
        this.store.dispatch(
          queryItem
            ? QueryItemActions.fetchSuccess({ queryItems: [queryItem] })
            : QueryItemActions.fetchError(),
        ),
      ),
    );
  }

  fetchQueryItem(queryItemId: Id): void {
    this.fetchQueryItem$(queryItemId).subscribe();
  }

  fetchQueryItemBypassStore$(queryItemId: Id): Observable<QueryItem | null> {
    return this.fetchById$(queryItemId).pipe(catchError(() => of(null)));
  }

  fetchById$(queryItemId: Id): Observable<QueryItem> {
    return this.get$<QueryItem>('/queryitem/client/singleitem', { queryItemId }).pipe(
      map((queryItem) => this.complete(withId(queryItem, queryItemId))),
    );
  }

  /** The members of a group. */
  fetchQueryItems$({ queryData }: { queryData: GroupQuery }): Observable<ListResult<QueryItem>> {
    return this.getList$<QueryItem>('/queryitem/client', queryData).pipe(
      map((answer) => ({ ...answer, items: this.parseAll(answer.items) })),
    );
  }

  /** What a query item lists: events, venues or further query items. */
  fetchSubcategories$({
    queryData,
    queryUri,
  }: {
    queryData?: QueryData;
    queryUri: string;
  }): Observable<ListResult<ContentEntry>> {
    return this.getList$<ContentEntry>(queryUri, queryData).pipe(
      map((answer) =>
        answer.items.some(isQueryItem)
          ? { ...answer, items: this.parseAll(answer.items as QueryItem[]) }
          : answer,
      ),
    );
  }

  /** The server sends how an item looks as a text. An item without a readable one stays as it is. */
  parseAppearanceInAppJson(queryItem: QueryItem): QueryItem {
    const appearance = readStored<AppearanceInApp>(queryItem.appearanceInAppJson, isRecord);
    if (!appearance || !Object.keys(appearance).length) return queryItem;
    const { legacyQueryItemFallback } =
      this.saleschannelConfig().APP_CONFIG.pages.dynamicContentPage;
    const interstitialType = appearance.interstitialType || legacyQueryItemFallback;
    return { ...queryItem, appearanceInApp: { ...appearance, interstitialType } };
  }

  private parseAll(queryItems: readonly QueryItem[]): QueryItem[] {
    return queryItems.map((queryItem) => this.complete(queryItem));
  }

  private complete(queryItem: QueryItem): QueryItem {
    return this.parseAppearanceInAppJson({ ...queryItem, actionType: actionOf(queryItem) });
  }

  private getList$<Item>(path: string, queryData?: object): Observable<ListResult<Item>> {
    return this.get$<Partial<ListResult<Item>> | null>(path, queryData).pipe(map(toListResult));
  }

  /** What was on its way when the network went is lost: its return asks again. */
  private get$<Answer>(path: string, queryData?: object): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    const answer$ = this.http.get<Answer>(BASE_API_URL + path, {
      params: toHttpParams({ ...queryData, salesChannelKey: SALESCHANNEL }),
    });
    return this.connectionReturn.returned$.pipe(
      startWith(true),
      switchMap(() => answer$),
      take(1),
    );
  }
}
