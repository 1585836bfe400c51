/*
 * Tests a change of language through the rendered settings screen, with the store, ProfileEffects
 * and LanguageChange at work and with storage, the loading overlay and HTTP replaced by doubles. A
 * test fires ionChange on the select, answers the profile request if there is one, and then looks
 * at storage and at the spy on window.location.assign, which shows the restart. The doubles are
 * shared by all tests and cleared before each. The nested block first fills the store with a login
 * whose region and consents are out of date.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { StorageService } from '../../core/storage/storage.service';
import { CleverTapProvider } from '../../device/tracking/clever-tap.provider';
import { AuthActions } from '../../store/actions/auth.actions';
import { initAction } from '../../store/actions/init.actions';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { setCurrentLocale } from '../../store/model/locale';
import { StorageKeys } from '../../store/model/storage-keys';
import { PrivacySettings } from '../../store/model/user';
import { startStore } from '../../testing/start-store';
import { ProfileEffects } from '../data/profile.effects';
import { UserNotificationsOverviewComponent } from './user-notifications-overview.component';

const HAMBURG = { id: 2, label: 'Hamburg' };
const consents = (allowTracking: boolean) => ({ allowTracking }) as PrivacySettings;

describe('a change of language', () => {
  const storage = { set: vi.fn(), remove: vi.fn() };
  const loading = { present: vi.fn(), dismiss: vi.fn() };
  // The restart is observed instead of carried out, since a real navigation would take the test
  // page away. The spy lasts for the whole block, so it is restored only in afterAll.
  const start = vi.spyOn(window.location, 'assign');

  beforeEach(async () => {
    // Calls would otherwise add up over the tests, and toHaveBeenCalledTimes(1) would also count
    // those of earlier ones.
    vi.clearAllMocks();
    // Starting from German makes en-GB a real change. For the language already shown,
    // changeLanguage returns at once.
    await setCurrentLocale('de-DE');
    start.mockReturnValue(undefined);
    const config = {
      BASE_API_URL: '/api',
      SALESCHANNEL: 'lmapp',
      LANGUAGE: { SUPPORTED_LANGUAGES: ['de-DE', 'en-GB'] },
      APP_CONFIG: { pages: {} },
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        startStore(ProfileEffects),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
        { provide: CleverTapProvider, useValue: { updateProfile: vi.fn() } },
        { provide: StorageService, useValue: storage },
        { provide: LoadingProvider, useValue: loading },
      ],
    });
  });
  afterAll(() => start.mockRestore());

  // The value is set on the element as well as in the event. The element must really hold en-GB,
  // or the test of a refusal could not show that it goes back to de-DE.
  async function chooseEnglish() {
    const fixture = TestBed.createComponent(UserNotificationsOverviewComponent);
    await fixture.whenStable();
    const select: HTMLIonSelectElement = fixture.nativeElement.querySelector('ion-select');
    select.value = 'en-GB';
    select.dispatchEvent(new CustomEvent('ionChange', { detail: { value: 'en-GB' } }));
    await fixture.whenStable();
    return { select, draw: () => fixture.whenStable() };
  }

  it('starts the app anew for a visitor', async () => {
    await chooseEnglish();
    await vi.waitFor(() => expect(start).toHaveBeenCalledTimes(1));
    expect(storage.set).toHaveBeenCalledWith(StorageKeys.KEY_LANGUAGE, 'en-GB');
  });

  describe('of a user', () => {
    // There is no waiting here: the request must be out by the time chooseEnglish has settled.
    // expectOne also fails on a second one, so a double save would show.
    const request = () => TestBed.inject(HttpTestingController).expectOne('/api/customer/profile');

    beforeEach(() => {
      const store = TestBed.inject(Store);
      // The login says region 1 and tracking allowed, while the other two actions bring region 2
      // and tracking refused. A body built from the login alone would therefore be wrong in both
      // fields.
      const user = { id: 7, authenticated: true, regionId: 1, privacySettings: consents(true) };
      store.dispatch(initAction({ [StorageKeys.KEY_SELECTED_REGION]: JSON.stringify(HAMBURG) }));
      store.dispatch(AuthActions.persistLogin({ user }));
      store.dispatch(
        ProfileActions.updateTrackingSettingsSuccess({ privacySettings: consents(false) }),
      );
    });

    it('leaves consents and region as they are now', async () => {
      await chooseEnglish();
      const update = request();
      expect(update.request.body).toMatchObject({
        locale: 'en-GB',
        privacySettings: { allowTracking: false },
        regionId: HAMBURG.id,
      });
      // Before the server has answered, the new language must not be stored, or a refusal would
      // leave it behind.
      expect(storage.set).not.toHaveBeenCalled();
      update.flush(null);
      await vi.waitFor(() => expect(start).toHaveBeenCalledTimes(1));
    });

    it('can be tried again after a refusal', async () => {
      const { select, draw } = await chooseEnglish();
      request().flush({}, { status: 500, statusText: '-' });
      // The overlay goes away before changeLanguage puts its signal back, so one more round of
      // drawing is needed before the select is read.
      await vi.waitFor(() => expect(loading.dismiss).toHaveBeenCalledTimes(1));
      await draw();
      expect(select.value).toBe('de-DE');
      expect(storage.set).not.toHaveBeenCalled();
      expect(start).not.toHaveBeenCalled();
    });
  });
});
