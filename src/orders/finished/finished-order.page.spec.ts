import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { InAppReviewService } from '../../device/review/in-app-review.service';
import { ContributionService } from '../../memberships/contributions/contribution.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { EventsActions } from '../../store/actions/events.actions';
import { OrdersActions } from '../../store/actions/orders.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PaymentInfo } from '../../store/model/payment';
import { BookingType } from '../../store/model/payment.enums';
import { startStore } from '../../testing/start-store';
import { NewTickets } from '../data/new-tickets';
import texts from '../texts/en.json';
import FinishedOrderPage from './finished-order.page';

const member = (...labels: string[]) =>
  of({ type: 'MEMBERSHIP', subscriptions: labels.map((label, id) => ({ id, label })) });
const THANKS = 'Thank you!Enjoy the evening.';
const DONATION = texts['finished-order.contribution.donation'];

describe('the end of a purchase', () => {
  const getContributionOption$ = vi.fn();
  const navigateForward = vi.fn();
  const config = signal({ AppName: 'Lumetra', APP_CONFIG: {} });
  let actions: Action[];

  const open = async (query: Record<string, string>, paymentInfo?: PaymentInfo) => {
    TestBed.overrideProvider(ActivatedRoute, {
      useValue: { snapshot: { queryParamMap: convertToParamMap(query) } },
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', texts);
    translate.use('en');
    const store = TestBed.inject(Store);
    const eventItem = { id: 5, basicEventInfo: { id: 5, name: 'Faust' } };
    store.dispatch(EventsActions.fetchSuccess({ eventItem, performanceId: undefined }));
    store.dispatch(
      AuthActions.persistLogin({ user: { id: 1, authenticated: true, email: 'anna@demo.test' } }),
    );
    if (paymentInfo)
      store.dispatch(PaymentActions.isBookableSuccess({ paymentInfo, redirectUrl: null }));
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const fixture = TestBed.createComponent(FinishedOrderPage);
    await fixture.whenStable();
    return fixture;
  };

  beforeEach(() => {
    navigateForward.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideRouter([]),
        provideTranslateService(),
        startStore(),
        { provide: ActivatedRoute, useValue: {} },
        { provide: NavController, useValue: { navigateForward } },
        { provide: InAppReviewService, useValue: { showRating: vi.fn() } },
        { provide: ContributionService, useValue: { getContributionOption$ } },
        { provide: SALESCHANNEL_CONFIG, useValue: config },
      ],
    });
  });

  it.each([
    ['tickets', { eventId: '5' }, of(), [THANKS], true],
    [
      'tickets and a donation',
      { eventId: '5', contributionOptionIds: '7' },
      of({ type: 'GIFT' }),
      [THANKS, DONATION],
      true,
    ],
    ['a donation', { contributionOptionIds: '7' }, of({ type: 'GIFT' }), [DONATION], false],
    [
      'a donation that makes a member',
      { contributionOptionIds: '7' },
      member('A', 'B', 'C'),
      ['Welcome to A, B and C!'],
      false,
    ],
    [
      'a donation that does not load',
      { contributionOptionIds: '7' },
      throwError(() => 0),
      [THANKS],
      true,
    ],
  ])('thanks for %s', async (_, query, option$, headings, isMailed) => {
    getContributionOption$.mockReturnValue(option$);
    const page: HTMLElement = (await open(query)).nativeElement;
    expect(
      [...page.querySelectorAll('h1, h2')].map((heading) => heading.textContent.trim()),
    ).toEqual(headings);
    expect(page.textContent.includes('anna@demo.test')).toBe(isMailed);
  });

  it.each([
    ['their own tab', { TICKETS: { tab: 'my-events' } }, ['app', 'my-events']],
    ['the profile', { USER: { tab: 'user' } }, ['app', 'user', 'order-overview']],
  ])('leads to the tickets in %s', async (_, tabs, address) => {
    config.set({ AppName: 'Lumetra', APP_CONFIG: { tabs } });
    const page: HTMLElement = (await open({ eventId: '5' })).nativeElement;
    page.querySelector<HTMLElement>('main > button')?.click();
    expect(navigateForward).toHaveBeenCalledWith(address, { replaceUrl: true });
    expect(TestBed.inject(NewTickets).take()).toBe(true);
  });

  it('promises no tickets to whoever has bought a voucher', async () => {
    const reservation = { bookingType: BookingType.VOUCHER };
    const page: HTMLElement = (await open({}, { reservation } as PaymentInfo)).nativeElement;
    expect(page.querySelector('main > button')).toBeNull();
    expect(TestBed.inject(NewTickets).take()).toBe(false);
  });

  it('loads the new tickets, leads past the paid cart and forgets it', async () => {
    const fixture = await open({});
    fixture.nativeElement.querySelector('nv-footer ion-button').click();
    expect(navigateForward).toHaveBeenCalledWith(['app', 'home'], { replaceUrl: true });
    fixture.destroy();
    expect(actions).toEqual([OrdersActions.fetchCurrent(), PaymentActions.clearPaymentInfo()]);
  });
});
