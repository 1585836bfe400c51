import { CurrencyPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cashOutline, pricetagOutline } from 'ionicons/icons';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { EventItem } from '../../store/model/event';
import { Performance } from '../../store/model/performance';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { RootState } from '../../store/state/root.state';
import { EventStore } from '../page/event.store';
import { EventRowComponent } from '../row/event-row.component';
import { PriceList } from './price-list';

/** What tickets cost at least, and the way to all prices and promotions. */
@Component({
  selector: 'nv-event-pricelist',
  template: `
    @let title = 'performance.pricelist.title' | translate;
    @let extension = 'performance.pricelist.extendedtitle' | translate;
    <nv-event-row
      [icon]="icon()"
      [heading]="hasPromotions() ? title + ' ' + extension : title"
      (nvClick)="openPricelist()"
    >
      @if (performance().lowestPrice; as lowest) {
        {{ 'performance.ticketsavailable' | translate }}
        <strong>{{ lowest.price | currency: lowest.currency : 'symbol' : '1.0-2' }}</strong>
      }
    </nv-event-row>
  `,
  styles: `
    :host {
      display: block;
    }

    strong {
      color: var(--ion-color-primary);
      font-weight: 600;
    }
  `,
  imports: [CurrencyPipe, EventRowComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventPricelistComponent {
  readonly eventItem = input.required<EventItem>();
  readonly performance = input.required<Performance>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly page = inject(EventStore);
  private readonly priceList = inject(PriceList);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly icon = computed(
    () => this.saleschannelConfig().APP_CONFIG.icons?.['price'] ?? 'pricetag-outline',
  );
  protected readonly hasPromotions = computed(() => {
    const select = PromotionSelectors.selectPromotionsForEvent(this.eventItem().id);
    return !this.store.selectSignal(select)().isEmpty();
  });

  constructor() {
    addIcons({ cashOutline, pricetagOutline });
  }

  protected async openPricelist(): Promise<void> {
    const chosen = await this.priceList.open(this.eventItem().id, this.performance().id);
    this.page.updatePerformanceId(chosen);
  }
}
