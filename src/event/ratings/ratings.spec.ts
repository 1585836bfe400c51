import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { SUPPORT_FORM } from '../../core/ports/support-form';
import { apiHeadersInterceptor } from '../../core/server/api-headers.interceptor';
import { LoginService } from '../../session/login/login.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { RatingActions } from '../../store/actions/rating.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Rating } from '../../store/model/event';
import { RatingsSelectors } from '../../store/selectors/ratings.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { RatingEffects } from './data/rating.effects';
import RatingFormPage from './form/rating-form.page';
import { RatingReport } from './list/rating-report';
import RatingPage from './list/rating.page';

const rating = (id: number, more: Partial<Rating> = {}): Rating => ({
  id,
  userId: 90,
  firstName: 'ruth',
  rating: 4,
  ratingDate: `2027-01-0${id}T22:00:00Z`,
  ...more,
});

describe('ratings of an event', () => {
  let server: HttpTestingController;
  let store: Store<RootState>;
  let actions: Action[];
  const overlays = { ask: vi.fn(), openSheet: vi.fn(), tell: vi.fn() };
  const login = { loginWithModal: vi.fn() };
  const loading = { present: vi.fn(), dismiss: vi.fn() };

  beforeEach(() => {
    vi.clearAllMocks();
    const ZENDESK = { forms: ['report-rating'], SUBDOMAIN: 'house' };
    const config = { BASE_API_URL: '/api', SALESCHANNEL: 'lmapp', APP_CONFIG: {}, ZENDESK };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        provideHttpClient(withInterceptors([apiHeadersInterceptor])),
        provideHttpClientTesting(),
        startStore(RatingEffects),
        provideTranslateService(),
        { provide: LoadingProvider, useValue: loading },
        { provide: LoginService, useValue: login },
        { provide: Overlays, useValue: overlays },
        { provide: SUPPORT_FORM, useValue: () => Promise.resolve(RatingPage) },
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
      ],
    });
    TestBed.inject(TranslateService).use('de');
    server = TestBed.inject(HttpTestingController);
    store = TestBed.inject<Store<RootState>>(Store);
    actions = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  const receive = (eventId: number, ratings?: Rating[]) =>
    store.dispatch(
      RatingActions.fetchSuccess({ eventId, ratingResponse: { ratings, addingAllowed: true } }),
    );
  const shown = (eventId: number) =>
    store
      .selectSignal(RatingsSelectors.selectRatings(eventId))()
      .map(({ id }) => id);
  const logIn = (user: object = {}) =>
    store.dispatch(AuthActions.persistLogin({ user: { id: 7, authenticated: true, ...user } }));
  const open = async <Page>(page: Type<Page>, inputs: object) => {
    const fixture = TestBed.createComponent(page);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    return { fixture, element };
  };
  const toasts = () => actions.filter(({ type }) => type === '[Toast] Show').length;

  it('are its own, the newest first, and stay when an answer has none', () => {
    receive(5, [rating(1), rating(3)]);
    receive(6, [rating(2)]);
    store.dispatch(RatingActions.addRatingSuccess({ eventId: 5, rating: rating(4) }));
    receive(5);
    expect([shown(5), shown(6), shown(7)]).toEqual([[4, 3, 1], [2], []]);
    store.dispatch(RatingActions.removeRatingSuccess({ eventId: 5, ratingId: 3 }));
    expect(shown(5)).toEqual([4, 1]);
  });

  it('that can not be loaded say so, and come with another try', async () => {
    const { element, fixture } = await open(RatingPage, { eventId: 5 });
    const answer = () => server.expectOne(({ url }) => url === '/api/rating');
    answer().flush(null, { status: 500, statusText: 'No' });
    await fixture.whenStable();
    expect(element.querySelector('[role=alert]')).not.toBeNull();
    element.querySelector<HTMLElement>('.retry')?.click();
    answer().flush({ ratings: [rating(1)], addingAllowed: false });
    await fixture.whenStable();
    expect(element.querySelectorAll('nv-rating-item')).toHaveLength(1);
    expect(element.querySelector('nv-footer')).toBeNull();
  });

  it('can be changed by their author, and reported by everybody else', async () => {
    logIn();
    receive(5, [rating(1), rating(2, { userId: 7 })]);
    const { element } = await open(RatingPage, { eventId: 5 });
    const buttons = [...element.querySelectorAll('nv-rating-item')].map((item) =>
      [...item.querySelectorAll('ion-button')].map((button) => button.textContent?.trim()),
    );
    expect(buttons).toEqual([['button.edit', 'button.remove'], ['button.report']]);
  });

  it('are sent once for two taps, and the form stays until one is stored', async () => {
    const { element, fixture } = await open(RatingFormPage, { eventId: 5, isModal: true });
    const modal = document.createElement('ion-modal');
    modal.append(fixture.nativeElement);
    document.body.append(modal);
    const dismiss = (modal.dismiss = vi.fn());
    const send = () => element.querySelector('form')?.dispatchEvent(new Event('submit'));
    send();
    expect(overlays.ask).toHaveBeenCalledOnce();
    element.querySelectorAll<HTMLElement>('nv-rating input')[3].click();
    login.loginWithModal.mockResolvedValueOnce(false);
    send();
    await fixture.whenStable();
    server.expectNone('/api/rating');
    logIn();
    send();
    send();
    const first = server.expectOne('/api/rating');
    expect(first.request.body).toMatchObject({ rating: 4, eventId: 5, locale: 'de' });
    first.flush(null, { status: 500, statusText: 'No' });
    expect([toasts(), dismiss.mock.calls.length]).toEqual([1, 0]);
    send();
    server.expectOne('/api/rating').flush(rating(1));
    expect([toasts(), dismiss.mock.calls]).toEqual([2, [[{ addedRating: true }]]]);
    expect(loading.dismiss).toHaveBeenCalledTimes(2);
  });

  it('of stars alone are changed without a word', async () => {
    logIn();
    store.dispatch(RatingActions.fetch({ eventId: 5 }));
    const stars = { ...rating(1), comment: null };
    server.expectOne(({ url }) => url === '/api/rating').flush({ ratings: [stars] });
    const [stored] = store.selectSignal(RatingsSelectors.selectRatings(5))();
    const { element } = await open(RatingFormPage, { eventId: 5, rating: stored });
    element.querySelector('form')?.dispatchEvent(new Event('submit'));
    expect(server.expectOne('/api/rating/1').request.body).toMatchObject({ comment: '' });
  });

  it.each([
    ['their author', { id: 90, emailAddressConfirmed: true }, undefined, false],
    ['somebody without a confirmed address', {}, undefined, false],
    ['somebody who closes the form', { emailAddressConfirmed: true }, undefined, false],
    ['somebody who sends the form', { emailAddressConfirmed: true }, { success: true }, true],
  ])('reported by %s', async (_, user, data, isBlocked) => {
    logIn(user);
    overlays.openSheet.mockResolvedValue({ data });
    const report = TestBed.inject(RatingReport).send(rating(1), 5);
    await vi.waitFor(() => {
      const blocks = actions.filter(({ type }) => type === PermissionsActions.blockUser.type);
      expect(blocks).toHaveLength(isBlocked ? 1 : 0);
    });
    store.dispatch(PermissionsActions.blockUserSuccess());
    expect(await report).toBe(isBlocked);
  });
});
