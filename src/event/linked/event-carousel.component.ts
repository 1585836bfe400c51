/*
 * Shows linked events as a slider under a heading row and opens the tapped one within the current
 * tab. The heading is drawn in any case, while the slider is left out for an empty list, so that
 * no list without items is announced to screen readers.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { albumsOutline } from 'ionicons/icons';
import { RouterService } from '../../core/navigation/router.service';
import { LinkedEvent } from '../../store/model/event';
import { EventRowComponent } from '../row/event-row.component';
import { LinkedEventComponent } from './linked-event.component';

/** What else somebody may like who likes this event. */
@Component({
  selector: 'nv-event-carousel',
  template: `
    <nv-event-row
      plain
      icon="albums-outline"
      [heading]="'performance.linked-events.title' | translate"
    />
    @if (events().length) {
      <div class="slider" role="list">
        @for (event of events(); track event.id) {
          <nv-linked-event role="listitem" [event]="event" (nvClick)="open($event)" />
        }
      </div>
    }
  `,
  styleUrl: './event-carousel.component.scss',
  imports: [EventRowComponent, LinkedEventComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCarouselComponent {
  /**
   * Optional, so the heading can stand before the host has any events to pass.
   */
  readonly events = input<readonly LinkedEvent[]>([]);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);

  constructor() {
    addIcons({ albumsOutline });
  }

  /** Which of its evenings is shown, its own page knows best. */
  protected open({ id }: LinkedEvent): void {
    // Read at the tap and not at creation, so the event opens in the tab that is current then. In
    // a tab named `home`, event 12 leads to `/app/home/performances/12`.
    const { currentTab } = this.routerService;
    void this.navController.navigateForward(['/app', currentTab, 'performances', id]);
  }
}
