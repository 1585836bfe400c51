import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Settings } from 'luxon';
import { StorageService } from '../../core/storage/storage.service';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { currentLocale } from '../../store/model/locale';
import { StorageKeys } from '../../store/model/storage-keys';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { AppInitializerService } from './app-initializer.service';

describe('start of the app', () => {
  const LANGUAGE = { SUPPORTED_LANGUAGES: ['de-DE', 'en-GB'], DEFAULT_LANGUAGE: 'de-DE' };
  const deviceSpeaks = (locale: string) =>
    vi
      .spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions')
      .mockReturnValue({ locale } as Intl.ResolvedDateTimeFormatOptions);

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ LANGUAGE, payment: {} }) },
      ],
    }),
  );
  afterEach(async () => {
    vi.restoreAllMocks();
    await TestBed.inject(StorageService).clear();
  });

  it.each([
    ['de-AT', undefined, 'de-DE'],
    ['en-US', undefined, 'en-GB'],
    ['fr-FR', undefined, 'de-DE'],
    ['de-DE', 'en-GB', 'en-GB'],
    ['de-DE', 'en-AU', 'en-GB'],
    ['en-US', 'it-IT', 'de-DE'],
  ])('speaks with a device in %s and the choice %s in %s', async (device, choice, locale) => {
    deviceSpeaks(device);
    const storage = TestBed.inject(StorageService);
    await storage.init();
    if (choice) await storage.set(StorageKeys.KEY_LANGUAGE, choice);

    await TestBed.inject(AppInitializerService).init();

    expect(currentLocale()).toBe(locale);
    await vi.waitFor(() => expect(Settings.defaultLocale).toBe(locale));
    expect(document.documentElement.lang).toBe(locale);
    expect(TestBed.inject(TranslateService).getCurrentLang()).toBe(locale.slice(0, 2));
  });

  it('knows the user of the last visit before the first screen', async () => {
    const storage = TestBed.inject(StorageService);
    await storage.init();
    await storage.set(StorageKeys.KEY_USER, JSON.stringify({ id: 7, firstname: 'Anna' }));

    await TestBed.inject(AppInitializerService).init();

    const store = TestBed.inject<Store<RootState>>(Store);
    expect(store.selectSignal(AuthSelectors.selectUser)()?.firstname).toBe('Anna');
  });
});
