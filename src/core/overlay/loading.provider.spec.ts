import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { LoadingProvider } from './loading.provider';
import { untilThere } from './while-loading';

describe('the loading overlay', () => {
  let loadingProvider: LoadingProvider;
  const shown = () => [...document.querySelectorAll('ion-loading')].map(({ message }) => message);

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideIonicAngular({ animated: false }), provideTranslateService()],
    });
    const translate = TestBed.inject(TranslateService);
    translate.use('de');
    translate.setTranslation('de', {
      'loading.labels.wait': 'Bitte warten...',
      'update.progress': '{{percent}} %',
    });
    loadingProvider = TestBed.inject(LoadingProvider);
  });

  afterEach(() => loadingProvider.dismiss());

  it('is there once, however many ask for it', async () => {
    await Promise.all([loadingProvider.present(), loadingProvider.present()]);
    expect(shown()).toEqual(['Bitte warten...']);
    loadingProvider.updateMesssage('update.progress', { percent: 40 });
    expect(shown()).toEqual(['40 %']);
    await loadingProvider.dismiss();
    expect(shown()).toEqual([]);
  });

  it('does not stay when it is taken down on its way up', async () => {
    void loadingProvider.present();
    await loadingProvider.dismiss();
    expect(shown()).toEqual([]);

    void loadingProvider.present();
    const dismissed = loadingProvider.dismiss();
    await loadingProvider.present({ message: 'update.progress' });
    await dismissed;
    expect(shown()).toEqual(['{{percent}} %']);
  });

  it('comes again after the visitor closed it', async () => {
    await loadingProvider.present({ backdropDismiss: true });
    await loadingProvider.loading?.dismiss(undefined, 'backdrop');
    await loadingProvider.present();
    expect(shown()).toEqual(['Bitte warten...']);
  });

  it('stays for whoever began to work while a sheet was on its way', async () => {
    let deliver = () => undefined as void;
    const sheet = untilThere(loadingProvider, new Promise<void>((resolve) => (deliver = resolve)));
    await vi.waitFor(() => expect(shown()).toEqual(['Bitte warten...']));
    await loadingProvider.present({ message: 'update.progress' });
    deliver();
    await sheet;
    expect(shown()).toEqual(['{{percent}} %']);
  });
});
