/*
 * Opens the whole user page against a fake server and checks which sections are there, when
 * donations are asked for and how the next evenings are summed up. open() logs the user in, if
 * there is one, creates the page and enters it by hand, as no Ionic outlet is there to do so. It
 * returns enter() for a further visit and draw() to wait until a change is on the page. Requests
 * are picked up through server().
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { REGION_SELECTION } from '../../core/ports/region-selection';
import { AuthActions } from '../../store/actions/auth.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { AppConfig, SALESCHANNEL_CONFIG } from '../../store/model/config';
import { OrderItem } from '../../store/model/order';
import { startStore } from '../../testing/start-store';
import UserPagePage from './user.page';

/**
 * The whole address is compared, so the offset, the limit and the channel from the configuration
 * below have to match too.
 */
const DONATIONS = '/api/order/contributions?offset=0&limit=10&salesChannelKey=lmapp';
const ANNA = { id: 7, authenticated: true };
/**
 * One flag for each ticket: order(1, true, false) has two tickets, of which the first is
 * cancelled. The cast is needed because the other fields of an order are left out.
 */
const order = (id: number, ...cancelled: boolean[]) =>
  ({ id, tickets: cancelled.map((isCancelled) => ({ cancelled: isCancelled })) }) as OrderItem;

describe('the user page', () => {
  // What a test passes is laid over the defaults one level deep: its pages replace the empty ones
  // as a whole.
  async function open(appConfig: Partial<AppConfig> = {}, user?: typeof ANNA) {
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      LANGUAGE: { SUPPORTED_LANGUAGES: ['de-DE'] },
      payment: {},
      APP_CONFIG: { pages: {}, ...appConfig },
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: REGION_SELECTION, useValue: vi.fn() },
        { provide: ErrorHandler, useValue: { handleError: vi.fn() } },
      ],
    });
    // Comes before the page is created, so the page finds the user logged in already and doesn't
    // take this for a login on the spot.
    if (user) TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user }));
    const fixture = TestBed.createComponent(UserPagePage);
    const enter = async () => {
      fixture.componentInstance.ionViewWillEnter();
      await fixture.whenStable();
    };
    await enter();
    const page: HTMLElement = fixture.nativeElement;
    // Makes one line of the sections in page order: nv-user-voucher-credit-overview becomes
    // voucher-credit. Children with other names give undefined and are filtered out.
    const sections = () =>
      [...page.querySelectorAll('.sections > *')]
        .map(({ localName }) => /^nv-user-(.+)-overview$/.exec(localName)?.[1])
        .filter(Boolean)
        .join(' ');
    return { page, sections, enter, draw: () => fixture.whenStable() };
  }
  const server = () => TestBed.inject(HttpTestingController);

  it.each<[string, Partial<AppConfig>, typeof ANNA | undefined, string]>([
    ['a visitor', {}, undefined, 'profile voucher-credit discounts notifications legal'],
    [
      'a user',
      {},
      ANNA,
      'profile tickets voucher-credit payment discounts notifications legal account',
    ],
    [
      'a user of an edition without credits and tickets',
      {
        hideCreditPurchase: true,
        hideCreditRedemption: true,
        pages: { accountPage: { hideTickets: true } } as AppConfig['pages'],
      },
      ANNA,
      'profile payment discounts notifications legal account',
    ],
  ])('shows %s what is theirs', async (_, appConfig, user, expected) => {
    const { sections } = await open(appConfig, user);
    expect(sections()).toBe(expected);
    // Takes the request without answering it. match() also accepts that there is none, as for the
    // visitor, where expectOne would throw.
    server().match(DONATIONS);
  });

  it('asks for donations on each visit, and keeps them when they do not come', async () => {
    const { page, enter, draw } = await open({}, ANNA);
    const contributionOption = { title: 'New curtain' };
    server()
      .expectOne(DONATIONS)
      .flush({ items: [{ orderId: 1, amount: 20, currency: 'EUR', contributionOption }] });
    await draw();
    expect(page.textContent).toContain('New curtain');
    await enter();
    // The second visit has to ask again, and its failure must leave the donations of the first one
    // standing.
    server().expectOne(DONATIONS).error(new ProgressEvent('error'));
    await draw();
    expect(page.textContent).toContain('New curtain');
  });

  it('asks for nobody’s donations, but for those of who logs in here', async () => {
    const { draw } = await open();
    // The page has been entered by now, and still nothing may be asked while nobody is logged in.
    server().expectNone(DONATIONS);
    // There is no second enter() here: the login alone has to bring about the request.
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user: ANNA }));
    await draw();
    server().expectOne(DONATIONS);
  });

  // Two rows at most are drawn, and the rest is counted: three orders leave 3 - 2 = 1 and the
  // singular, five leave 5 - 2 = 3 and the plural. An order counts as gone when all of its tickets
  // are cancelled, so the second case reads like the empty one, while the order with one ticket
  // left still makes it two.
  it.each([
    [[], 'user.tickets.notickets', 0],
    [[order(1, true, true)], 'user.tickets.notickets', 0],
    // One of two can't come.
    [[order(1, true, false), order(2, false)], '(2)', 2],
    [[1, 2, 3].map((id) => order(id, false)), 'user.tickets.more.singular', 2],
    [[1, 2, 3, 4, 5].map((id) => order(id, false)), 'user.tickets.more.plural.1 3 user', 2],
  ])('shows the next evenings: %#', async (items, words, rows) => {
    const { page, draw } = await open({}, ANNA);
    // Both counts equal the number of items, so the result stands for the whole list.
    const result = { items, resultsCount: items.length, totalCount: items.length };
    TestBed.inject(Store).dispatch(OrdersActions.fetchCurrentSuccess({ result }));
    await draw();
    const section = page.querySelector('nv-user-tickets-overview')!;
    // Line breaks and indentation of the templates become single spaces, or the words of
    // neighbouring elements couldn't be compared as one text.
    expect(section.textContent?.replace(/\s+/g, ' ')).toContain(words);
    expect(section.querySelectorAll('nv-order-item-mini')).toHaveLength(rows);
  });
});
