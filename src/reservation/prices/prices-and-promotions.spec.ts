/*
 * Runs the effects for prices and promotions against a started store and a fake HTTP server.
 * Actions go in at one end, selectors and PromotionProvider are read at the other. The tests
 * answer each request by hand and so decide when and in what order the answers come. Ids are
 * passed now as numbers, now as strings, since both must lead to the same entry.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { EventsActions } from '../../store/actions/events.actions';
import { PricesActions } from '../../store/actions/prices.actions';
import { PromotionActions } from '../../store/actions/promotion.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Id } from '../../store/model/key';
import { PerformancePromotion } from '../../store/model/promotion';
import { PricesSelectors } from '../../store/selectors/prices.selectors';
import { PromotionSelectors } from '../../store/selectors/promotion.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { PromotionEffects } from '../promotions/promotion.effects';
import { PromotionProvider } from '../promotions/promotion.provider';
import { PricesEffects } from './prices.effects';

const API = 'https://tickets.test/api';

describe('what a performance costs', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        startStore(PricesEffects, PromotionEffects),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: API, SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
  });

  describe('prices', () => {
    // Builds the server's answer in the order of the given ids; id 1 is the default price group.
    const groups = (...ids: number[]) => ({
      items: ids.map((id) => ({
        id,
        defaultPriceGroup: id === 1,
        groupName: '',
        ticketPrices: [],
      })),
    });
    // Compares the whole address with its query, so a test also pins which parameters are sent and
    // in what order. No match, or more than one, fails the test.
    const request = (query: string) =>
      server.expectOne(
        ({ urlWithParams }) => urlWithParams === `${API}/pricing/clientpricelist/71?${query}`,
      );
    const prices = () =>
      store
        .selectSignal(PricesSelectors.selectPricesForPerformance(71))()
        .map(({ id }) => id);

    it('are those of the chosen quota, however late the answer for another one comes', () => {
      store.dispatch(PricesActions.fetch({ performanceId: 71, quotaId: -1 }));
      // The quota -1 stands for the regular seats and is left out of the query.
      const regular = request('salesChannelKey=lmapp');
      store.dispatch(PricesActions.fetch({ performanceId: '71', quotaId: 5, packageId: 9 }));
      // PricesEffects puts 71 and '71' into one group, so this fetch unsubscribes from the first
      // and cancels its request. Of 1, 3, 2 only the default group moves, which gives 3, 2, 1.
      request('packageId=9&quotaId=5&salesChannelKey=lmapp').flush(groups(1, 3, 2));
      expect(regular.cancelled).toBe(true);
      // Everybody's price closes the list.
      expect(prices()).toEqual([3, 2, 1]);
    });

    it('stay unknown until the server has answered', () => {
      const isLoaded = store.selectSignal(PricesSelectors.isLoaded('71'));
      const fetch = () => {
        store.dispatch(PricesActions.fetch({ performanceId: 71 }));
        return request('salesChannelKey=lmapp');
      };
      // A failure leaves the prices unknown, and the effect has to survive it for the second fetch
      // to send a request at all.
      fetch().flush(null, { status: 503, statusText: 'Busy' });
      expect(isLoaded()).toBe(false);
      // An answer without items still counts as loaded: there are no prices, and that is now
      // known.
      fetch().flush({});
      expect([prices(), isLoaded()]).toEqual([[], true]);
    });

    it('are an empty list in a group for which the server has none', () => {
      store.dispatch(PricesActions.fetch({ performanceId: 71 }));
      request('salesChannelKey=lmapp').flush({ items: [{ id: 1, ticketPrices: null }] });
      const [group] = store.selectSignal(PricesSelectors.selectPricesForPerformance(71))();
      expect(group.ticketPrices).toEqual([]);
    });
  });

  describe('promotions', () => {
    const answerOf = (promotionLabel: string, a: string, c: number): PerformancePromotion => ({
      promotions: { 5: { id: 5, promotionLabel } },
      performancePromotionEvent: [{ a, b: 5, c: 7 }],
      performancePromotionTicketCategory: [{ a, b: 5, c }],
    });
    const offered = (performanceId: Id, ticketCategoryId?: number) =>
      TestBed.inject(PromotionProvider).getPromotion({
        promotionId: 5,
        performanceId,
        ticketCategoryId,
      })?.promotionLabel;

    // Promotion 5 arrives twice under different labels: along with a loaded event, and as the
    // answer to a fetch of its own.
    beforeEach(() => {
      store.dispatch(
        EventsActions.fetchSuccess({
          eventItem: {
            id: 7,
            basicEventInfo: { id: 7, name: 'Faust' },
            performancePromotion: answerOf('Studis', '71', 11),
          },
        }),
      );
      store.dispatch(PromotionActions.fetch({ performanceIds: ['72'], promotionIds: [5] }));
      server.expectOne(`${API}/promotion`).flush(answerOf('Studierende', '72', 12));
    });

    it('hold for some performances and seats', () => {
      // The later label replaces the first, yet what the first answer offered stays: 71 still has
      // category 11. Category 12 came with performance 72 and does not carry over to 71;
      // performance 73 was in neither answer.
      expect([offered(71), offered('71', 11), offered(71, 12)]).toEqual([
        'Studierende',
        'Studierende',
        undefined,
      ]);
      expect([offered(72, 12), offered(73)]).toEqual(['Studierende', undefined]);
    });

    it('keep their order, however many there are', () => {
      // Ids 10 to 29 are enough for a map without a fixed order to mix them up, where a handful
      // might keep their order by luck. Promotion 5 comes first in the result because beforeEach
      // has already stored it.
      const ids = Array.from({ length: 20 }, (_, index) => index + 10);
      const performancePromotion = {
        promotions: Object.fromEntries(ids.map((id) => [id, { id, promotionLabel: '' }])),
        performancePromotionEvent: ids.map((b) => ({ a: '71', b, c: 7 })),
      };
      store.dispatch(PromotionActions.fetchPerformancePromotionSuccess({ performancePromotion }));
      const listed = TestBed.inject(PromotionProvider).getPromotions({ performanceId: 71 });
      expect([...listed.values()].map(({ id }) => id)).toEqual([5, ...ids]);
    });

    it('end when the server takes them back', () => {
      const dates = () => [...store.selectSignal(PromotionSelectors.selectPerformanceIds(5, 7))()];
      // Taken back for 71 alone, the promotion still holds for 72; the remove that follows ends it
      // for both.
      store.dispatch(
        PromotionActions.removePerformancePromotion({ promotionId: 5, performanceId: 71 }),
      );
      expect(dates()).toEqual(['72']);
      store.dispatch(PromotionActions.remove({ promotionId: 5 }));
      expect([dates(), offered(72)]).toEqual([[], undefined]);
    });
  });
});
