/*
 * Takes one venue through an input, derives what its template shows from it, and reports a
 * HostItem to the parent through an output.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DEFAULT_HOST_PICTURE } from '../../../content/cards/host-item-base';
import { HostItem } from '../../../store/model/host';
import { ModeDirective } from '../../../ui/directives/mode.directive';
import { ImageComponent } from '../../../ui/image/image.component';

/** A venue in a grid. Without an item it takes the room of one. */
@Component({
  selector: 'nv-host-item-large',
  templateUrl: './host-item-large.component.html',
  styleUrl: './host-item-large.component.scss',
  imports: [ImageComponent, ModeDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HostItemLargeComponent {
  readonly item = input<HostItem>();
  readonly nvClick = output<HostItem>();
  /**
   * Follows the item, and is undefined while there is none or when the item brings no
   * hostBasicInfo, so the template has to cope with both.
   */
  protected readonly info = computed(() => this.item()?.hostBasicInfo);
  protected readonly defaultPicture = DEFAULT_HOST_PICTURE;
}
