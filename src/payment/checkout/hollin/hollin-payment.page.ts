/*
 * Adds two rules to the shared checkout. Before a payment starts, the chosen method must be one
 * the visitor could see as a tile, or a dialog asks for another; the base class then does the
 * rest. After the payment of a cart with a `preOrder`, the event is fetched again. `CartCheck` and
 * `PaymentStore` are provided on the component, so each page has its own pair, shared with the
 * base class.
 */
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
import { Overlays } from '../../../core/overlay/overlays';
import { EventService } from '../../../event/data/event.service';
import { LotteryCountdownComponent } from '../../../event/lottery/lottery-countdown.component';
import { LotteryDateHeaderComponent } from '../../../event/lottery/lottery-date-header.component';
import { EventsActions } from '../../../store/actions/events.actions';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { ImageComponent } from '../../../ui/image/image.component';
import { OfferedMethods } from '../../methods/offered-methods';
import { PaymentAgbComponent } from '../../terms/payment-agb.component';
import { PaypalButtonComponent } from '../../vendors/paypal/paypal-button.component';
import { CartCheck } from '../cart-check';
import { CheckoutCartComponent } from '../checkout-cart.component';
import { CheckoutPage } from '../checkout-page';
import { PaymentStore } from '../payment.store';
import { hasTile, PaymentTilesComponent } from './payment-tiles.component';

/** The checkout below a picture of the evening. Seats from a lottery are paid against the clock. */
@Component({
  selector: 'nv-payment-page',
  templateUrl: './hollin-payment.page.html',
  styleUrl: './hollin-payment.page.scss',
  providers: [CartCheck, PaymentStore],
  imports: [
    BackButtonComponent,
    CheckoutCartComponent,
    DynamicHeaderDirective,
    EmptyComponent,
    FailedNoteComponent,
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
    PaymentAgbComponent,
    PaymentTilesComponent,
    PaypalButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HollinPaymentPage extends CheckoutPage {
  private readonly overlays = inject(Overlays);
  private readonly offeredMethods = inject(OfferedMethods);
  /**
   * The base class reads this inside a computed, which runs after all fields are set, so its
   * button gets 50 and not 36.
   */
  protected override readonly payPalHeight = 50;

  constructor() {
    super();
    // Has to be injected here, since the callback below runs later, outside an injection context.
    // The filter stands before `take(1)`: a finished payment without a `preOrder` doesn't use up
    // the one fetch.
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
        // The store may hold null for the performance, which is passed on as undefined.
        const queryData = eventService.getPerformanceQueryData({
          eventId,
          performanceId: performanceId ?? undefined,
        });
        this.shared.dispatch(EventsActions.fetch({ queryData }));
      });
  }

  /**
   * Asks only when three things hold: something is left to pay, the chosen method has no tile, and
   * an offered one has. With `Sofort` chosen and `StripeCC` offered it asks. With `Sofort` alone
   * it goes on, as there would be no tile to turn to. No method at all counts as one without a
   * tile.
   */
  protected override async checkPaymentMethod(): Promise<void> {
    // A method without a tile may come with the cart. It would be charged unseen.
    const isUnseen =
      !this.store.nothingToPay() &&
      !hasTile(this.store.paymentMethod()) &&
      this.offeredMethods.list().some(({ type }) => hasTile(type));
    // The dialog ends this attempt: after OK no payment starts, and the visitor picks a tile and
    // presses the button again.
    if (isUnseen)
      await this.overlays.ask({ subHeader: 'payment.options.missing', buttons: ['OK'] });
    else await super.checkPaymentMethod();
  }
}
