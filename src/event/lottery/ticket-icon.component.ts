/*
 * Draws the ticket icon and colours it through a class on the host element: groupOf turns the
 * status into a group, and the style of the same name sets the colour. The names of the groups and
 * the selectors therefore have to change together.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { ticket } from 'ionicons/icons';
import { EPreOrderStatus } from '../../store/model/event.enums';
import { groupOf } from './pre-order-group';

/** A ticket in the colour of what has become of it. The words beside it say the same. */
@Component({
  selector: 'nv-ticket-icon',
  template: '<ion-icon name="ticket" aria-hidden="true" />',
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      font-size: 1rem;
    }

    :host(.new) {
      color: #c61c1c;
    }

    :host(.waiting) {
      color: #36f;
    }

    :host(.completed) {
      color: #063;
    }

    :host(.failed) {
      color: var(--ion-color-medium-tint);
    }
  `,
  imports: [IonIcon],
  host: { '[class]': 'group()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketIconComponent {
  readonly status = input.required<EPreOrderStatus>();
  /**
   * A status without a group of its own counts as failed.
   */
  protected readonly group = computed(() => groupOf(this.status()));

  constructor() {
    // The template names the icon only by a string, so it has to be registered before it can be
    // drawn.
    addIcons({ ticket });
  }
}
