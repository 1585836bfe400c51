import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { peopleOutline, star } from 'ionicons/icons';
import { SwiperOptions } from 'swiper/types';
import { ModalActions } from '../../store/actions/modal.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { CastMember, EventItem } from '../../store/model/event';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { EventRowComponent } from '../row/event-row.component';
import { EventCastModalComponent } from './event-cast-modal.component';
import { findHighlightedCast } from './highlighted-cast';

/** Who plays: some of them here, one after the other, and all of them behind it. */
@Component({
  selector: 'nv-event-cast',
  templateUrl: './event-cast.component.html',
  styleUrl: './event-cast.component.scss',
  imports: [CarouselComponent, EventRowComponent, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCastComponent {
  readonly eventItem = input.required<EventItem>();
  private readonly store = inject(Store);
  protected readonly icon = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.icons?.['cast'];

  /** News of an event can come without its cast. */
  protected readonly members = linkedSignal<EventItem, CastMember[]>({
    source: this.eventItem,
    computation: ({ eventDetails }, shown) =>
      eventDetails?.persons?.length
        ? findHighlightedCast(eventDetails.persons)
        : (shown?.value ?? []),
  });
  protected readonly options = computed((): SwiperOptions => {
    const isMoving = this.members().length > 1;
    return { pagination: isMoving, autoplay: isMoving && { delay: 2000 } };
  });

  constructor() {
    addIcons({ peopleOutline, star });
  }

  protected openCast(): void {
    const componentProps = { eventId: this.eventItem().id };
    this.store.dispatch(
      ModalActions.create({ options: { component: EventCastModalComponent, componentProps } }),
    );
  }
}
