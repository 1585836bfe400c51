import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { MoneyPipe } from '../../../store/format/money.pipe';
import { applyCredits, remainingAfterCredits } from '../../../store/model/credit';
import { ReservationAlternative } from '../../../store/model/reservation';
import { CreditsSelectors } from '../../../store/selectors/credits.selectors';
import { RootState } from '../../../store/state/root.state';
import { ModeDirective } from '../../../ui/directives/mode.directive';
import { AppliedCreditsComponent } from '../../summary/applied-credits.component';
import { LineItemComponent } from '../../summary/line-item.component';

/** What the tickets cost, and what the chosen credits leave of it. */
@Component({
  selector: 'nv-cart-bill',
  templateUrl: './cart-bill.component.html',
  styleUrl: './cart-bill.component.scss',
  imports: [
    AppliedCreditsComponent,
    IonCard,
    IonSpinner,
    LineItemComponent,
    ModeDirective,
    MoneyPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartBillComponent {
  readonly selected = input.required<ReservationAlternative>();
  readonly hasPromotions = input.required<boolean>();
  readonly isFetching = input.required<boolean>();
  private readonly selectedCredits = inject<Store<RootState>>(Store).selectSignal(
    CreditsSelectors.selectSelectedCredits,
  );
  private readonly price = computed(() => this.selected().executedPriceBrutto ?? 0);

  protected readonly activatedCredits = computed(() =>
    applyCredits(this.price(), this.selectedCredits().values()),
  );
  protected readonly showsSubtotal = computed(() => {
    const { showPriceDifference, lineItems } = this.selected();
    return this.activatedCredits().length > 0 || !!showPriceDifference || !!lineItems?.length;
  });
  protected readonly total = computed(() => {
    const cart = {
      executedTicketPriceAmount: this.price(),
      executedShoppingCartAmount: this.price(),
    };
    return remainingAfterCredits(cart, this.selectedCredits().values());
  });
}
