import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Overlays } from '../../core/overlay/overlays';
import { Wallet, WALLET_SHEET_PLUGIN } from '../../device/plugins/wallet-sheet.plugin';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { CreditCardInfo } from '../../store/model/payment';
import {
  EPaymentProcessingType,
  PAYMENTINFOSTATE,
  TargetPlatform,
} from '../../store/model/payment.enums';
import { startStore } from '../../testing/start-store';
import { OfferedMethods } from './offered-methods';

const types = EPaymentProcessingType;
const { Ios, Android, Other } = TargetPlatform;
const card = (paymentInfoState: PAYMENTINFOSTATE): CreditCardInfo => ({
  pseudocardpan: 'pm_1',
  paymentProcessingType: types.StripeCC,
  paymentInfoState,
});
const keys = {
  stripeKey: 'pk',
  payoneScript: '/fields.js',
  paypalClientId: 'id',
  merchantIdentifier: 'merchant',
};

describe('what a visitor can pay with', () => {
  afterEach(() => delete window.Capacitor);

  it.each<[string, object, CreditCardInfo[], Wallet[], string[]]>([
    ['without any vendor', {}, [], [], ['PAYPALEXPRESS', 'SOFORT']],
    [
      'with a stored card, which needs no vendor',
      {},
      [card(PAYMENTINFOSTATE.ACTIVE)],
      [],
      ['PAYPALEXPRESS', 'SOFORT', 'STRIPE_CREDITCARD'],
    ],
    [
      'with a card that has expired',
      {},
      [card(PAYMENTINFOSTATE.INACTIVE)],
      [],
      ['PAYPALEXPRESS', 'SOFORT'],
    ],
    [
      'with every vendor, on a phone with a wallet',
      keys,
      [],
      ['apple'],
      ['CREDITCARD', 'PAYPAL_IMMEDIATE_CAPTURE', 'SOFORT', 'STRIPE_APPLE_PAY', 'STRIPE_CREDITCARD'],
    ],
  ])('%s', async (_, payment, existingCreditCardInfos, ready, expected) => {
    window.Capacitor = { isNativePlatform: () => true, getPlatform: () => 'ios' };
    const wallets = {
      initialize: () => Promise.resolve(),
      isAvailable: (wallet: Wallet) => Promise.resolve(ready.includes(wallet)),
    };
    TestBed.configureTestingModule({
      providers: [
        startStore(),
        { provide: Overlays, useValue: {} },
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ payment }) },
        { provide: WALLET_SHEET_PLUGIN, useValue: wallets },
      ],
    });
    const paymentInfo = {
      reservation: { executedTicketPriceAmount: 40, executedShoppingCartAmount: 40 },
      existingCreditCardInfos,
      paymentProcessingTypes: [
        { type: types.StripeApplePay, platform: Ios },
        { type: types.StripeGooglePay, platform: Android },
        { type: types.StripeCC, platform: null },
        { type: types.CC, platform: null },
        // As null arrives from the server.
        { type: types.PP, platform: undefined },
        { type: types.PaypalImmediateCapture, platform: null },
        { type: types.Sofort, platform: Ios },
        { type: types.StripeSofort, platform: Other },
        // The checkout has no row for it.
        { type: 'BANK_TRANSFER' as EPaymentProcessingType, platform: null },
        // Only an empty field stands for every platform.
        { type: types.PayoneBluecode },
      ],
    };
    TestBed.inject(Store).dispatch(
      PaymentActions.isBookableSuccess({ paymentInfo, redirectUrl: null }),
    );
    const offered = TestBed.inject(OfferedMethods);
    await offered.askForWallets();
    expect(
      offered
        .list()
        .map(({ type }) => type)
        .sort(),
    ).toEqual(expected);
  });
});
