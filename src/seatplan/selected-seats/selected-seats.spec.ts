import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import eventTexts from '../../event/texts/en.json';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { PromotionActions } from '../../store/actions/promotion.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AppTicketPrice } from '../../store/model/price';
import {
  ReceivedAlternative,
  SeatReservation,
  toPerformanceReservation,
} from '../../store/model/reservation';
import { EPromotionInfoPosition, SpecialSeatType } from '../../store/model/seat.enums';
import { PerformanceReservationSelectors } from '../../store/selectors/performance-reservation.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { CartEffects } from '../data/cart.effects';
import texts from '../texts/en.json';
import { TicketContainerComponent } from './ticket-container.component';

const performanceId = '9';
const group = (id: number, groupName: string, price: number): AppTicketPrice => ({
  id,
  groupName,
  defaultPriceGroup: id === 1,
  ticketPrices: [{ ticketCategoryId: 11, price, currency: 'EUR', priceGroupLabel: groupName }],
});
const GROUPS = [group(3, 'Children', 8), group(2, 'Students', 10), group(1, 'Full price', 20)];
const seat = (externalId: string, more: Partial<SeatReservation> = {}): SeatReservation => ({
  externalId,
  number: externalId,
  ticketCategoryId: 11,
  priceRuleGroupId: 1,
  defaultPriceRuleGroupId: 1,
  validPriceRuleGroups: GROUPS,
  defaultPriceBrutto: 20,
  executedPriceBrutto: 20,
  currency: 'EUR',
  ...more,
});

describe('the chosen seats', () => {
  let store: Store<RootState>;
  let fixture: ComponentFixture<TicketContainerComponent>;
  let element: HTMLElement;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        startStore(CartEffects),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ APP_CONFIG: { pages: {} } }),
        },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', { ...eventTexts, ...texts });
    translate.use('en');
    store = TestBed.inject<Store<RootState>>(Store);
    store.dispatch(PricesActions.fetchSuccess({ performanceId, ticketpriceGroups: GROUPS }));
  });

  async function show(seatReservations: SeatReservation[], more: ReceivedAlternative = {}) {
    const performanceReservation = toPerformanceReservation({
      selected: { seatReservations, currency: 'EUR', ...more },
    });
    const answer = { performanceId, performanceReservation, checkForAlternatives: false };
    store.dispatch(PerformanceReservationActions.fetchSuccess(answer));
    fixture = TestBed.createComponent(TicketContainerComponent);
    fixture.componentRef.setInput('performanceId', performanceId);
    element = fixture.nativeElement;
    await fixture.whenStable();
  }
  const wordsOf = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) =>
      textContent.replace(/\s+/g, ' ').trim(),
    );
  const tap = async (selector: string, words = '') => {
    const found = [...element.querySelectorAll<HTMLElement>(selector)];
    found.find(({ textContent }) => textContent.includes(words))!.click();
    await fixture.whenStable();
  };
  const held = () =>
    store.selectSignal(PerformanceReservationSelectors.selectSeatReservations(performanceId))()!;

  it('are numbered, and what a promotion has to say stands there once', async () => {
    const label = {
      promotionSelectionInfoLabel: 'Bring your card',
      promotionSelectionInfoPosition: EPromotionInfoPosition.ShoppingCart,
    };
    await show([seat('A', { gapSeat: true }), seat('B', label), seat('C', label)]);
    expect(wordsOf('.badge')).toEqual(['1', '2']);
    expect(wordsOf('p')).toEqual(['Bring your card']);
  });

  it.each([
    ['no fee', {}, ['€20.00']],
    ['a fee on top', { fee: 2 }, ['€22.00', 'Incl. €2.00 fees']],
    ['a fee within', { fee: 2, feeInclusive: true }, ['€20.00', 'Incl. €2.00 fees']],
    ['a discount', { executedPriceBrutto: 10 }, ['€20.00', '€10.00']],
    ['no currency', { currency: undefined }, ['20']],
  ])('show what is paid with %s', async (_, more, expected) => {
    await show([seat('A', more)]);
    expect(wordsOf('.price > *')).toEqual(expected);
  });

  it('get cheaper with a discount, keep the wheelchair, and give the discount back', async () => {
    await show([seat('A', { specialSeatType: SpecialSeatType.Wheelchair })]);
    await tap('.hint');
    expect(wordsOf('.option')).toEqual(['Students', 'Children']);
    await tap('.option', 'Students');
    expect(wordsOf('.hint')).toEqual(['Students']);
    expect(wordsOf('.sum strong')).toEqual(['€10.00']);
    expect(held().first()).toMatchObject({ specialSeatType: SpecialSeatType.Wheelchair });
    expect(element.querySelector('.panel.open')).toBeNull();
    await tap('.hint');
    await tap('.option', 'Students');
    expect(wordsOf('.sum strong')).toEqual(['€20.00']);
  });

  it('offer nothing but the promotions that the evening requires', async () => {
    const promotions = [7, 8].map((id) => ({ id, promotionLabel: `Promotion ${id}` }));
    store.dispatch(
      PromotionActions.fetchPerformancePromotionSuccess({
        performancePromotion: {
          promotions: Object.fromEntries(promotions.map((one) => [one.id, one])),
          performancePromotionTicketCategory: [7, 8].map((b) => ({ a: performanceId, b, c: 11 })),
        },
      }),
    );
    await show([seat('A')], { requiredPromotions: promotions.slice(1) });
    expect(wordsOf('.option')).toEqual(['Promotion 8']);
  });

  it('leave the options open while the server refuses the discount', async () => {
    await show([seat('A')], { applicabilityFailReasons: ['NO_TICKETS'] });
    await tap('.hint');
    const seatReservation = seat('A', { promotionId: 7 });
    const change = { performanceId, seatReservation, reserve: false, isBookable: false };
    store.dispatch(PerformanceReservationActions.updateItem(change));
    await fixture.whenStable();
    expect(element.querySelector('.panel.open')).not.toBeNull();
  });

  it.each([
    [undefined, 1],
    [{ userDecidesTicketAmount: true, seatSelectionValidation: 'WEST' }, 1],
    [{ userDecidesTicketAmount: false, seatSelectionValidation: 'WEST' }, 0],
  ])('can be removed where their number is free: %j', async (seatGapConfiguration, buttons) => {
    await show([seat('A')], { seatGapConfiguration });
    expect(element.querySelectorAll('.row button.end')).toHaveLength(buttons);
  });
});
