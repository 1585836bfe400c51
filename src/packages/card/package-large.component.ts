import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Package } from '../../store/model/package';
import { PackageStatus } from '../../store/model/package.enums';
import { ModeDirective } from '../../ui/directives/mode.directive';
import { ImageComponent } from '../../ui/image/image.component';

/** A package as a large picture with its words on top. Without one it is still loading. */
@Component({
  selector: 'nv-package-large',
  templateUrl: './package-large.component.html',
  styleUrl: './package-large.component.scss',
  imports: [ImageComponent, ModeDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageLargeComponent {
  readonly item = input<Package>();
  readonly nvClick = output<Package>();
  protected readonly picture = computed(
    () => this.item()?.images?.[0]?.src || 'assets/images/event/default_event_item.jpg',
  );
  protected readonly lines = computed(() => {
    const { listSubtitle1, listSubtitle2, listSubtitle3 } = this.item() ?? {};
    return [listSubtitle1, listSubtitle2, listSubtitle3].filter(Boolean);
  });
  protected readonly isSoldOut = computed(() => this.item()?.status === PackageStatus.UNAVAILABLE);
}
