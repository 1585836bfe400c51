import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, exhaustMap, of } from 'rxjs';
import { PaymentActions } from '../../store/actions/payment.actions';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { CreditCardProvider } from '../cards/credit-card.provider';
import { PaymentService } from '../data/payment.service';
import { NewCard } from './new-card';

const { CC, StripeCC } = EPaymentProcessingType;

/** Takes a card for the account, without a purchase. */
@Injectable()
export class NewCardEffects {
  private readonly paymentService = inject(PaymentService);
  private readonly creditCardProvider = inject(CreditCardProvider);
  private readonly newCard = inject(NewCard);

  readonly openCreditCardModal$ = createEffect(
    () =>
      inject(Actions).pipe(
        ofType(PaymentActions.openCreditCardModal),
        exhaustMap(() =>
          this.paymentService.fetchStorablePaymentProcessingTypes$().pipe(
            exhaustMap((answer) => this.add(answer?.storablePaymentProcessingTypes ?? [])),
            catchError(() => of(undefined)),
          ),
        ),
      ),
    { dispatch: false },
  );

  private async add(storable: readonly EPaymentProcessingType[]): Promise<void> {
    const type = [StripeCC, CC].find(
      (wanted) => storable.includes(wanted) && this.newCard.isPossible(wanted),
    );
    const inputs = { remember: true, saveWithoutPayment: true };
    if (type && (await this.newCard.add(type, inputs)))
      this.creditCardProvider.fetchCreditCardInfos();
  }
}
