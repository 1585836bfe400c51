import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { platformName } from '../../device/plugins/runtime';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PaymentInfo, PaymentProcessingTypeOption } from '../../store/model/payment';
import { EPaymentProcessingType } from '../../store/model/payment.enums';

const { StripeCC, CC, PP, PaypalImmediateCapture, None, StripeApplePay, StripeGooglePay } =
  EPaymentProcessingType;

@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly http = inject(HttpClient);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly paymentUri = '/payment';

  fetchPaymentInfo$(): Observable<PaymentInfo> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<PaymentInfo>(BASE_API_URL + this.paymentUri, {
      headers: mediaType('payment'),
      params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
    });
  }

  /** The method to suggest: the visitor's own, where this device and this cart have it. */
  checkPreferredPaymentMethod(
    preferred: EPaymentProcessingType | undefined,
    options: readonly PaymentProcessingTypeOption[] = [],
  ): EPaymentProcessingType {
    const isOffered = (wanted: EPaymentProcessingType) =>
      options.some(({ type }) => type === wanted);
    if (!isOffered(StripeCC)) return preferred && preferred !== None ? preferred : CC;
    // The wallet of the other platform.
    const foreign = { android: StripeApplePay, ios: StripeGooglePay, web: None }[platformName()];
    if (!preferred || [None, CC, foreign].includes(preferred) || !isOffered(preferred))
      return StripeCC;
    return preferred === PP && isOffered(PaypalImmediateCapture)
      ? PaypalImmediateCapture
      : preferred;
  }
}
