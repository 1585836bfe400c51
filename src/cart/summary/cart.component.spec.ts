import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { CartReservation, LineItem } from '../../store/model/payment-cart';
import { BookingType } from '../../store/model/payment.enums';
import texts from '../texts/en.json';
import { CartComponent } from './cart.component';

const { MULTI_ITEM, PACKAGE } = BookingType;
const cart = (more: Partial<CartReservation> = {}): CartReservation => ({
  bookingType: MULTI_ITEM,
  executedTicketPriceAmount: 80,
  executedShoppingCartAmount: 85,
  shoppingCartAmount: 99,
  currency: 'EUR',
  ...more,
});
const credit = (id: number, credits: number) => ({
  id,
  label: `Voucher ${id}`,
  credits,
  spentCredits: 0,
  currency: 'EUR',
});

describe('the summary of a cart', () => {
  async function show(inputs: Record<string, unknown>): Promise<HTMLElement> {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ APP_CONFIG: { pages: { paymentPage: { showCartTitle: true } } } }),
        },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', texts);
    translate.use('en');
    const fixture = TestBed.createComponent(CartComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    return fixture.nativeElement;
  }
  const wordsOf = (element: HTMLElement, selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) =>
      textContent.replace(/\s+/g, ' ').trim(),
    );

  it.each([
    ['without credits', cart(), [], ['Total €85.00']],
    [
      'with more credit than tickets',
      cart(),
      [credit(1, 100)],
      [
        'Subtotal €85.00',
        'Voucher 1- €80.00',
        'Yay! You have €20.00 credit left for your next purchase.',
        'Total €5.00',
      ],
    ],
    [
      'with credits that meet the price to the cent',
      cart({ executedTicketPriceAmount: 59.7, executedShoppingCartAmount: 59.7 }),
      [19.9, 19.9, 19.9].map((amount, id) => credit(id, amount)),
      [
        'Subtotal €59.70',
        'Voucher 0- €19.90',
        'Voucher 1- €19.90',
        'Voucher 2- €19.90',
        'Total €0.00',
      ],
    ],
    [
      'of a package',
      cart({ bookingType: PACKAGE, showPriceDifference: true }),
      [],
      ['Package price instead of €99.00€85.00'],
    ],
  ])('comes to what is left to pay %s', async (_, reservation, selectedCredits, rows) => {
    expect(wordsOf(await show({ reservation, selectedCredits }), 'p')).toEqual(rows);
  });

  const fees = [{ value: 2, inclusive: false }];
  it.each<[string, LineItem, string]>([
    ['a fee on top', { showExecuted: true, fees }, '€22.00 Incl. €2.00 fee'],
    [
      'a fee within the price',
      { showExecuted: true, fees: [{ value: 2, inclusive: true }] },
      '€20.00 Incl. €2.00 fee',
    ],
    ['both prices', { showExecuted: true, showOriginal: true }, '€30.00 €20.00'],
    ['nothing but its fee', { fees }, 'Incl. €2.00 fee'],
    [
      'no price where none came',
      { showExecuted: true, executedSalesPriceBruttoTotal: undefined },
      '',
    ],
  ])('has a line with %s', async (_, line, expected) => {
    const prices = { originalSalesPriceBruttoTotal: 30, executedSalesPriceBruttoTotal: 20 };
    const lineItems = [{ ...prices, currency: 'EUR', ...line }];
    const element = await show({ reservation: cart({ lineItems }) });
    expect(wordsOf(element, 'nv-line-item .amount')).toEqual([expected]);
  });

  it.each([
    ['with promotions', { promotions: [{ id: 1 }] }, true],
    ['with several prices', { prices: [{ id: 1 }, { id: 2 }] }, true],
    ['with nothing to choose', { prices: [{ id: 1 }] }, false],
    ['of a quota', { promotions: [{ id: 1 }], quotas: [{ id: 1 }] }, false],
    [
      'of a package',
      { promotions: [{ id: 1 }], reservation: cart({ bookingType: PACKAGE }) },
      false,
    ],
  ])('leads to the tickets only where there is a choice: %s', async (_, inputs, isShown) => {
    const element = await show({ reservation: cart(), ...inputs });
    expect(!!element.querySelector('ion-button')).toBe(isShown);
  });
});
