import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { locationOutline, navigateCircleOutline } from 'ionicons/icons';
import { Overlays } from '../../core/overlay/overlays';
import { HOST_INFO } from '../../core/ports/host-info';
import { MapNavigatorService } from '../../device/maps/map-navigator.service';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { ImageComponent } from '../../ui/image/image.component';
import { EventRowComponent } from '../row/event-row.component';

/** Where it is played: more about the house, and on a phone the way there. */
@Component({
  selector: 'nv-event-map',
  template: `
    @if (hostName(); as hostName) {
      <nv-event-row
        [plain]="!hostId()"
        [icon]="icon()"
        [iconLabel]="'ticket-single.address' | translate"
        [heading]="hostName"
        (nvClick)="openHostInfoPage()"
      >
        {{ address() }}
      </nv-event-row>
    }
    @if (mapSrc(); as mapSrc) {
      @if (maps.canNavigate && address()) {
        <button type="button" [attr.aria-label]="'button.map' | translate" (click)="openMap()">
          <nv-img [src]="mapSrc" />
        </button>
      } @else {
        <nv-img [src]="mapSrc" />
      }
    }
  `,
  styleUrl: './event-map.component.scss',
  imports: [EventRowComponent, ImageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventMapComponent {
  readonly hostId = input<Id>();
  readonly hostName = input<string>();
  readonly address = input<string>();
  readonly mapSrc = input<string>();
  private readonly overlays = inject(Overlays);
  private readonly loadHostInfo = inject(HOST_INFO);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly maps = inject(MapNavigatorService);
  protected readonly icon = computed(
    () => this.saleschannelConfig().APP_CONFIG.icons?.['map'] ?? 'navigate-circle-outline',
  );

  constructor() {
    addIcons({ locationOutline, navigateCircleOutline });
  }

  protected openHostInfoPage(): void {
    void this.overlays.openSheet({
      component: this.loadHostInfo(),
      componentProps: { hostId: this.hostId(), embedded: false, isModal: true },
    });
  }

  protected openMap(): void {
    void this.maps.openMap(this.address()!);
  }
}
