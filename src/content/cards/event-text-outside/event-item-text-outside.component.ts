/*
 * Draws an event as a picture with its words beneath. Its values and the handling of a tap are
 * inherited from the base class, and only the default picture is added.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FilterTagsPipe } from '../../../store/format/filter-tags.pipe';
import { CategoryTagComponent } from '../../../ui/category-tag/category-tag.component';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { DEFAULT_EVENT_PICTURE, EventItemBase } from '../event-item-base';

/** The picture of an event, and under it what one needs to decide: what, where and when. */
@Component({
  selector: 'nv-event-item-text-outside',
  templateUrl: './event-item-text-outside.component.html',
  styleUrl: './event-item-text-outside.component.scss',
  imports: [CategoryTagComponent, DateDisplayComponent, FilterTagsPipe, ImageComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventItemTextOutsideComponent extends EventItemBase {
  /**
   * Makes the shared constant visible to the template, which can't read imports of the module by
   * itself.
   */
  protected readonly defaultPicture = DEFAULT_EVENT_PICTURE;
}
