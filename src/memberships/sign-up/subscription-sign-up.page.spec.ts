/*
 * Runs the sign-up page with its real store, effects and HTTP layer against a fake server, with
 * overlays, camera and navigation mocked. open() sets up the arrival and the login, plays the
 * page's entry hooks and answers the first check; signUp() then submits the form and hands back
 * the single POST, which each test answers as it likes. The outcome is read from the page, the
 * recorded store actions and the calls to outlet and alerts. Matching a request takes it off the
 * fake server's list, so the helpers must collect what they match.
 */
import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { CAMERA_PLUGIN } from '../../device/plugins/camera.plugin';
import { AuthActions } from '../../store/actions/auth.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { QuotaActions } from '../../store/actions/quota.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SubscriptionMembershipState, VerificationMode } from '../../store/model/membership.enums';
import { Subscription } from '../../store/model/subscription';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { SubscriptionEffects } from '../data/subscription.effects';
import { readArrival, SignUpArrival } from './sign-up-arrival';
import SubscriptionSignUpPage from './subscription-sign-up.page';

const { ACTIVE, FAILED, PENDING_MANUAL, REJECTED } = SubscriptionMembershipState;
const PHOTO = 'UEFTUy1QSE9UTw==';
/**
 * The only document type of the offer, so the store selects it without anybody choosing, and one
 * part means one photo.
 */
const ID_CARD = {
  id: 7,
  name: 'Ausweis',
  verificationMode: VerificationMode.PICTURE,
  documentParts: [{ key: 'IDFRONT' }],
};
const CLUB: Subscription = {
  id: 3,
  label: 'Junge Bühne',
  subscriptionState: 'ACTIVE',
  validIDDocuments: [ID_CARD],
  signUpOthers: true,
};
const ME = { id: 4, authenticated: true, email: 'mira@demo.test', firstname: 'Mira' };
/**
 * Spread over an offer to give it a membership in the given state.
 */
const membership = (subscriptionState: SubscriptionMembershipState, failReason = 'NONE') => ({
  subscriptionMembership: { subscriptionState, failReason },
});

describe('the sign-up for a membership', () => {
  const ask = vi.fn();
  const tell = vi.fn();
  const takePhoto = vi.fn();
  // pop() resolves to whether the outlet could go back; the tests tell success from failure by
  // that value.
  const outlet = { canGoBack: () => true, pop: vi.fn() };
  const navController = { navigateBack: vi.fn(), navigateForward: vi.fn() };
  let fixture: ComponentFixture<SubscriptionSignUpPage>;
  let server: HttpTestingController;
  let actions: Action[];

  beforeEach(() => {
    for (const mock of [tell, outlet.pop, ...Object.values(navController)])
      mock.mockReset().mockResolvedValue(true);
    // "ok" closes an alert with a role, so the page may dismiss itself. It is neither "confirm"
    // nor "discard", so it doesn't answer the question about sending again.
    ask.mockReset().mockResolvedValue({ role: 'ok' });
    takePhoto.mockReset().mockResolvedValue(PHOTO);
  });
  // Leaving comes first because ionViewDidLeave() releases the device's back button.
  afterEach(() => {
    fixture.componentInstance.ionViewDidLeave();
    fixture.destroy();
  });

  async function open(offer: object | null, state: Partial<SignUpArrival> = {}) {
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      AppName: 'Lumetra',
      APP_CONFIG: { pages: {} },
    };
    // The route gives the id as text; the request body is expected to carry the number 3.
    const snapshot = { paramMap: convertToParamMap({ subscriptionId: '3' }) };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(SubscriptionEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: ActivatedRoute, useValue: { snapshot } },
        { provide: Overlays, useValue: { ask, tell } },
        { provide: CAMERA_PLUGIN, useValue: { takePhoto } },
        { provide: IonRouterOutlet, useValue: outlet },
        { provide: NavController, useValue: navController },
      ],
    });
    // Texts without a translation come out as their key, which is why the tests compare keys. Only
    // this one is set, since it carries markup.
    const translate = TestBed.inject(TranslateService);
    translate.use('en');
    translate.setTranslation('en', {
      'subscription.signup.signup-other.hint': 'For <strong>{{name}}</strong>.',
    });
    // Has to be in place before the page is created, because the store reads the arrival in its
    // field initialisers.
    vi.spyOn(TestBed.inject(Location), 'getState').mockReturnValue(state);
    TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user: ME }));
    // Recording starts after the login, so that action is not in the list.
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    server = TestBed.inject(HttpTestingController);
    fixture = TestBed.createComponent(SubscriptionSignUpPage);
    // No outlet runs the Ionic hooks here, so they are called by hand. ionViewWillEnter() must
    // come first: it marks the page as shown, and without that every alert would be suppressed.
    fixture.componentInstance.ionViewWillEnter();
    await fixture.whenStable();
    fixture.componentInstance.ionViewDidEnter();
    await answer(offer);
  }

  // Answers the next check or poll, as both ask the same address. waitFor() repeats the block
  // until the request is there; a failed match takes nothing off the list.
  const answer = async (body: object | null) => {
    await vi.waitFor(() => {
      const [request] = server.match(({ url }) => url === '/api/subscriptions/3');
      expect(request).toBeTruthy();
      request.flush(body);
    });
    await fixture.whenStable();
  };
  const page = (): HTMLElement => fixture.nativeElement;
  // Unlike submit(), requestSubmit() validates the form and fires the submit event, as a tap on
  // the button does.
  const submit = () => page().querySelector('form')!.requestSubmit();
  const requests = () => server.match({ method: 'POST', url: '/api/subscriptions' });
  // The photo comes first, so the POST appears some time after the submit. Each round adds what it
  // matched to the earlier ones, because match() won't return the same request twice.
  const signUp = async () => {
    submit();
    let sent = requests();
    await vi.waitFor(() => expect((sent = [...sent, ...requests()])).toHaveLength(1));
    return sent[0];
  };

  it('asks for one membership, however often the button is pressed, and keeps no photo', async () => {
    await open(CLUB);
    // Three submits before the request is sent, counting the one in signUp(), and a fourth while
    // it is still open.
    submit();
    submit();
    const request = await signUp();
    submit();
    await fixture.whenStable();
    // signUp() has already taken the one request off the list, so anything found here would be a
    // second one.
    expect(requests()).toEqual([]);
    expect(takePhoto).toHaveBeenCalledTimes(1);
    const idDocs = [{ base64Image: PHOTO, documentTypeId: 7, key: 'IDFRONT' }];
    expect(request.request.body).toEqual({
      subscriptionId: 3,
      idDocs,
      channelKey: 'lmapp',
      userId: 4,
    });

    // First the answer to the POST, then the one to the poll it starts, which brings the active
    // membership.
    request.flush(CLUB);
    await answer({ ...CLUB, ...membership(ACTIVE) });
    expect(page().querySelector('.result h1')?.textContent).toContain('ACTIVE.title');
    const state = TestBed.inject<Store<RootState>>(Store).selectSignal((all) => all)();
    // Looks through every recorded action and the whole store, as a photo could stay behind in
    // either.
    expect(JSON.stringify([actions, state])).not.toContain(PHOTO);
    page().querySelector<HTMLElement>('.result ion-button')!.click();
    // The arrival named no number of pages, so one is popped.
    await vi.waitFor(() => expect(outlet.pop).toHaveBeenCalledExactlyOnceWith(1));
  });

  it('sends the same again when nobody answered, also to who was elsewhere', async () => {
    await open(CLUB);
    const page = fixture.componentInstance;
    const first = await signUp();
    // A page that opens over the question closes it as cancelled.
    const closed = { role: 'cancel' };
    // The first question is confirmed; all later ones end as "cancel", which leaves the request
    // unsent.
    ask.mockClear().mockResolvedValueOnce({ role: 'confirm' }).mockResolvedValue(closed);
    // A broken connection is no refusal, so the store keeps the documents and asks.
    first.error(new ProgressEvent('error'));
    let again = requests();
    await vi.waitFor(() => expect((again = [...again, ...requests()])).toHaveLength(1));
    expect(again[0].request.body).toEqual(first.request.body);

    // The second failure arrives while the page is hidden, so the count of questions stays at 1.
    page.ionViewWillLeave();
    again[0].flush(null, { status: 503, statusText: 'Busy' });
    await fixture.whenStable();
    expect(ask).toHaveBeenCalledTimes(1);
    // Each return asks once more, since "cancel" never cleared the kept request: 2 after the
    // first, 3 after the second. The checks started along the way stay unanswered and add no
    // alert.
    for (const count of [2, 3]) {
      page.ionViewWillEnter();
      page.ionViewDidEnter();
      await fixture.whenStable();
      expect(ask).toHaveBeenCalledTimes(count);
    }
    expect(takePhoto).toHaveBeenCalledTimes(1);
    expect(outlet.pop).not.toHaveBeenCalled();
  });

  it('offers no proof that only a newer app can ask for, and says so when there is no other', async () => {
    // One has an unknown way of proof, the other no parts to photograph. canAskFor() has to drop
    // both.
    const unknown = [
      { ...ID_CARD, verificationMode: 'CHIP' },
      { ...ID_CARD, documentParts: null },
    ];
    await open({ ...CLUB, validIDDocuments: unknown });
    expect(ask.mock.lastCall![0].message).toBe('subscription.signup.not-available');
    // The mocked outlet leaves the page alive, so entering again simply starts another check.
    fixture.componentInstance.ionViewDidEnter();
    // Of three types one remains after the filter, so it is selected by itself and the form can be
    // sent at once.
    await answer({ ...CLUB, validIDDocuments: [...unknown, ID_CARD] });
    expect(await signUp()).toBeTruthy();
  });

  it('waits for the next tap after a photo that was not taken', async () => {
    takePhoto.mockRejectedValue(new Error('cancelled'));
    await open(CLUB);
    submit();
    await vi.waitFor(() => expect(takePhoto).toHaveBeenCalled());
    await fixture.whenStable();
    // No spinner may remain, or the next tap would find the button still busy.
    expect(page().querySelector('nv-submit-button ion-spinner')).toBeNull();
    takePhoto.mockResolvedValue(PHOTO);
    expect(await signUp()).toBeTruthy();
  });

  // The last column says whether the form is offered. FAILED appears twice to show that
  // requestAmountExhausted alone turns it from open to closed.
  it.each([
    [PENDING_MANUAL, {}, true],
    [FAILED, {}, true],
    [FAILED, { requestAmountExhausted: true }, false],
    [REJECTED, {}, false],
    [ACTIVE, {}, false],
  ])('is open again for who is %s %j: %s', async (state, more, isOpen) => {
    await open({ ...CLUB, ...membership(state, 'TOOOLD'), ...more });
    expect(!!page().querySelector('nv-submit-button')).toBe(isOpen);
    expect(!!page().querySelector('.registered')).toBe(!isOpen);
  });

  it('names another person, whatever their name looks like', async () => {
    // The name goes into a translation that itself contains a strong element. The markup in the
    // name has to come out as text, so no img element may appear.
    const user = { id: 9, email: 'x@demo.test', firstname: '<b>Ida', lastname: '</b><img>' };
    await open({ ...CLUB, infoText: 'Hi' }, { user, chosenBy: ME.id });
    expect(page().querySelector('strong')?.textContent).toBe('<b>Ida </b><img>');
    expect(page().querySelector('img')).toBeNull();
  });

  it('knows whom its user has chosen, also after a reload, and tells nobody else', async () => {
    await open(CLUB);
    const store = TestBed.inject(Store);
    const user = { id: 9, email: 'x@demo.test', firstname: 'Ida' };
    store.dispatch(SubscriptionActions.signUpUser({ subscription: CLUB, user }));
    // Signing up another user ends in a navigation, and the choice travels in its state.
    const { extras } = actions.at(-1) as ReturnType<typeof RouterActions.navigate>;
    // Hands the same state back through the history, as a reload would.
    vi.spyOn(TestBed.inject(Location), 'getState').mockReturnValue(extras.state);
    const arrive = () => TestBed.runInInjectionContext(readArrival).user;
    expect(arrive()).toEqual(user);
    // The choice was made by user 4. With user 5 logged in, the same state must not give away the
    // person.
    store.dispatch(AuthActions.persistLogin({ user: { id: 5, authenticated: true } }));
    expect(arrive()).toBeUndefined();
  });

  // Both cases run through use(): one offer is not ACTIVE, the other is null. Each gives one alert
  // and then pops the two pages the arrival asked for.
  it.each<[string, object | null]>([
    ['is closed', { ...CLUB, subscriptionState: 'INACTIVE' }],
    ['has no answer', null],
  ])('says so and leaves when the offer %s', async (_, offer) => {
    await open(offer, { numberOfPagesToPop: 2 });
    await vi.waitFor(() => expect(outlet.pop).toHaveBeenCalledExactlyOnceWith(2));
    expect(ask).toHaveBeenCalledTimes(1);
  });

  it('closes alone when the page before it lies in a tab', async () => {
    // Refuses to pop two pages and accepts one, so the exit has to try again with one instead of
    // navigating back.
    outlet.pop.mockImplementation((pages: number) => Promise.resolve(pages === 1));
    await open(null, { numberOfPagesToPop: 2 });
    await vi.waitFor(() => expect(outlet.pop).toHaveBeenLastCalledWith(1));
    expect(navController.navigateBack).not.toHaveBeenCalled();
  });

  const QUOTA = { quotaId: 5, eventId: 6, performanceId: '7' };
  // Same refusal in both rows; only the flag in the arrival decides whether the quota is selected
  // afterwards.
  it.each([
    [{ ...QUOTA, allRequiredSubscriptionsActive: true }, [QuotaActions.select(QUOTA)]],
    [QUOTA, []],
  ])('opens the quota that needed it: %j', async (state, expected) => {
    await open(CLUB, state);
    // With this label the refusal counts as an active membership, so the page leaves with ACTIVE
    // although the request failed.
    const refusal = { errorStatusLabel: 'ALREADACTIVE' };
    (await signUp()).flush(refusal, { status: 400, statusText: 'Bad Request' });
    await vi.waitFor(() => expect(outlet.pop).toHaveBeenCalled());
    // Nobody has a text for the label here.
    const subHeader = 'generic.error.message';
    expect(ask).toHaveBeenLastCalledWith(expect.objectContaining({ subHeader }));
    expect(actions.filter(({ type }) => type === QuotaActions.select.type)).toEqual(expected);
  });

  describe('for a membership that is sold', () => {
    const purchaseableThroughEvent = {
      id: 720,
      basicEventInfo: { id: 720, name: 'Saisonkarte' },
      additionalEventInfo: { addSubscriptionAction: { subscription: CLUB } },
      selectedPerformance: { id: '72001' },
    } as SignUpArrival['purchaseableThroughEvent'];
    // Goes as far as the active membership and stops there; what follows starts by itself, without
    // a tap.
    const grant = async (event = purchaseableThroughEvent) => {
      await open(CLUB, { purchaseableThroughEvent: event, numberOfPagesToPop: 2 });
      (await signUp()).flush(CLUB);
      await answer({ ...CLUB, ...membership(ACTIVE) });
    };
    // Returns the request for the user's own memberships unanswered, so each test can choose list,
    // error or silence.
    const mine = () =>
      vi.waitFor(() => {
        const [request] = server.match(({ url }) => url === '/api/subscriptions/my');
        expect(request).toBeTruthy();
        return request;
      });

    it('welcomes who holds it already', async () => {
      await grant();
      // The list already holds the club, so the page goes to the welcome for event 720 and pops
      // nothing.
      (await mine()).flush([{ ...CLUB, ...membership(ACTIVE) }]);
      const welcome = ['finishedorder-subscription', 720];
      await vi.waitFor(() =>
        expect(navController.navigateForward).toHaveBeenCalledWith(welcome, { replaceUrl: true }),
      );
      expect(outlet.pop).not.toHaveBeenCalled();
    });

    it('says when it can’t go on, and leaves for good', async () => {
      await grant();
      // Watched only from here on, so the single expected call is the one made on leaving.
      const replaceState = vi.spyOn(TestBed.inject(Location), 'replaceState');
      (await mine()).flush(null, { status: 503, statusText: 'Busy' });
      await vi.waitFor(() => expect(outlet.pop).toHaveBeenCalledTimes(1));
      const subHeader = 'subscription.signup.purchase-failed';
      expect(ask).toHaveBeenLastCalledWith(expect.objectContaining({ subHeader }));
      // The browser's "back" opens it anew, and would pay again.
      expect(replaceState).toHaveBeenCalledExactlyOnceWith('', '', { numberOfPagesToPop: 2 });
    });

    it('takes nobody away from another page, and goes on when they are back', async () => {
      await grant();
      const request = await mine();
      fixture.componentInstance.ionViewWillLeave();
      expect(request.cancelled).toBe(true);
      // One turn of the event loop, so a pop still on its way would show before the check that
      // there was none.
      await new Promise((resolve) => setTimeout(resolve));
      expect(outlet.pop).not.toHaveBeenCalled();
      fixture.componentInstance.ionViewWillEnter();
      fixture.componentInstance.ionViewDidEnter();
      // Coming back asks for the memberships afresh. The empty list means nothing is held yet, so
      // the purchase goes on with performance 72001.
      (await mine()).flush([]);
      await vi.waitFor(() => expect(actions.at(-1)).toMatchObject({ performanceId: '72001' }));
    });

    it('leaves at once when nothing is sold', async () => {
      // Without addSubscriptionAction the event sells no membership, so the page pops without an
      // answer to any further request.
      await grant({ ...purchaseableThroughEvent!, additionalEventInfo: {} });
      await vi.waitFor(() => expect(outlet.pop).toHaveBeenCalledTimes(1));
    });

    // The number is how many pops are expected: a refusal closes the page, while missing customer
    // values keep it open with a button to close it.
    it.each([
      ['a refusal', {}, 1],
      ['a form for what is missing', { errorStatusLabel: 'MISSING_REQUIRED_CUSTOMER_VALUES' }, 0],
    ])('ends the wait for the payment with %s', async (_, error, pops) => {
      await grant();
      (await mine()).flush([]);
      // The failure may only be dispatched once the purchase is under way, or nothing would be
      // waiting for it.
      await vi.waitFor(() => expect(actions.at(-1)).toMatchObject({ performanceId: '72001' }));
      const failure = { error } as ReturnType<typeof PaymentActions.isBookableError>['error'];
      TestBed.inject(Store).dispatch(
        PaymentActions.isBookableError({ partnerId: '', error: failure }),
      );
      await vi.waitFor(() =>
        pops
          ? expect(outlet.pop).toHaveBeenCalled()
          : expect(page().querySelector('.result')?.textContent).toContain('button.close'),
      );
      expect(outlet.pop).toHaveBeenCalledTimes(pops);
    });
  });
});
