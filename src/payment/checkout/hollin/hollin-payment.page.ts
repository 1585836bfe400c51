import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Actions, ofType } from '@ngrx/effects';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, take } from 'rxjs';
import { CartComponent } from '../../../cart/summary/cart.component';
import { EventService } from '../../../event/data/event.service';
import { LotteryCountdownComponent } from '../../../event/lottery/lottery-countdown.component';
import { LotteryDateHeaderComponent } from '../../../event/lottery/lottery-date-header.component';
import { SpecialCodeComponent } from '../../../memberships/codes/special-code.component';
import { ContributionSelectionComponent } from '../../../memberships/contributions/amount/contribution-selection.component';
import { EventsActions } from '../../../store/actions/events.actions';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { PaypalButtonComponent } from '../../vendors/paypal/paypal-button.component';
import { CheckoutPage } from '../checkout-page';
import { PaymentStore } from '../payment.store';
import { HollinLegalComponent } from './hollin-legal.component';
import { PaymentTilesComponent } from './payment-tiles.component';

/** The checkout below a picture of the evening. Seats from a lottery are paid against the clock. */
@Component({
  selector: 'nv-payment-page',
  templateUrl: './hollin-payment.page.html',
  styleUrl: './hollin-payment.page.scss',
  providers: [PaymentStore],
  imports: [
    BackButtonComponent,
    CartComponent,
    ContributionSelectionComponent,
    DynamicHeaderDirective,
    EmptyComponent,
    HollinLegalComponent,
    ImageComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonSpinner,
    IonTitle,
    IonToolbar,
    LotteryCountdownComponent,
    LotteryDateHeaderComponent,
    PaymentTilesComponent,
    PaypalButtonComponent,
    SpecialCodeComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HollinPaymentPage extends CheckoutPage {
  protected override readonly payPalHeight = 50;

  constructor() {
    super();
    const eventService = inject(EventService);
    // The entry in the lottery has come to its end, which only the server knows.
    inject(Actions)
      .pipe(
        ofType(PaymentActions.finished),
        filter(({ paymentInfo }) => !!paymentInfo.preOrder),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        const { eventId, performanceId } = this.store;
        const queryData = eventService.getPerformanceQueryData({
          eventId,
          performanceId: performanceId ?? undefined,
        });
        this.shared.dispatch(EventsActions.fetch({ queryData }));
      });
  }
}
