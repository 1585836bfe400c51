import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { PaymentActions } from '../../store/actions/payment.actions';
import { ErrorContext } from '../../store/model/api-error';
import { PaymentProcessingTypeOption, StartOrderResponse } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';
import { PaymentService } from '../data/payment.service';
import { OrderProgressProvider } from './order-progress.provider';
import { OrderProgressStore } from './order-progress.store';
import { ProviderPage } from './provider-page';

const { PaypalImmediateCapture, PayoneBluecode, StripeApplePay, StripeGooglePay } =
  EPaymentProcessingType;

/**
 * The ways on while an order waits for the visitor, who may have left the page or the window of the
 * payment provider: no other order starts before this one has ended.
 */
@Component({
  selector: 'nv-waiting-order',
  template: `
    @if (isCancellable()) {
      <ion-button fill="clear" (click)="cancel()">{{ 'button.cancel' | translate }}</ion-button>
    } @else if (hasPage()) {
      <ion-button expand="block" (click)="progress.openPage(option())">
        {{ 'payment.progress.button.page' | translate }}
      </ion-button>
      <ion-button fill="clear" (click)="page.leave()">
        {{ 'payment.progress.button.retry' | translate }}
      </ion-button>
    }
  `,
  styles: `
    ion-button {
      min-height: 48px;
      margin: 0;
    }
  `,
  imports: [IonButton, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WaitingOrderComponent {
  readonly order = input.required<StartOrderResponse>();
  readonly option = input<PaymentProcessingTypeOption>();
  /** The visitor has come back to it: whatever the phone showed for it has gone. */
  readonly wasLeft = input(false);
  private readonly store = inject(Store);
  private readonly provider = inject(OrderProgressProvider);
  private readonly paymentService = inject(PaymentService);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly overlays = inject(Overlays);
  private readonly type = computed(() => this.option()?.type);
  private isCancelling = false;
  protected readonly page = inject(ProviderPage);
  protected readonly progress = inject(OrderProgressStore);
  /** The phone's own wallets are paid before the progress shows, and wait only for the server. */
  protected readonly isCancellable = computed(() =>
    [
      PayoneBluecode,
      PaypalImmediateCapture,
      ...(this.wasLeft() ? [StripeApplePay, StripeGooglePay] : []),
    ].includes(this.type()!),
  );
  /** Only there can it be paid or cancelled: the money may be on its way. */
  protected readonly hasPage = computed(() => !!this.order().redirectUrl && !this.page.browser());

  protected async cancel(): Promise<void> {
    if (this.isCancelling) return;
    this.isCancelling = true;
    await this.loadingProvider.present();
    await (this.type() === PayoneBluecode ? this.cancelCode() : this.cancelWallet());
    this.isCancelling = false;
  }

  /** As the wallet's own "Cancel" does. The progress tells how it ended. */
  private async cancelWallet(): Promise<void> {
    const { externalTransactionId, orderId } = this.order();
    const number = this.type() === PaypalImmediateCapture ? externalTransactionId : undefined;
    const request$ = this.paymentService.cancelPayment$(number ?? orderId);
    try {
      const answer = await firstValueFrom(request$.pipe(timeout(ANSWER_TIMEOUT)));
      await this.loadingProvider.dismiss();
      if (answer?.errorCode) await this.refuse();
    } catch {
      await this.loadingProvider.dismiss();
      this.store.dispatch(PaymentActions.stopPolling());
    }
  }

  private async cancelCode(): Promise<void> {
    const request$ = this.provider.cancelBluecodePayment$(this.order().orderId);
    try {
      const answer = await firstValueFrom(request$.pipe(timeout(ANSWER_TIMEOUT)));
      await this.loadingProvider.dismiss();
      if (answer?.cancelled) this.progress.abort('Bluecode', true);
      else await this.refuse();
    } catch (error) {
      await this.loadingProvider.dismiss();
      // The order may have ended meanwhile.
      if (this.progress.isClosed) return;
      void this.errorProvider.presentErrorAlert(error, ErrorContext.GENERIC);
      this.progress.abort('Bluecode', false);
    }
  }

  private async refuse(): Promise<void> {
    await this.overlays.tell({ message: 'payment.cancel.notpossible', buttons: ['OK'] });
  }
}
