/*
 * Draws an event with its words and picture in one tile, and adds a text on demand to what the
 * base class derives. The host passes the configured image height to the styles as a CSS variable;
 * a height of 0 or none becomes null, which removes the variable.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { IonChip } from '@ionic/angular/ion-chip';
import { TranslatePipe } from '@ngx-translate/core';
import { PromoTagComponent } from '../../../event/promotion-tag/promo-tag.component';
import { FilterTagsPipe } from '../../../store/format/filter-tags.pipe';
import { SeatState } from '../../../store/model/event.enums';
import { CategoryTagComponent } from '../../../ui/category-tag/category-tag.component';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { EventCountsComponent } from '../counts/event-counts.component';
import { DEFAULT_EVENT_PICTURE, EventItemBase } from '../event-item-base';

/**
 * Partial on purpose of the lookup: a state without an entry gives undefined, so there is no text
 * for it.
 */
const DEMAND: Partial<Record<SeatState, string>> = {
  [SeatState.LOW]: 'performance.popular',
  [SeatState.FULL]: 'performance.sold-out',
};

/** The picture of an event with its words in one tile. */
@Component({
  selector: 'nv-event-item-text-inside',
  templateUrl: './event-item-text-inside.component.html',
  styleUrl: './event-item-text-inside.component.scss',
  host: { '[style.--image-height.px]': 'config()?.imageHeight || null' },
  imports: [
    CategoryTagComponent,
    DateDisplayComponent,
    EventCountsComponent,
    FilterTagsPipe,
    ImageComponent,
    IonChip,
    PromoTagComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventItemTextInsideComponent extends EventItemBase {
  protected readonly defaultPicture = DEFAULT_EVENT_PICTURE;
  /**
   * An event without a seatState is treated as ENOUGH, which has no entry above. So FULL gives the
   * key 'performance.sold-out', and an unknown state gives nothing.
   */
  protected readonly demand = computed(() => DEMAND[this.info()?.seatState ?? SeatState.ENOUGH]);
}
