/*
 * Turns the numbers of an event into chips, at most one for those attending and one for those
 * interested. The edition's config supplies an indicator for each kind, countPeople makes a count
 * of it, and what is left after filtering is drawn. For screen readers each chip gets a label put
 * together from the count and two translated texts.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { IonChip } from '@ionic/angular/ion-chip';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { heartCircleOutline, peopleCircleOutline } from 'ionicons/icons';
import { attendanceTexts, countPeople } from '../../../event/attendance/attendance';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventItem } from '../../../store/model/event';

/** How many go to an event and how many want to, where the edition counts them. */
@Component({
  selector: 'nv-event-counts',
  template: `
    @for (chip of chips(); track chip.kind) {
      <ion-chip
        disabled
        role="img"
        attr.aria-label="{{ chip.count }} {{ chip.texts + chip.type | translate }} {{
          chip.texts + chip.kind | translate
        }}"
      >
        <ion-icon [name]="chip.icon" />&nbsp;{{ chip.count }}
      </ion-chip>
    }
  `,
  // A chip that can't be pressed would be pale, and the picture shines through.
  styles: `
    ion-chip {
      min-height: 24px;
      opacity: 1;
    }

    ion-icon {
      margin: 0 0 0 -4px;
      color: inherit;
    }
  `,
  imports: [IonChip, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCountsComponent {
  readonly event = input.required<EventItem>();
  /**
   * Thanks to booleanAttribute, the bare attribute showZero in a template counts as true.
   */
  readonly showZero = input(false, { transform: booleanAttribute });
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly chips = computed(() => {
    const { attendingIndicator, wishlistIndicator } = this.saleschannelConfig().APP_CONFIG;
    return [
      { kind: 'attending', icon: 'people-circle-outline', indicator: attendingIndicator } as const,
      { kind: 'interested', icon: 'heart-circle-outline', indicator: wishlistIndicator } as const,
    ].flatMap(({ kind, icon, indicator }) => {
      // An undefined count means no chip at all, whatever showZero says; a count of 0 is a real
      // answer.
      const count = countPeople(kind, indicator, this.event().additionalEventInfo);
      // The empty array makes flatMap drop the entry. A count of 0 passes only with showZero.
      if (count === undefined || (!count && !this.showZero())) return [];
      // The assertion on indicator relies on countPeople giving undefined for an edition without
      // one. The texts are a key prefix that depends on the count, as in "1 friend is" and "0
      // friends are".
      return { kind, icon, type: indicator!.type, count, texts: attendanceTexts(count) };
    });
  });

  constructor() {
    addIcons({ heartCircleOutline, peopleCircleOutline });
  }
}
