/*
 * Splits an event into the parts its template shows, as computed values that follow the input, and
 * withholds the rating and the comment if the house hides them. The handlers lead on from there:
 * to the sheet of ratings, to a modal with a whole text by way of the store, or to a list of
 * events for a category.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { RouterService } from '../../core/navigation/router.service';
import { ModalActions } from '../../store/actions/modal.actions';
import { FilterTagsPipe } from '../../store/format/filter-tags.pipe';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { TruncatePipe } from '../../store/format/truncate.pipe';
import { EventItem } from '../../store/model/event';
import { EPerformanceComponents } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { CategoryTag } from '../../store/model/tag';
import { CategoryTagComponent } from '../../ui/category-tag/category-tag.component';
import { RatingComponent } from '../../ui/rating/rating.component';
import { TextModalComponent } from '../../ui/text-modal/text-modal.component';
import { PromoTagComponent } from '../promotion-tag/promo-tag.component';
import { RatingsSheet } from '../ratings/ratings-sheet';
import { EventTextComponent } from './event-text.component';

/** What the event is: title, place, length, categories, and the beginning of its texts. */
@Component({
  selector: 'nv-event-overview',
  templateUrl: './event-overview.component.html',
  styleUrl: './event-overview.component.scss',
  imports: [
    CategoryTagComponent,
    EventTextComponent,
    FilterTagsPipe,
    PromoTagComponent,
    RatingComponent,
    SafeHtmlPipe,
    TranslatePipe,
    TruncatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventOverviewComponent {
  readonly eventItem = input.required<EventItem>();
  readonly performance = input<Performance>();
  /** What is missing will not come. */
  readonly failed = input(false, { transform: booleanAttribute });
  private readonly store = inject(Store);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  private readonly ratingsSheet = inject(RatingsSheet);
  /**
   * Has to be there for each event, as the checks for hidden parts and the promotions read it
   * without a guard. The additional info may be missing.
   */
  protected readonly info = computed(() => this.eventItem().basicEventInfo);
  protected readonly more = computed(() => this.eventItem().additionalEventInfo);
  protected readonly details = computed(() => this.eventItem().eventDetails);
  protected readonly rating = computed(() =>
    this.isHidden(EPerformanceComponents.RATING) ? undefined : this.more()?.avgRating,
  );
  /**
   * Comes from the performance selected within the event, not from the performance input.
   */
  protected readonly comment = computed(() =>
    this.isHidden(EPerformanceComponents.PERFORMANCE_COMMENT)
      ? undefined
      : this.eventItem().selectedPerformance?.performanceComment,
  );
  /**
   * Filtering comes before cutting, so a tag without a label does not use up one of the two
   * places.
   */
  protected readonly promotionTags = computed(() =>
    (this.info().promotionTags ?? []).filter(({ tagLabel }) => tagLabel).slice(0, 2),
  );

  protected openRating(): void {
    void this.ratingsSheet.open(this.eventItem().id);
  }

  /**
   * Only asks for the modal; the component props carry heading and text to it.
   */
  protected openTextModal(heading: string, text?: string): void {
    const componentProps = { heading, text };
    this.store.dispatch(
      ModalActions.create({ options: { component: TextModalComponent, componentProps } }),
    );
  }

  /**
   * Describes a list of events from the tag alone. A tag with id 2 queries for tagids [2], and
   * applyuserregion is true unless the tag is marked as interregional, so a missing mark counts as
   * true as well.
   */
  protected openTagCategory({ id, label, color, interregionalResults }: CategoryTag): void {
    const item = {
      title: label,
      queryUri: '/events',
      queryData: { tagids: [id], applyuserregion: !interregionalResults },
      appearanceInApp: { backgroundColor: color },
    };
    // The address holds just the id of the tag; the title, the query and the colour travel in the
    // navigation state.
    void this.navController.navigateForward(['/app', this.routerService.currentTab, 'events', id], {
      state: { item, fromSearch: true },
    });
  }

  /**
   * An event without a list of hidden components hides nothing: the double negation makes false of
   * undefined.
   */
  private isHidden(part: EPerformanceComponents): boolean {
    return !!this.info().hiddenComponents?.includes(part);
  }
}
