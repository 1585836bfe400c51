import { HttpClient } from '@angular/common/http';
import { inject, Injectable, InjectionToken } from '@angular/core';
import { Store } from '@ngrx/store';
import type {
  PaymentIntentResult,
  PaymentMethodResult,
  SetupIntentResult,
  Stripe,
  StripeElements,
  StripeElementsOptionsMode,
  StripePaymentElement,
} from '@stripe/stripe-js';
import { firstValueFrom, from, Observable, timeout } from 'rxjs';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** Enough of the vendor's client for what the app does with it. */
export type CardVendor = Pick<
  Stripe,
  'elements' | 'createPaymentMethod' | 'confirmSetup' | 'handleCardAction'
>;

/** Fetches the vendor's script, which takes no card without a publishable key. */
export const CARD_VENDOR = new InjectionToken<(key: string) => Promise<CardVendor | null>>(
  'CARD_VENDOR',
  {
    providedIn: 'root',
    factory: () => async (key) => (await import('@stripe/stripe-js/pure')).loadStripe(key),
  },
);

/** The server's word that a card may be stored for this customer. */
export interface CreditCardSetup {
  clientSecret: string;
}

const LOAD_TIMEOUT = 20_000;

/**
 * The card-payment vendor: its card field, new cards, and the bank's question before a payment. When
 * it is out of reach it answers nothing: who asked knows whether the visitor still waits.
 */
@Injectable({ providedIn: 'root' })
export class StripeProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly fetchVendor = inject(CARD_VENDOR);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly url = '/creditcard';
  private readonly contentTypeSetup = mediaType('creditcard-setup');
  private stripe: CardVendor | null = null;
  private elements?: StripeElements;
  private paymentElement?: StripePaymentElement;

  /** Its script comes when it is first needed. A failure leaves the vendor missing, until the next try. */
  async loadStripe(): Promise<void> {
    const { stripeKey } = this.saleschannelConfig().payment;
    if (!stripeKey || this.stripe) return;
    const vendor$ = from(this.fetchVendor(stripeKey)).pipe(timeout(LOAD_TIMEOUT));
    this.stripe = await firstValueFrom(vendor$).catch(() => null);
  }

  /** A new group for each card: nothing typed for the last one is left. */
  async setupStripeElements(): Promise<boolean> {
    await this.loadStripe();
    this.paymentElement = undefined;
    this.elements = this.stripe?.elements(this.describeElements());
    return !!this.elements;
  }

  async createPaymentElement(): Promise<boolean> {
    const elements = await this.reachElements();
    this.paymentElement = elements?.create('payment', {
      fields: { billingDetails: { name: 'never', email: 'never' } },
      terms: { card: 'never' },
      wallets: { applePay: 'never', googlePay: 'never' },
    });
    return !!this.paymentElement;
  }

  mountPaymentElement(selector: string): void {
    const place = document.querySelector<HTMLElement>(selector);
    if (place && !place.children.length) this.paymentElement?.mount(place);
  }

  async createPaymentMethod(): Promise<PaymentMethodResult | undefined> {
    const elements = await this.reachElements();
    if (!elements || !this.stripe) return undefined;
    const { error } = await elements.submit();
    if (error) return { error } as PaymentMethodResult;
    const params = { billing_details: this.billingDetails() };
    const result$ = from(this.stripe.createPaymentMethod({ elements, params }));
    return firstValueFrom(result$.pipe(timeout(ANSWER_TIMEOUT)));
  }

  /** Lets the vendor keep the card for later. The bank may ask the visitor, who takes some time. */
  async handleSetup(): Promise<SetupIntentResult | undefined> {
    const { elements, stripe } = this;
    if (!elements || !stripe) return undefined;
    const { error } = await elements.submit();
    if (error) return { error } as SetupIntentResult;
    const { clientSecret } = await firstValueFrom(this.getSetupIntent$());
    return stripe.confirmSetup({
      elements,
      clientSecret,
      confirmParams: { payment_method_data: { billing_details: this.billingDetails() } },
      redirect: 'if_required',
    });
  }

  /** 3-D Secure: the vendor shows the bank's question itself. */
  async handleCardAction(clientSecret: string): Promise<PaymentIntentResult | undefined> {
    await this.loadStripe();
    return this.stripe?.handleCardAction(clientSecret);
  }

  getSetupIntent$(): Observable<CreditCardSetup> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<CreditCardSetup>(`${BASE_API_URL}${this.url}/setup`, {
      headers: this.contentTypeSetup,
      params: toHttpParams({ salesChannelKey: SALESCHANNEL }),
    });
  }

  private async reachElements(): Promise<StripeElements | undefined> {
    if (!this.elements) await this.setupStripeElements();
    return this.elements;
  }

  private billingDetails() {
    const user = readNow(this.store, AuthSelectors.selectUser);
    return { name: user?.firstname || ` ${user?.lastname ?? ''}`, email: user?.email };
  }

  /** The app's style sheets end at the vendor's frame: it gets the theme's values. */
  private describeElements(): StripeElementsOptionsMode {
    const theme = getComputedStyle(document.body);
    const read = (property: string) => theme.getPropertyValue(property).trim();
    const fontFamily = read('--ion-font-family').split(',')[0].replaceAll(/['"]/g, '');
    const { stripeFontSrc } = this.saleschannelConfig().APP_CONFIG.pages.paymentPage ?? {};
    return {
      ...(stripeFontSrc && { fonts: [{ family: fontFamily, src: `url(${stripeFontSrc})` }] }),
      mode: 'setup',
      allowedPaymentMethodTypes: ['card'],
      setupFutureUsage: 'off_session',
      captureMethod: 'manual',
      paymentMethodCreation: 'manual',
      appearance: {
        theme: 'stripe',
        variables: {
          colorText: read('--ion-text-color'),
          fontFamily,
          // As large as the visitor likes the text; 16px unless told otherwise.
          fontSizeBase: getComputedStyle(document.documentElement).fontSize,
          fontSmooth: 'always',
        },
        rules: { '.Input::placeholder': { color: read('--ion-placeholder-color') } },
      },
    };
  }
}
