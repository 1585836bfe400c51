import { CurrencyPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { EventItemsSelectors } from '../../../store/selectors/event-items.selectors';
import { RootState } from '../../../store/state/root.state';
import { FooterComponent } from '../../../ui/footer/footer.component';
import { AtWork } from '../../booking/at-work';
import { isEventActive, isPerformanceBookable } from '../../data/performance-rules';
import { PriceList } from '../../prices/price-list';
import { EventStore } from '../event.store';

/** What a ticket costs at least, and the one button that says what comes next. */
@Component({
  selector: 'nv-event-footer',
  templateUrl: './event-footer.component.html',
  styleUrl: './event-footer.component.scss',
  imports: [CurrencyPipe, FooterComponent, IonButton, IonFooter, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventFooterComponent {
  /** Whether it sells the evening that is chosen above; a package is sold as a whole. */
  readonly followsDay = input(true);
  readonly nvClick = output();
  protected readonly store = inject(EventStore);
  private readonly priceList = inject(PriceList);
  private readonly isFetching = inject<Store<RootState>>(Store).selectSignal(
    EventItemsSelectors.selectFetching,
  );
  protected readonly isSold = computed(() => {
    const { additionalEventInfo: info, relevantPerformances } = this.store.eventItem() ?? {};
    const hasOffer = info?.purchasable || info?.purchasableEvents?.length || info?.externalLink;
    return !!hasOffer && !!relevantPerformances?.length;
  });
  /** The chosen evening may come with the answer: nobody knows yet what the button will say. */
  protected readonly isOpen = computed(() => !this.store.performance() && this.isFetching());
  /** Nobody is sent to other dates where none can be booked. */
  protected readonly label = computed(() => {
    const { primaryLabel } = this.store.bookingButton();
    const event = this.store.eventItem();
    const hasOthers =
      event && isEventActive(event) && event.relevantPerformances?.some(isPerformanceBookable);
    return primaryLabel === 'performance.notbookable.long' && !hasOthers
      ? 'performance.notbookable.only'
      : primaryLabel;
  });
  protected readonly isAtWork = inject(AtWork).isAtWork;

  protected async openPricelist(): Promise<void> {
    const { eventId, performanceId } = this.store;
    this.store.updatePerformanceId(await this.priceList.open(eventId(), performanceId()));
  }
}
