/*
 * Renders the overlay against a store filled with success actions, then checks which buttons can
 * be reached, how prices appear and what leaves the component as an action or an alert. Each test
 * begins with `open`, which loads the data for performance '9', renders once at the end and hands
 * back helpers that read and press the page. `ask` stands in for the alert service, so an alert's
 * content is read from its arguments.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { PromotionActions } from '../../store/actions/promotion.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AppTicketPrice } from '../../store/model/price';
import { toPerformanceReservation } from '../../store/model/reservation';
import { startStore } from '../../testing/start-store';
import texts from '../texts/en.json';
import { SeatplanPromotionOverlayComponent } from './seatplan-promotion-overlay.component';

const price = (fields: object) => ({
  ticketPriceId: 1,
  ticketCategoryId: 11,
  ticketCategory: 'A',
  price: 20,
  currency: 'EUR',
  ...fields,
});
/**
 * Both prices are 20 with a fee of 2, but the second has the fee included. Together they span
 * categories 11 and 12, which decides whether a promotion covers the whole plan.
 */
const FULL: AppTicketPrice = {
  id: 1,
  groupName: 'Full price',
  defaultPriceGroup: true,
  ticketPrices: [
    price({ fee: 2 }),
    price({ ticketPriceId: 2, ticketCategoryId: 12, fee: 2, feeInclusive: true }),
  ],
};
const STUDENTS: AppTicketPrice = { id: 2, groupName: 'Students', ticketPrices: [] };
const PACKAGE = { packageId: 5, showDiscounts: false };

describe('prices and promotions beside the plan', () => {
  const ask = vi.fn();

  const open = (groups: AppTicketPrice[], inputs: object = {}) => {
    TestBed.configureTestingModule({
      providers: [
        startStore(),
        provideTranslateService(),
        { provide: Overlays, useValue: { ask } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ SALESCHANNEL: 'lmapp', APP_CONFIG: { pages: {} } }),
        },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', texts);
    translate.use('en');
    const store = TestBed.inject(Store);
    const performanceId = '9';
    const seatReservations = [{ externalId: 'A-1' }];
    // A selected reservation is needed here: without one the component lists no promotions at all.
    const performanceReservation = toPerformanceReservation({ selected: { seatReservations } });
    store.dispatch(
      PerformanceReservationActions.fetchSuccess({
        performanceId,
        performanceReservation,
        checkForAlternatives: false,
      }),
    );
    store.dispatch(PricesActions.fetchSuccess({ performanceId, ticketpriceGroups: groups }));
    // Promotion 7 belongs to category 11, 8 to both 11 and 12, and 9 to none. FULL sells 11 and
    // 12, so 7 alone covers a part of the plan and gets the button for its seats.
    store.dispatch(
      PromotionActions.fetchPerformancePromotionSuccess({
        performancePromotion: {
          promotions: {
            7: { id: 7, promotionLabel: 'Back row' },
            8: {
              id: 8,
              promotionLabel: 'Friends',
              promotionDescription: '<p>For <b>us</b></p>',
              queryItem: { id: 1 },
              queryItemRedirection: 'Join',
            },
            9: { id: 9, promotionLabel: 'Party of three' },
          },
          performancePromotionEvent: [7, 8, 9].map((b) => ({ a: performanceId, b, c: 5 })),
          performancePromotionTicketCategory: [
            { a: performanceId, b: 7, c: 11 },
            ...[11, 12].map((c) => ({ a: performanceId, b: 8, c })),
          ],
        },
      }),
    );
    const fixture = TestBed.createComponent(SeatplanPromotionOverlayComponent);
    // Inputs are set before the first change detection because `currentPerformanceId` is required,
    // and reading it unset throws. A test's own inputs are spread last and can replace it.
    for (const [name, value] of Object.entries({ currentPerformanceId: performanceId, ...inputs }))
      fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    const page: HTMLElement = fixture.nativeElement;
    // Cards that have slid away stay in the page with `inert`, so a plain search for buttons would
    // also find those that nobody can press.
    const reachable = () =>
      [...page.querySelectorAll('.card:not([inert]) button')].map(({ textContent }) =>
        textContent.trim(),
      );
    const press = (words: string) => {
      [...page.querySelectorAll<HTMLElement>('.card:not([inert]) button')]
        .find(({ textContent }) => textContent.includes(words))!
        .click();
      fixture.detectChanges();
    };
    return { page, reachable, press };
  };

  // PACKAGE rules out promotions twice over: `packageId` drops the selected reservation and
  // `showDiscounts` turns the offer off. In the last case STUDENTS is no default group, so even
  // the price list has nothing in it.
  it.each([
    ['all there is', [FULL, STUDENTS], {}, ['Price List', 'Promotion']],
    ['only prices in a package', [FULL, STUDENTS], PACKAGE, ['Price List']],
    ['no prices that nobody knows', [STUDENTS], PACKAGE, []],
  ])('offers %s', (_, groups, inputs, expected) => {
    expect(open(groups, inputs).reachable()).toEqual(expected);
  });

  it('shows what is paid, with the fees in it', () => {
    const { page, press, reachable } = open([FULL]);
    press('Price List');
    const prices = [...page.querySelectorAll('.price')].map(({ textContent }) =>
      textContent.trim(),
    );
    // 20 plus a fee of 2 on top gives 22; where the fee is included, 20 stays 20.
    expect(prices).toEqual(['€22.00', '€20.00']);
    expect(page.querySelectorAll('small')).toHaveLength(2);
    press('Price List');
    expect(reachable()).toEqual(['Price List', 'Promotion']);
  });

  it('shows the seats of a promotion, and all of them again', () => {
    const { press, reachable } = open([FULL]);
    const shown: unknown[] = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => {
      if (action.type === SeatplanActions.filterQuotaSeats.type) shown.push(action);
    });
    press('Promotion');
    // One that holds for every seat has none to show, nor has one without seats of its own.
    expect(reachable()).toEqual(['Promotion', 'Show seats', 'Friends']);
    // The first press highlights promotion 7; the second finds 7 highlighted already and so sends
    // `enable: false` without an id.
    press('Show seats');
    press('Show seats');
    expect(shown).toMatchObject([
      { enable: true, promotionId: 7, performanceId: '9' },
      { enable: false, promotionId: undefined },
    ]);
    press('Friends');
    expect(ask).toHaveBeenCalledWith(
      expect.objectContaining({
        header: 'Friends',
        subHeader: 'For us',
        buttons: [expect.objectContaining({ text: 'Join' }), 'button.close'],
      }),
    );
  });
});
