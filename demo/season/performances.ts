/*
 * Turns the dates of a production into performances, one for each date and in the same order. How
 * an evening sells is not counted but read from a table by its place in the run, and overallState
 * sums up these states for a whole list. Ids and the mark of the premiere depend on that place
 * too, so the dates have to come in order.
 */
import { SeatplanType, SeatState } from '../../src/store/model/event.enums';
import { Performance } from '../../src/store/model/performance';
import { quotasOf } from '../box-office/quotas';
import { hallOf } from '../halls/halls';
import { toDate } from './calendar';
import { House, Production } from './programme';

const { ENOUGH, LOW, FULL } = SeatState;
/** How the evenings of a run sell, from the first one on; the last entry holds for the rest. */
const SALES = {
  usual: [ENOUGH, LOW, FULL, ENOUGH],
  high: [LOW, LOW, FULL, LOW],
  soldOut: [FULL],
};

export function toPerformances(
  house: House,
  production: Production,
  dates: string[],
): Performance[] {
  const { id, parts, demand = 'usual', saleFrom = -40, isPremiere } = production;
  // The production is spread last, so its own prices and booking win over those of the house.
  const { prices, booking } = { ...house, ...production };
  const quotas = quotasOf(booking, 'de');
  const sales = SALES[demand];
  return dates.map((date, index) => {
    // Past the end of the table the last entry repeats: six usual evenings are ENOUGH, LOW, FULL
    // and then ENOUGH three times.
    const seatState = sales[index] ?? sales.at(-1);
    // The id joins the production and the place in the run, counted from 1 and padded to two
    // digits: the third evening of 501 is 50103.
    return {
      id: `${id}${String(index + 1).padStart(2, '0')}`,
      date,
      durationInMs: sum(parts) * 60_000,
      performanceState: 'OK',
      seatState,
      nonQuotaSeatState: seatState,
      presalesStart: toDate(saleFrom, '10:00'),
      presalesEnd: date,
      seatPlanActive: booking !== 'freeSeating',
      seatplanType: hallOf(house.id).isLayered ? SeatplanType.COMPLEX : SeatplanType.SIMPLE,
      packageOnlySale: false,
      lowestPrice: { price: Math.min(...prices), currency: 'EUR' },
      quotas,
      quotaSeatStates: quotas.map(({ id: quotaId }) => ({ quotaId, seatState: ENOUGH })),
      promotions: [],
      promotionAlerts: [],
      requiredSubscriptionOptionRests: [],
      tags: [],
      ...(isPremiere &&
        index === 0 && {
          performanceCommentTag: 'Premiere',
          performanceComment: 'Premiere',
        }),
    };
  });
}

/** Sold out when every evening is, nearly so when none has plenty of seats. */
export function overallState(performances: Performance[]): SeatState {
  const states = performances.map(({ seatState }) => seatState);
  // An empty list ends here as well, because every holds when there is nothing to check.
  if (states.every((state) => state === FULL)) return FULL;
  return states.includes(ENOUGH) ? ENOUGH : LOW;
}

export const sum = (numbers: number[]): number => numbers.reduce((total, next) => total + next, 0);
