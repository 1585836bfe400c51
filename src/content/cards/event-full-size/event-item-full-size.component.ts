/*
 * Draws an event as a wide card for lists. Item, date, promotion tags and the tap come from the
 * base class; added here are the choice of a picture, the switch for the wishlist and the seat
 * states for the template to compare with.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { IonChip } from '@ionic/angular/ion-chip';
import { TranslatePipe } from '@ngx-translate/core';
import { FavouriteButtonComponent } from '../../../event/favourite/favourite-button.component';
import { PromoTagComponent } from '../../../event/promotion-tag/promo-tag.component';
import { FilterTagsPipe } from '../../../store/format/filter-tags.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { SeatState } from '../../../store/model/event.enums';
import { CategoryTagComponent } from '../../../ui/category-tag/category-tag.component';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { ModeDirective } from '../../../ui/directives/mode.directive';
import { ImageComponent } from '../../../ui/image/image.component';
import { EventCountsComponent } from '../counts/event-counts.component';
import { DEFAULT_EVENT_PICTURE, EventItemBase } from '../event-item-base';

/** An event as wide as the screen of a phone, for lists of events. */
@Component({
  selector: 'event-item-full-size',
  templateUrl: './event-item-full-size.component.html',
  styleUrl: './event-item-full-size.component.scss',
  imports: [
    CategoryTagComponent,
    DateDisplayComponent,
    EventCountsComponent,
    FavouriteButtonComponent,
    FilterTagsPipe,
    ImageComponent,
    IonCard,
    IonChip,
    ModeDirective,
    PromoTagComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventItemFullSizeComponent extends EventItemBase {
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Takes the first source that is filled: the large picture, then the full one, then the default.
   * With || an empty src is passed over too, where ?? would keep it and leave the card without a
   * picture. An item that isn't there yet also ends at the default.
   */
  protected readonly picture = computed(
    () => this.info()?.largeFull?.src || this.info()?.full?.src || DEFAULT_EVENT_PICTURE,
  );
  /**
   * Read inside computed, so the card follows when the config signal changes.
   */
  protected readonly hasWishlist = computed(() => this.saleschannelConfig().APP_CONFIG.wishlist);
  protected readonly states = SeatState;
}
