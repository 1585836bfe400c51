import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { locationOutline, navigateCircleOutline } from 'ionicons/icons';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ImageComponent } from '../../ui/image/image.component';
import { EventRowComponent } from '../row/event-row.component';

/** Where it is played. */
@Component({
  selector: 'nv-event-map',
  template: `
    @if (hostName(); as hostName) {
      <nv-event-row
        plain
        [icon]="icon()"
        [iconLabel]="'ticket-single.address' | translate"
        [heading]="hostName"
      >
        {{ address() }}
      </nv-event-row>
    }
    @if (mapSrc(); as mapSrc) {
      <nv-img [src]="mapSrc" />
    }
  `,
  styleUrl: './event-map.component.scss',
  imports: [EventRowComponent, ImageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventMapComponent {
  readonly hostName = input<string>();
  readonly address = input<string>();
  readonly mapSrc = input<string>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly icon = computed(
    () => this.saleschannelConfig().APP_CONFIG.icons?.['map'] ?? 'navigate-circle-outline',
  );

  constructor() {
    addIcons({ locationOutline, navigateCircleOutline });
  }
}
