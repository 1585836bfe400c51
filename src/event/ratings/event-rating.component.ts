import { ChangeDetectionStrategy, Component, computed, inject, input, OnInit } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chatbubblesOutline } from 'ionicons/icons';
import { SwiperOptions } from 'swiper/types';
import { RatingActions } from '../../store/actions/rating.actions';
import { RatingsSelectors } from '../../store/selectors/ratings.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { RatingComponent } from '../../ui/rating/rating.component';
import { EventRowComponent } from '../row/event-row.component';
import { followAnswer } from './data/ratings-answer';
import { RatingsSheet } from './ratings-sheet';

const SHOWN = 6;

/** What visitors think of an event: the newest here, one after the other, and all of them behind it. */
@Component({
  selector: 'nv-event-rating',
  templateUrl: './event-rating.component.html',
  styleUrl: './event-rating.component.scss',
  imports: [CarouselComponent, EventRowComponent, RatingComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventRatingComponent implements OnInit {
  readonly eventId = input.required<number>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly ratingsSheet = inject(RatingsSheet);
  private readonly all = follow(this.store, () => RatingsSelectors.selectRatings(this.eventId()));
  protected readonly ratings = computed(() => this.all().slice(0, SHOWN));
  protected readonly answer = followAnswer(this.eventId);
  protected readonly options = computed((): SwiperOptions => {
    const isMoving = this.ratings().length > 1;
    return { pagination: isMoving, autoplay: isMoving && { delay: 2000 } };
  });

  constructor() {
    addIcons({ chatbubblesOutline });
  }

  ngOnInit(): void {
    this.store.dispatch(RatingActions.fetch({ eventId: this.eventId() }));
  }

  protected openRating(): void {
    void this.ratingsSheet.open(this.eventId());
  }
}
