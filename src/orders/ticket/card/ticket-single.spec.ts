import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { AuthActions } from '../../../store/actions/auth.actions';
import { RoleType } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { OrderItem, Ticket } from '../../../store/model/order';
import { startStore } from '../../../testing/start-store';
import texts from '../../texts/en.json';
import { TicketSingleComponent } from './ticket-single.component';

const CODE = 'data:image/png;base64,AAAA';
const EVENING = {
  id: 5,
  basicEventInfo: { id: 5, name: 'Faust', hostName: 'Grand Hall', partnerPhone: '+49 1' },
  selectedPerformance: { id: '51', date: '2031-06-14T19:30:00+02:00' },
};

describe('a ticket', () => {
  const config = signal<object>({});

  const show = async (order: Partial<OrderItem>, ticket: Partial<Ticket> = {}, isAdmin = false) => {
    const store = TestBed.inject(Store);
    const roles = isAdmin ? [{ type: RoleType.Admin }] : [];
    store.dispatch(AuthActions.persistLogin({ user: { id: 1, authenticated: true, roles } }));
    const fixture = TestBed.createComponent(TicketSingleComponent);
    const shown = { id: 9, ticketId: '900', barcodeBase64: CODE, ...ticket };
    const inputs = {
      orderItem: { id: 1, eventItem: EVENING, tickets: [shown], ticketCount: 3, ...order },
      ticket: shown,
      ticketIndex: 0,
      isPassbookAvailable: true,
    };
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const textsOf = (selector: string) =>
      [...page.querySelectorAll(selector)].map(({ textContent }) =>
        textContent!.replace(/\s+/g, ' ').trim(),
      );
    const buttons = [...page.querySelectorAll('.buttons button')].map((button) =>
      button.getAttribute('aria-label'),
    );
    return { fixture, page, textsOf, buttons };
  };

  beforeEach(() => {
    config.set({ APP_CONFIG: { pages: { ticketPage: { columnsToDisplay: ['ticket-number'] } } } });
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideRouter([]),
        provideTranslateService(),
        startStore(),
        { provide: SALESCHANNEL_CONFIG, useValue: config },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', texts);
    translate.use('en');
  });

  const [phone, print, boxOffice] = [
    { deliveryOptionPhoneActive: true },
    { deliveryOptionPrintActive: true },
    { deliveryOptionBoxOfficeActive: true },
  ];
  const WALLET = texts['ticket-details.toPassbook'];
  const SHARE = texts['button.share'];

  it.each([
    ['phone', phone, ['onlyPhone'], [WALLET], 'Ticket 1 of 3'],
    ['phone and paper', { ...phone, ...print }, [], [WALLET, SHARE], 'Ticket 1 of 3'],
    [
      'paper and box office',
      { ...boxOffice, ...print },
      ['noPhone', 'boxOffice', 'print'],
      [WALLET, SHARE],
      'Confirmation 1 of 3',
    ],
    [
      'the wallet of somebody else',
      { ...phone, ...print, deliveryOptionExternalWalletActive: true },
      [],
      [SHARE],
      'Ticket 1 of 3',
    ],
  ])('delivered by %s says so', async (_, order, notes, offered, position) => {
    const { textsOf, buttons } = await show(order);
    const known = texts as Record<string, string>;
    expect(textsOf('li')).toEqual(
      notes.map((note) => known[`ticket-details.deliveryOption.${note}`]),
    );
    expect(buttons).toEqual(offered);
    expect(textsOf('.position')).toEqual([position]);
  });

  it('that was cancelled has no seat and no code, and a wallet for admins only', async () => {
    const cancelled = { cancelled: true, reductionLabel: 'Children', seat: '7' };
    const { textsOf, buttons, page } = await show(phone, cancelled);
    expect([...textsOf('.overlay'), ...textsOf('.banner')]).toEqual(['Cancelled', 'Cancelled']);
    expect(page.querySelector('nv-ticket-seat, .code img')).toBeNull();
    expect(buttons).toEqual([]);
    expect((await show(phone, cancelled, true)).buttons).toEqual([WALLET]);
  });

  it('shows its code larger on a tap, and the numbers that the edition chose', async () => {
    const { fixture, page, textsOf } = await show(phone);
    const opened = vi.fn();
    fixture.componentInstance.nvShowBarcode.subscribe(opened);
    page.querySelector<HTMLElement>('.code button')?.click();
    expect(opened).toHaveBeenCalledWith({ src: CODE, ressourceUrl: true });
    expect(textsOf('nv-ticket-columns dd')).toEqual(['900']);
    config.set({ APP_CONFIG: { pages: {} } });
    await fixture.whenStable();
    expect(textsOf('nv-ticket-columns dd')).toEqual([]);
  });
});
