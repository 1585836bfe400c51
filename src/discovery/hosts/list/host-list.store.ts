/*
 * Finds out which query item a page is about and loads its venues. The item comes from the id in
 * the address, else from the navigation state, else from a curated group with one member; a group
 * of several is offered as categories and loads no venues. One effect drives the loading and
 * starts over when the item, the region or the attempt changes. hosts is undefined until an answer
 * arrives.
 */
import { Location } from '@angular/common';
import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { of, Subscription, switchMap } from 'rxjs';
import { injectCuratedGroup } from '../../../content/curated/curated-group';
import { QueryItemProvider } from '../../../content/data/query-item.provider';
import { ReadyRegion } from '../../../core/pages/ready-region';
import { QueryItemActions } from '../../../store/actions/query-item.actions';
import { defaultHostQuery } from '../../../store/model/event-query';
import { HostItem } from '../../../store/model/host';
import { QueryItem } from '../../../store/model/query-item';
import { HostProvider } from '../data/host.provider';

/**
 * Read from the history entry, so each field may be missing.
 */
interface NavigationState {
  /** A hit of the search: a list of venues that no group of the edition has. */
  item?: QueryItem;
  embedded?: boolean;
  fromSearch?: boolean;
  noSearchbar?: boolean;
}

/** The venues of one query item, or the groups of venues that the edition has chosen for its tab. */
@Injectable()
export class HostListStore {
  private readonly hostProvider = inject(HostProvider);
  private readonly queryItemProvider = inject(QueryItemProvider);
  private readonly regionId = inject(ReadyRegion).id;
  private readonly state = (inject(Location).getState() ?? {}) as NavigationState;
  private readonly queryItemId = inject(ActivatedRoute).snapshot.paramMap.get('queryItemId');
  /**
   * The order of these fields matters: an id in the address outranks a handed item, and a curated
   * group is asked for only if there is neither.
   */
  private readonly handed = this.queryItemId ? undefined : this.state.item;
  private readonly group =
    this.queryItemId || this.handed
      ? undefined
      : injectCuratedGroup('hosts', QueryItemActions.fetchHostCategories);
  private readonly fetched = signal<QueryItem | undefined>(undefined);
  private readonly hasLostList = signal(false);
  /**
   * Its value means nothing by itself; the effect reads it, so counting up starts another load.
   */
  private readonly attempt = signal(0);

  readonly embedded = !!this.state.embedded;
  readonly isSearchable = !this.embedded && !this.state.noSearchbar;
  /** Opened from somewhere else, it is a page with a way back, and no tab. */
  readonly isTab = this.isSearchable && !this.queryItemId && !this.state.fromSearch;
  readonly hosts = signal<readonly HostItem[] | undefined>(undefined);
  readonly categories = computed(() => this.group?.members());
  /** A group of one has nothing to choose from: its venues are the page. */
  private readonly only = computed(() => {
    if (this.handed) return this.handed;
    const categories = this.categories();
    return categories?.size === 1 ? categories.first() : undefined;
  });
  readonly queryItem = computed(() => (this.queryItemId ? this.fetched() : this.only()));
  readonly hasGroups = computed(() => (this.categories()?.size ?? 0) > 1);
  readonly hasFailed = computed(() => this.hasLostList() || !!this.group?.hasFailed());
  /**
   * While venues are on their way hosts is undefined, and undefined === 0 is false, so a list
   * still loading does not count as empty.
   */
  readonly isEmpty = computed(() =>
    this.only() || this.queryItemId ? this.hosts()?.length === 0 : this.group?.isAnswered(),
  );

  constructor() {
    effect((onCleanup) => {
      const item = this.only();
      this.attempt();
      if (this.regionId() === undefined) return;
      // untracked keeps signals read inside load, or by what it calls, from restarting the effect.
      const request = untracked(() => this.load(item));
      // Runs before the next round and at the end of the store: an older request is dropped, so
      // its late answer cannot replace newer venues.
      onCleanup(() => request?.unsubscribe());
    });
  }

  /**
   * A failed group has to be asked for again itself, and an only item that comes of it starts the
   * effect; otherwise the venues are loaded once more.
   */
  retry(): void {
    if (this.group?.hasFailed()) this.group.retry();
    else this.attempt.update((count) => count + 1);
  }

  private load(item?: QueryItem): Subscription | undefined {
    // Clears the last round first, so that old venues and an old failure do not stand beside the
    // new item.
    this.hosts.set(undefined);
    this.fetched.set(undefined);
    this.hasLostList.set(false);
    // Nothing to load: the group has no answer yet, or does not have exactly one member.
    if (!item && !this.queryItemId) return undefined;
    const item$ = item ? of(item) : this.queryItemProvider.fetchQueryItem$(this.queryItemId!);
    return item$
      .pipe(
        switchMap((found) => {
          // Thrown inside switchMap, it reaches the error handler below, so a missing item counts
          // as a lost list, just like a failed request.
          if (!found) throw new Error('The list of venues does not exist');
          this.fetched.set(found);
          const { queryData, queryUri } = found;
          return this.hostProvider.fetch$<HostItem>({
            hostFilter: defaultHostQuery(),
            queryData,
            queryUri,
            defaultUri: '/hostscache',
          });
        }),
      )
      .subscribe({
        next: ({ items }) => this.hosts.set(items),
        error: () => this.hasLostList.set(true),
      });
  }
}
