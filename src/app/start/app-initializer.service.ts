import { registerLocaleData } from '@angular/common';
import localeDe from '@angular/common/locales/de';
import localeEn from '@angular/common/locales/en';
import localeEnGb from '@angular/common/locales/en-GB';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { FirstRest } from '../../core/pages/first-rest';
import { pause } from '../../core/pages/pause';
import { StorageService } from '../../core/storage/storage.service';
import { initAction } from '../../store/actions/init.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { setCurrentLocale } from '../../store/model/locale';
import { StorageKeys } from '../../store/model/storage-keys';
import { ReturningPage } from './returning-page';

const languageOf = (locale: string) => locale.slice(0, 2);

/** Runs before the first screen: what the device remembers, and the language. */
@Injectable({ providedIn: 'root' })
export class AppInitializerService {
  private readonly storage = inject(StorageService);
  private readonly translate = inject(TranslateService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly store = inject(Store);
  private readonly firstRest = inject(FirstRest);
  private readonly returningPage = inject(ReturningPage);

  async init(): Promise<void> {
    this.store.dispatch(initAction(await this.storage.init()));
    this.returningPage.watch();
    const { DEFAULT_LANGUAGE } = this.saleschannelConfig().LANGUAGE;
    const locale = await this.findSupportedLocale();
    this.translate
      .use(languageOf(locale))
      // Earlier, it would show until the chosen language is there.
      .pipe(switchMap(() => this.firstRest.comes))
      .subscribe(() => this.translate.setFallbackLang(languageOf(DEFAULT_LANGUAGE)));
    void setCurrentLocale(locale);
    registerLocaleData(this.formatsOf(locale), locale);
    document.documentElement.lang = locale;
    await pause();
  }

  /** What the user chose, else what the device speaks, as far as the edition has it. */
  async findSupportedLocale(): Promise<string> {
    const { SUPPORTED_LANGUAGES, DEFAULT_LANGUAGE } = this.saleschannelConfig().LANGUAGE;
    const chosen: unknown = await this.storage.get(StorageKeys.KEY_LANGUAGE);
    const wanted =
      typeof chosen === 'string' && chosen
        ? chosen
        : new Intl.DateTimeFormat().resolvedOptions().locale;
    return (
      SUPPORTED_LANGUAGES.find((locale) => locale === wanted) ??
      SUPPORTED_LANGUAGES.find((locale) => languageOf(locale) === languageOf(wanted)) ??
      DEFAULT_LANGUAGE
    );
  }

  private formatsOf(locale: string): unknown {
    if (locale === 'en-US') return localeEn;
    return languageOf(locale) === 'de' ? localeDe : localeEnGb;
  }
}
