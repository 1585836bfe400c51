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
import { addIcons } from 'ionicons';
import { heartCircleOutline, peopleCircleOutline } from 'ionicons/icons';
import { AppConfig, SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EAttendingType } from '../../../store/model/content.enums';
import { EventItem } from '../../../store/model/event';

/** How many go to an event and how many want to, where the edition counts them. */
@Component({
  selector: 'nv-event-counts',
  template: `
    @if (attending(); as count) {
      <ion-chip disabled><ion-icon name="people-circle-outline" />&nbsp;{{ count }}</ion-chip>
    }
    @if (wishing(); as count) {
      <ion-chip disabled><ion-icon name="heart-circle-outline" />&nbsp;{{ count }}</ion-chip>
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
  imports: [IonChip, IonIcon],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCountsComponent {
  readonly event = input.required<EventItem>();
  readonly showZero = input(false, { transform: booleanAttribute });
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly attending = computed(() => {
    const { soldTicketsCount, soldFriendsTicketsCount } = this.event().additionalEventInfo ?? {};
    const { attendingIndicator } = this.saleschannelConfig().APP_CONFIG;
    return this.show(attendingIndicator, soldTicketsCount, soldFriendsTicketsCount);
  });
  protected readonly wishing = computed(() => {
    const { userFavouritesCount, friendsFavouritesCount } = this.event().additionalEventInfo ?? {};
    const { wishlistIndicator } = this.saleschannelConfig().APP_CONFIG;
    return this.show(wishlistIndicator, userFavouritesCount, friendsFavouritesCount);
  });

  constructor() {
    addIcons({ heartCircleOutline, peopleCircleOutline });
  }

  /** As text, so that a template can tell "0" from nothing. */
  private show(
    indicator: AppConfig['attendingIndicator'],
    ofAll?: number,
    ofFriends?: number,
  ): string | undefined {
    if (!indicator?.type) return undefined;
    const count = indicator.type === EAttendingType.General ? ofAll : ofFriends;
    const isEnough = count !== undefined && count >= indicator.lowerLimit;
    return isEnough && (count || this.showZero()) ? String(count) : undefined;
  }
}
