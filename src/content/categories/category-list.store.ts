/*
 * Keeps what one category page shows as signals over the global store, and asks for what is
 * missing there. Loading runs in two stages: once a region is known, an absent item is fetched,
 * and when the item is there, its list is fetched if it is empty. Each request is preceded by a
 * one-time subscription to its answer, which updates isAnswered or ends a pull gesture. The id is
 * read once at creation, so an instance serves a single item.
 */
import { Location } from '@angular/common';
import { computed, DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, take } from 'rxjs';
import { ReadyRegion } from '../../core/pages/ready-region';
import { EventsActions } from '../../store/actions/events.actions';
import { HostsActions } from '../../store/actions/hosts.actions';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { Id, isSameId } from '../../store/model/key';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { RootState } from '../../store/state/root.state';

interface NavigationState {
  queryItemId?: number;
  embedded?: boolean;
}

/** One query item with the query items that it lists. Whatever the store lacks is asked for. */
@Injectable()
export class CategoryListStore {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * The history may hold no state, as after opening the address directly; the empty object keeps
   * the reads below valid.
   */
  private readonly state = (inject(Location).getState() ?? {}) as NavigationState;
  /**
   * An id from the navigation wins over the one in the address. The parameter is text, so "7"
   * becomes 7.
   */
  private readonly id: Id =
    this.state.queryItemId ?? Number(inject(ActivatedRoute).snapshot.paramMap.get('queryItemId'));
  private readonly regionId = inject(ReadyRegion).id;
  private readonly listed = this.store.selectSignal(
    QueryItemsSelectors.selectReceivedSubcategories(this.id),
  );

  readonly embedded = !!this.state.embedded;
  readonly queryItem = this.store.selectSignal(QueryItemsSelectors.select(this.id));
  readonly categories = computed(() => [...this.listed().values()]);
  /** What this page asked for has come, even if it is nothing. */
  readonly isAnswered = signal(false);
  /** Neither the item nor what it lists may be lost without a word. */
  readonly hasFailed = computed(
    () => this.isAnswered() && (!this.queryItem() || this.hasLostList()),
  );
  private readonly hasLostList = this.store.selectSignal(QueryItemsSelectors.hasFailed(this.id));
  /**
   * As a boolean it changes only when the item comes or goes, so the effects that read it do not
   * run again for each update of the item.
   */
  private readonly hasItem = computed(() => !!this.queryItem());
  private readonly canAsk = computed(() => this.regionId() !== undefined);

  constructor() {
    // Another region or user empties the store: then both are asked for again.
    effect(() => {
      if (this.canAsk() && !this.hasItem()) untracked(() => this.findItem());
    });
    // The method reads the item and the list. If these reads were tracked, each change to either
    // would run this effect again.
    effect(() => {
      if (this.hasItem()) untracked(() => this.findCategories());
    });
  }

  /**
   * Asks for the missing half: the list if the item is there, otherwise the item. A list that
   * already has entries is left alone, unlike in refresh.
   */
  load(): void {
    if (this.hasItem()) this.findCategories();
    else if (this.canAsk()) this.findItem();
  }

  /** The gesture ends with the answer, whatever kind of records it holds. */
  refresh(refresher: HTMLIonRefresherElement): void {
    if (this.hasItem()) return this.fetchCategories(() => refresher.complete());
    void refresher.complete();
    if (this.canAsk()) this.findItem();
  }

  private findItem(): void {
    const { fetchById, fetchByIdSuccess, fetchByIdError } = QueryItemActions;
    this.isAnswered.set(false);
    // Success leaves isAnswered false, because the list is still to come; an error ends the wait
    // here. Subscribing comes before the dispatch so that no answer can slip by.
    this.actions$
      .pipe(ofType(fetchByIdSuccess, fetchByIdError), take(1), takeUntilDestroyed(this.destroyRef))
      .subscribe(({ type }) => this.isAnswered.set(type === fetchByIdError.type));
    this.store.dispatch(fetchById({ queryItemId: this.id }));
  }

  private findCategories(): void {
    if (this.categories().length) return;
    this.isAnswered.set(false);
    this.fetchCategories(() => this.isAnswered.set(true));
  }

  private fetchCategories(onAnswer: () => unknown): void {
    const { queryData, queryUri = '' } = this.queryItem() ?? {};
    // The list may hold query items, events or hosts, so the success of each kind counts as the
    // answer. The filter keeps out answers for other items that load at the same time.
    this.actions$
      .pipe(
        ofType(
          QueryItemActions.fetchSubcategoriesSuccess,
          QueryItemActions.fetchSubcategoriesError,
          EventsActions.fetchByQueryItemIdSuccess,
          HostsActions.fetchByQueryItemIdSuccess,
        ),
        filter(({ queryItemId }) => isSameId(queryItemId, this.id)),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(onAnswer);
    this.store.dispatch(
      QueryItemActions.fetchSubcategories({
        queryItemId: this.id,
        queryData,
        queryUri,
        resetQueryItemEntitiesList: true,
      }),
    );
  }
}
