/*
 * Renders the menu of ticket options in a test bed and checks which headings and lines it shows,
 * then tests the colour pipe on its own. The menu cases go through open(), which configures the
 * test bed, sets the inputs, waits until the view is stable and hands back the element with a
 * reader for its texts. What a case doesn't pass comes from the constants at the top.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScannedActionsSubject } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { List, Map } from 'immutable';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatplanType, SeatState } from '../../store/model/event.enums';
import { Performance } from '../../store/model/performance';
import { AppTicketPrice } from '../../store/model/price';
import { Quota } from '../../store/model/quota';
import { ReservationAlternative } from '../../store/model/reservation';
import { startStore } from '../../testing/start-store';
import texts from '../texts/en.json';
import { GetSeatColorFromPricePipe } from './get-seat-color-from-price.pipe';
import { ReservationContextMenuComponent } from './reservation-context-menu.component';

const PERFORMANCE = { id: '9', date: '', seatplanType: SeatplanType.SIMPLE };
const PROMOTION = { id: 7, promotionLabel: 'Back row' };
const QUOTAS = [3, 4].map((id) => ({ id, label: `Quota ${id}` })) as Quota[];
/**
 * The default group stands second, so finding it can't rest on its position. Only the other one,
 * Students, is expected among the headings.
 */
const GROUPS = [
  { id: 2, groupName: 'Students', ticketPrices: [] },
  { id: 1, groupName: 'Full price', defaultPriceGroup: true, ticketPrices: [] },
] as AppTicketPrice[];

describe('the ticket options', () => {
  // The performance is merged into the constant one field by field, whereas an entry in inputs
  // replaces the whole input of that name.
  async function open(
    performance: Partial<Performance> = {},
    inputs: Record<string, unknown> = {},
  ) {
    TestBed.configureTestingModule({
      providers: [
        startStore(),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ APP_CONFIG: { pages: { seatplan: { hideSeatTypes: true } } } }),
        },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', texts);
    translate.use('en');
    const fixture = TestBed.createComponent(ReservationContextMenuComponent);
    const all = {
      eventItem: { id: 5 },
      performance: { ...PERFORMANCE, ...performance },
      priceGroups: GROUPS,
      promotions: Map({ 7: PROMOTION }),
      promotionsWithQuotas: Map({ 7: PROMOTION }),
      reservationState: reservation(),
      ...inputs,
    };
    for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    const wordsOf = (selector: string) =>
      [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
    return { element, wordsOf };
  }
  // open() uses this before its declaration in the text, which works because the tests run only
  // after the describe body has finished.
  const reservation = (selected: Partial<ReservationAlternative> = {}) => ({
    alternatives: List(),
    selected: { seatReservations: List(), ...selected },
  });

  // In the second row quota 3 and the regular tickets are full. Quota 4 has no state at all and
  // counts as free, so it alone remains.
  it.each([
    ['all that are free', {}, ['Regular tickets', 'Quota 3', 'Quota 4']],
    [
      'no full ones',
      {
        nonQuotaSeatState: SeatState.FULL,
        quotaSeatStates: [{ quotaId: 3, seatState: SeatState.FULL }],
      },
      ['Quota 4'],
    ],
  ])('offer quotas: %s', async (_, performance, expected) => {
    // The promotions are emptied since their lines match the same selector and would be counted
    // with the quotas.
    const { wordsOf } = await open(performance, { quotas: QUOTAS, promotions: Map() });
    expect(wordsOf('.line')).toEqual(expected);
  });

  it('show the seats of a promotion on the plan, and all alike again', async () => {
    for (const [highlightSeatsWithPromotionId, promotionId] of [
      [undefined, 7],
      [7, undefined],
    ]) {
      // A test bed can't be configured again once something was injected from it, so the second
      // round needs a fresh one.
      TestBed.resetTestingModule();
      const { element } = await open({}, { highlightSeatsWithPromotionId });
      let sent: unknown;
      // Subscribed only after the menu is open and before the tap, so that the action kept is the
      // one the tap sends.
      TestBed.inject(ScannedActionsSubject).subscribe((action) => (sent = action));
      element.querySelector<HTMLElement>('.line')!.click();
      const { type } = SeatplanActions.filterQuotaSeats;
      // With nothing highlighted the tap enables promotion 7. With 7 highlighted it sends enable
      // false and no promotion.
      expect(sent).toMatchObject({ type, enable: !!promotionId, promotionId, performanceId: '9' });
    }
  });

  it('show no seats of a promotion where they load by sector', async () => {
    const { wordsOf } = await open({ seatplanType: SeatplanType.COMPLEX });
    // The promotion keeps its heading and loses only the line to tap.
    expect(wordsOf('h3')).toEqual(['Students', 'Back row']);
    expect(wordsOf('.line')).toEqual([]);
  });

  it('name no price groups where a promotion is required', async () => {
    const reservationState = reservation({ requiredPromotions: [PROMOTION] });
    const { wordsOf } = await open({}, { reservationState });
    expect(wordsOf('h3')).toEqual(['Back row']);
  });
});

it.each([
  [['red', 'red', 'blue'], undefined],
  [['red', 'red'], 'red'],
  [['blue'], 'blue'],
  [[], undefined],
])('free seats in %j are %s in the legend', (colours, expected) => {
  // Equal colours fall together in the pipe's set: two reds leave one entry and give red, while
  // red and blue leave two and an empty list none, which both give undefined.
  const ticketPrices = colours.map((color) => ({
    color,
    ticketCategoryId: 1,
    price: 1,
    currency: 'EUR',
  }));
  expect(new GetSeatColorFromPricePipe().transform({ ticketPrices })).toBe(expected);
});
