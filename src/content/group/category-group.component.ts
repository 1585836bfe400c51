import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { EMPTY, switchMap } from 'rxjs';
import { clock$ } from '../../core/pages/clock';
import { drawInSteps } from '../../core/pages/draw-in-steps';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { FilterCategoryGroupPipe } from '../../store/format/filter-category-group.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContentEntry, isEventItem, queryItemListsEvents } from '../../store/model/content-entry';
import { ActionType } from '../../store/model/content.enums';
import { Id } from '../../store/model/key';
import { goesOn } from '../../store/model/list';
import { QueryItem } from '../../store/model/query-item';
import { EventItemsSelectors } from '../../store/selectors/event-items.selectors';
import { HostItemsSelectors } from '../../store/selectors/host-items.selectors';
import { QueryItemsSelectors } from '../../store/selectors/query-items.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { EmptyListNoteComponent } from '../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { ContentItemComponent } from '../item/content-item.component';
import { injectTakeAlong } from '../item/take-along';
import { GroupHeaderComponent } from './group-header.component';

const PLACES = [1, 2, 3, 4];

/** One row of a curated page: a heading that leads to the whole list, and its first cards. */
@Component({
  selector: 'nv-category-group',
  templateUrl: './category-group.component.html',
  styleUrl: './category-group.component.scss',
  imports: [
    ContentItemComponent,
    EmptyListNoteComponent,
    FailedNoteComponent,
    FilterCategoryGroupPipe,
    GroupHeaderComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryGroupComponent {
  readonly categoryGroup = input.required<QueryItem>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly takeAlong = injectTakeAlong();

  private readonly listed = computed(() => this.select(this.categoryGroup()));
  protected readonly entries = computed((): ContentEntry[] => [...this.listed()().values()]);
  private readonly slider = viewChild<ElementRef<HTMLElement>>('slider');
  protected readonly drawn = drawInSteps(
    () => this.entries().length,
    (drawn) => {
      const next = this.slider()?.nativeElement.children[drawn];
      return !!next && next.getBoundingClientRect().left > innerWidth;
    },
  );
  protected readonly isAnswered = follow(this.store, () =>
    QueryItemsSelectors.isAnswered(this.categoryGroup().id),
  );
  protected readonly hasFailed = follow(this.store, () =>
    QueryItemsSelectors.hasFailed(this.categoryGroup().id),
  );
  /** Only the evenings of a calendar tell how long until their sale begins. */
  protected readonly now = toSignal(
    toObservable(
      computed(() => this.categoryGroup().actionType === ActionType.CalendarListEventAction),
    ).pipe(switchMap((isCalendar) => (isCalendar ? clock$ : EMPTY))),
  );
  private readonly page = follow(this.store, () =>
    QueryItemsSelectors.selectEventsByQueryItem(this.categoryGroup().id),
  );
  protected readonly styles = computed(
    () => this.saleschannelConfig().APP_CONFIG.pages.dynamicContentPage.styles,
  );
  /** Query items can look like anything: a group that knows says so, and nothing jumps later. */
  protected readonly placeholderConfig = computed(() => {
    const { actionType, appearanceInApp } = this.categoryGroup();
    const { queryItem } =
      this.saleschannelConfig().APP_CONFIG.pages.dynamicContentPage.contentItems;
    const type = appearanceInApp?.interstitialType;
    return actionType === ActionType.QueryItemAction && type ? queryItem?.[type] : undefined;
  });
  protected readonly count = computed(() => {
    const isCounted =
      queryItemListsEvents(this.categoryGroup()) && !this.styles().hideEventsTotalCount;
    return isCounted && !goesOn(this.page()) ? this.entries().length : undefined;
  });

  protected retry(): void {
    const { id: queryItemId, queryData, queryUri = '' } = this.categoryGroup();
    const resetQueryItemEntitiesList = true;
    this.store.dispatch(
      QueryItemActions.fetchSubcategories({
        queryItemId,
        queryData,
        queryUri,
        resetQueryItemEntitiesList,
      }),
    );
  }

  protected open(): void {
    const item = this.categoryGroup();
    const { id, appRoute } = item;
    if (!appRoute) return;
    const relativeTo = this.route;
    if (appRoute.includes('/')) void this.router.navigate([appRoute], { relativeTo });
    else
      void this.router.navigate([appRoute, id], {
        relativeTo,
        state: this.takeAlong(item, this.entries()),
      });
  }

  /** Where no card is yet. The last one stays until all are there: it keeps the row's height. */
  protected placesAfter(count: number): number[] {
    return PLACES.slice(Math.min(count && this.drawn(), PLACES.length - 1));
  }

  /** An event can stand in a row several times, once for each of its evenings. */
  protected keyOf(entry: ContentEntry): Id {
    return (isEventItem(entry) && entry.selectedPerformance?.id) || entry.id;
  }

  private select({ id, actionType, queryData }: QueryItem) {
    switch (actionType) {
      case ActionType.CalendarListEventAction:
      case ActionType.EventAction: {
        const { allPerformances, dateFrom, dateTo } = (queryData ?? {}) as Record<string, string>;
        return this.store.selectSignal(
          EventItemsSelectors.selectEventsForQueryItem(id, !!allPerformances, dateFrom, dateTo),
        );
      }
      case ActionType.HostAction:
        return this.store.selectSignal(HostItemsSelectors.selectHostsForQueryItem(id));
      default:
        return this.store.selectSignal(QueryItemsSelectors.selectSubcategories(id));
    }
  }
}
