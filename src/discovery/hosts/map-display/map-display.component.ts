/*
 * Takes a picture source and an address for its template, and passes an address on to the map
 * service when asked.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MapNavigatorService } from '../../../device/maps/map-navigator.service';
import { ForwardArrowComponent } from '../../../ui/forward-arrow/forward-arrow.component';
import { ImageComponent } from '../../../ui/image/image.component';

/** Where a venue is. On a phone it hands the address to a navigation app. */
@Component({
  selector: 'nv-map-display',
  templateUrl: './map-display.component.html',
  styleUrl: './map-display.component.scss',
  imports: [ForwardArrowComponent, ImageComponent, NgTemplateOutlet, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MapDisplayComponent {
  readonly imgSrc = input<string>();
  readonly address = input<string>();
  private readonly maps = inject(MapNavigatorService);
  /**
   * Needs maps, so it has to stand below that field: initialisers run from top to bottom.
   */
  protected readonly canNavigate = this.maps.canNavigate;

  /**
   * The address comes as a parameter, as the input itself may be undefined; the result of openMap
   * is not waited for.
   */
  protected toAddress(address: string): void {
    void this.maps.openMap(address);
  }
}
