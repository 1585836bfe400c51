import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { DateFormat, parseInZone } from '../../../store/format/date';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { EventItemBase } from '../event-item-base';

/** A wide tile that tells how long an event can be seen. */
@Component({
  selector: 'nv-event-item-hollin',
  templateUrl: './event-item-hollin.component.html',
  styleUrl: './event-item-hollin.component.scss',
  host: { '[style.--image-height.px]': 'config()?.imageHeight || null' },
  imports: [DateDisplayComponent, ImageComponent, IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventItemHollinComponent extends EventItemBase {
  /** "Jan 8" or "8. Jan.": each language has its own order. */
  protected readonly dayOfMonth: DateFormat = { month: 'short', day: 'numeric' };
  /** The last day, when it is not the first as well. */
  protected readonly lastDay = computed(() => {
    const { performancesStart = '', performancesEnd = '', timeZoneId } = this.info() ?? {};
    const first = parseInZone(performancesStart, timeZoneId);
    const last = parseInZone(performancesEnd, timeZoneId);
    return last.isValid && !last.hasSame(first, 'day') ? performancesEnd : undefined;
  });

  constructor() {
    super();
    addIcons({ chevronForward });
  }
}
