import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { List } from 'immutable';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { MoneyPipe } from '../../../store/format/money.pipe';
import { ReservationAlternative } from '../../../store/model/reservation';

/** The same seats for less. */
@Component({
  selector: 'nv-cart-offers',
  template: `
    <p>
      {{
        'cart-configuration.alternative.' + (offers().size === 1 ? 'singular' : 'plural')
          | translate
      }}
    </p>
    @for (offer of offers(); track $index) {
      <button type="button" [disabled]="disabled()" (click)="nvChoose.emit(offer)">
        @if (hasPromotions()) {
          <span>{{
            offer.promotionLabel ||
              offer.seatReservations.first()?.promotionLabel ||
              ('button.choose' | translate)
          }}</span>
        }
        <strong>{{ offer.executedPriceBrutto | money: offer.currency }}</strong>
        <ion-icon name="chevron-forward" aria-hidden="true" />
      </button>
    }
  `,
  styleUrl: './cart-offers.component.scss',
  imports: [IonIcon, MoneyPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartOffersComponent {
  readonly offers = input.required<List<ReservationAlternative>>();
  readonly hasPromotions = input.required<boolean>();
  readonly disabled = input(false);
  readonly nvChoose = output<ReservationAlternative>();

  constructor() {
    addIcons({ chevronForward });
  }
}
