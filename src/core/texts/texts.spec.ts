import { HttpClient, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  MissingTranslationHandler,
  provideTranslateService,
  TranslateLoader,
  TranslateService,
} from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { InfoTextProvider } from './info-text.provider';
import { MissingText } from './missing-text';
import { TranslationLoader } from './translation-loader';

describe('texts', () => {
  let server: HttpTestingController;
  let translate: TranslateService;

  beforeEach(() => {
    const dictionaries = { de: ['de.json', 'de-informal.json'], en: ['en.json'] };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService({
          loader: {
            provide: TranslateLoader,
            useFactory: () => new TranslationLoader(inject(HttpClient), dictionaries),
          },
          missingTranslationHandler: { provide: MissingTranslationHandler, useClass: MissingText },
        }),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_WWW_URL: '/www', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    translate = TestBed.inject(TranslateService);
  });

  const base = { toast: { exit: 'Beenden' }, auth: { email: 'E-Mail', name: 'Name' } };

  it.each([
    ['lay a variant over the base', 200, ['Beenden', 'Deine E-Mail', 'Name', 'Hallo Du']],
    ['are those of the base when the variant is lost', 404, ['Beenden', 'E-Mail', 'Name', 'hello']],
  ])('%s', (_, status, expected) => {
    translate.use('de');
    const variant = { auth: { email: 'Deine E-Mail' }, hello: 'Hallo Du' };
    // The order of the answers doesn't matter.
    server.expectOne('./assets/i18n/de-informal.json').flush(variant, { status, statusText: '-' });
    server.expectOne('./assets/i18n/de.json').flush(base);
    const keys = ['toast.exit', 'auth.email', 'auth.name', 'hello'];
    expect(keys.map((key) => translate.instant(key))).toEqual(expected);
  });

  it('keep their place while they load, and show their key when there is none', () => {
    translate.use('en');
    expect(translate.instant('toast.exit')).toBe('\u00a0');
    server.expectOne('./assets/i18n/en.json').flush({});
    expect(translate.instant('toast.exit')).toBe('toast.exit');
  });

  it('are asked for again when the network has lost them, but not for ever where some are there', () => {
    vi.useFakeTimers();
    translate.use('de');
    const lose = (file: string) =>
      server.expectOne(`./assets/i18n/${file}.json`).error(new ProgressEvent('error'));
    lose('de');
    for (let tries = 0; tries < 6; tries++) {
      expect(translate.instant('toast.exit')).toBe('\u00a0');
      lose('de-informal');
      vi.runOnlyPendingTimers();
    }
    server.expectOne('./assets/i18n/de.json').flush(base);
    expect(translate.instant('toast.exit')).toBe('Beenden');
    vi.useRealTimers();
  });

  it("of the server's info files are extended by the edition", () => {
    translate.use('en');
    const infoTexts = TestBed.inject(InfoTextProvider);
    let topics: unknown;
    infoTexts.getFile$('faq.json').subscribe((file) => {
      topics = infoTexts.mergeSalesChannelContentBlocks(file);
    });
    server.expectOne('/www/resources/infos/en/faq.json').flush({
      contentblocks: [{ header: 'About' }, { topic: '3', content: 'Base.' }, { topic: '4' }],
      lmapp: [
        { topic: '3', content: ' More.' },
        { topic: '4', content: 'First.' },
        { topic: '9', content: 'New.' },
        { header: 'Contact', content: 'Write to us.' },
      ],
      other: [{ topic: '3', content: ' Not ours.' }],
    });
    expect(topics).toEqual([
      { header: 'About' },
      { topic: '3', content: 'Base. More.' },
      { topic: '4', content: 'First.' },
      { topic: '9', content: 'New.' },
      { header: 'Contact', content: 'Write to us.' },
    ]);
  });
});
