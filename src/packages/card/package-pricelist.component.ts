import { CurrencyPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { findCheapestGroup } from '../../store/model/event';
import { Package } from '../../store/model/package';
import { PackageType } from '../../store/model/package.enums';

/** What a package costs at least. */
@Component({
  selector: 'nv-package-pricelist',
  template: `
    @if (cheapest(); as group) {
      @if (group.minSalesPriceBrutto; as price) {
        <p>
          {{ label() | translate }}
          <strong>{{ price | currency: group.currency : 'symbol' : '1.0-2' }}</strong>
        </p>
      }
    }
  `,
  styles: `
    p {
      margin: var(--nv-space-3) var(--nv-space-4);
      padding: var(--nv-space-3) var(--nv-space-4);
      border-radius: var(--nv-radius);
      background: var(--nv-sunken);
      text-align: center;
    }
  `,
  imports: [CurrencyPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackagePricelistComponent {
  readonly package = input.required<Package>();
  protected readonly cheapest = computed(() => findCheapestGroup(this.package()));
  protected readonly label = computed(() =>
    this.package().type === PackageType.FIX
      ? 'package.info.label.price'
      : 'package.info.label.available.from',
  );
}
