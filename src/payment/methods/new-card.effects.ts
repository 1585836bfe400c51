/*
 * Reacts to the request to store a card by asking the server which methods can keep one, opening
 * the form of the first that fits, and reloading the account's cards if one was added. A loading
 * indicator covers the question to the server and is gone before the form opens.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { exhaustMap, firstValueFrom, takeUntil } from 'rxjs';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { PaymentActions } from '../../store/actions/payment.actions';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { CreditCardProvider } from '../cards/credit-card.provider';
import { UNREACHABLE } from '../cards/unreachable';
import { PaymentService } from '../data/payment.service';
import { NewCard } from './new-card';

const { CC, StripeCC } = EPaymentProcessingType;

/** Takes a card for the account, without a purchase. */
@Injectable()
export class NewCardEffects {
  private readonly paymentService = inject(PaymentService);
  private readonly creditCardProvider = inject(CreditCardProvider);
  private readonly newCard = inject(NewCard);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly movingOn$ = injectMovingOn();

  /**
   * Further requests are ignored until the running one has ended, so a double tap opens one form.
   * The catch sits inside exhaustMap so that a failure ends only this attempt and not the stream.
   */
  readonly openCreditCardModal$ = createEffect(
    () =>
      inject(Actions).pipe(
        ofType(PaymentActions.openCreditCardModal),
        exhaustMap(() => this.add().catch(() => this.overlays.ask(UNREACHABLE))),
      ),
    { dispatch: false },
  );

  private async add(): Promise<void> {
    const storable = await this.readStorable();
    // The order of the array is the preference: if both can be stored and have a form, StripeCC
    // wins. If neither qualifies, type is undefined and nothing opens.
    const type = [StripeCC, CC].find(
      (wanted) => storable.includes(wanted) && this.newCard.isPossible(wanted),
    );
    const inputs = { remember: true, saveWithoutPayment: true };
    if (type && (await this.newCard.add(type, inputs)))
      this.creditCardProvider.fetchCreditCardInfos();
  }

  private async readStorable(): Promise<readonly EPaymentProcessingType[]> {
    void this.loadingProvider.present();
    try {
      const types$ = this.paymentService
        .fetchStorablePaymentProcessingTypes$()
        .pipe(takeUntil(this.movingOn$));
      // Leaving the page completes the stream without a value. Without the default, firstValueFrom
      // would reject with an EmptyError and the message for a failure would appear; this way the
      // list is just empty.
      const answer = await firstValueFrom(types$, { defaultValue: undefined });
      return answer?.storablePaymentProcessingTypes ?? [];
    } finally {
      await this.loadingProvider.dismiss();
    }
  }
}
