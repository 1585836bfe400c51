import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import edition from '../../../assets/config/config.lmapp.json';
import { EventsActions } from '../../../store/actions/events.actions';
import { PricesActions } from '../../../store/actions/prices.actions';
import { PromotionActions } from '../../../store/actions/promotion.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { startStore } from '../../../testing/start-store';
import { EventPricelistModalComponent } from './event-pricelist-modal.component';

describe('the price list', () => {
  const open = async () => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', { performance: { fees: 'Incl. {{price}} fees' } });
    translate.use('en');
    const store = TestBed.inject(Store);
    const date = (id: string, seatState = 'ENOUGH') => ({
      id,
      date: `2031-05-0${id}T19:30:00Z`,
      performanceState: 'OK',
      seatState,
    });
    const eventItem = {
      id: 7,
      basicEventInfo: { id: 7, name: 'Faust' },
      relevantPerformances: [date('1'), date('2', 'FULL'), date('3')],
    };
    store.dispatch(EventsActions.fetchSuccess({ eventItem } as never));
    // The seat plan has chosen a quota.
    const members = { id: 1, groupName: 'Members', ticketPrices: [] };
    store.dispatch(
      PricesActions.fetchSuccess({ performanceId: '1', ticketpriceGroups: [members] }),
    );
    const fixture = TestBed.createComponent(EventPricelistModalComponent);
    fixture.componentRef.setInput('eventId', 7);
    fixture.componentRef.setInput('performanceId', '1');
    const modal = document.createElement('ion-modal');
    const dismiss = vi.fn().mockResolvedValue(true);
    Object.assign(modal, { dismiss });
    modal.append(fixture.nativeElement);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    return { store, fixture, page, dismiss };
  };
  const request = () =>
    TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('clientpricelist/1'));
  afterEach(() => document.querySelectorAll('ion-alert').forEach((alert) => alert.remove()));

  it('has the regular prices, with all fees, or says that there are none', async () => {
    const { fixture, page } = await open();
    const price = { price: 10, fee: 1.5, currency: 'EUR' };
    request().flush({
      items: [
        {
          id: 1,
          groupName: 'Full price',
          ticketPrices: [
            { ticketCategoryId: 1, ...price },
            { ticketCategoryId: 2, ...price, feeInclusive: true },
            { ticketCategoryId: 3, ...price, fee: undefined },
          ],
        },
      ],
    });
    await fixture.whenStable();
    const texts = [...page.querySelectorAll('.price')].map(({ textContent }) =>
      textContent?.replace(/\s+/g, ' ').trim(),
    );
    expect(texts).toEqual(['€11.50 (Incl. €1.50 fees)', '€10.00 (Incl. €1.50 fees)', '€10.00']);
    expect(page.textContent).not.toContain('Members');

    TestBed.resetTestingModule();
    const failed = await open();
    request().flush(null, { status: 500, statusText: '' });
    await failed.fixture.whenStable();
    expect(failed.page.querySelector('[role=alert]')).not.toBeNull();
  });

  it('leads from a promotion to one of its evenings', async () => {
    const { store, fixture, page, dismiss } = await open();
    const offeredOn = (a: string) => ({ a, b: 5, c: 7 });
    store.dispatch(
      PromotionActions.fetchPerformancePromotionSuccess({
        performancePromotion: {
          promotions: { 5: { id: 5, promotionLabel: 'Students' } },
          performancePromotionEvent: [offeredOn('2'), offeredOn('3')],
        },
      }),
    );
    await fixture.whenStable();
    page.querySelector<HTMLElement>('section ion-button')!.click();
    const alert = await vi.waitFor(() => {
      const shown = document.querySelector('ion-alert');
      if (!shown?.isConnected) throw new Error('no alert');
      return shown;
    });
    expect(alert.inputs.map(({ value, disabled }) => [value, disabled])).toEqual([
      ['2', true],
      ['3', false],
    ]);
    await alert.dismiss({ values: '3' }, 'chosen');
    await vi.waitFor(() =>
      expect(dismiss).toHaveBeenCalledWith({ eventId: 7, performanceId: '3' }),
    );
  });
});
