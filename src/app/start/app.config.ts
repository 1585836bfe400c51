import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  ApplicationConfig,
  DEFAULT_CURRENCY_CODE,
  ErrorHandler,
  inject,
  LOCALE_ID,
  provideAppInitializer,
  provideEnvironmentInitializer,
  signal,
} from '@angular/core';
import { provideRouter, RouteReuseStrategy, withComponentInputBinding } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import {
  MissingTranslationHandler,
  provideTranslateService,
  TranslateLoader,
} from '@ngx-translate/core';
import { AppErrorHandler } from '../../core/errors/app-error-handler';
import { late } from '../../core/pages/late';
import { ADDITIONAL_TABS } from '../../core/ports/additional-tabs';
import { EVENT_SHARE } from '../../core/ports/event-share';
import { FAQ } from '../../core/ports/faq';
import { HOST_INFO } from '../../core/ports/host-info';
import { INFO_PAGE } from '../../core/ports/info-page';
import { LEGAL_TEXT } from '../../core/ports/legal-text';
import { ORDER_STORAGE } from '../../core/ports/order-storage';
import { REGION_SELECTION } from '../../core/ports/region-selection';
import { SUPPORT_FORM } from '../../core/ports/support-form';
import { VIDEO_PAGE } from '../../core/ports/video-page';
import { apiHeadersInterceptor } from '../../core/server/api-headers.interceptor';
import { MissingText } from '../../core/texts/missing-text';
import { TranslationLoader } from '../../core/texts/translation-loader';
import { StoredOrders } from '../../orders/data/stored-orders';
import { SALESCHANNEL_CONFIG, SalesChannelConfig } from '../../store/model/config';
import { currentLocale } from '../../store/model/locale';
import { provideAppStore } from '../../store/root/provide-app-store';
import { getRoutes } from '../routes/routes';
import { AppInitializerService } from './app-initializer.service';
import { provideControls } from './controls';
import { watchLostPages } from './lost-page';

export const createAppConfig = (config: SalesChannelConfig): ApplicationConfig => ({
  providers: [
    { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
    provideHttpClient(withInterceptors([apiHeadersInterceptor])),
    provideControls({
      useSetInputAPI: true,
      scrollPadding: false,
      scrollAssist: true,
      backButtonText: '',
      // The controls sanitise it: emphasis and lists stay, scripts go.
      innerHTMLTemplatesEnabled: true,
    }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideRouter(getRoutes(), withComponentInputBinding()),
    provideEnvironmentInitializer(watchLostPages),
    // A browser translates what is there: the first screen comes first.
    provideEnvironmentInitializer(
      () => void import('./translated-texts').then((file) => file.watchTranslatedTexts()),
    ),
    provideAppInitializer(() => inject(AppInitializerService).init()),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    { provide: LOCALE_ID, useFactory: currentLocale },
    // A price without a currency would be one in dollars.
    { provide: DEFAULT_CURRENCY_CODE, useValue: '' },
    provideAppStore(),
    // Actions carry passwords: no tools that show them in a build that people use.
    typeof ngDevMode === 'undefined' || ngDevMode ? provideStoreDevtools({ maxAge: 50 }) : [],
    provideTranslateService({
      loader: {
        provide: TranslateLoader,
        useFactory: () => new TranslationLoader(inject(HttpClient), config.APP_CONFIG.dictionaries),
      },
      missingTranslationHandler: { provide: MissingTranslationHandler, useClass: MissingText },
    }),
    { provide: ORDER_STORAGE, useExisting: StoredOrders },
    {
      provide: ADDITIONAL_TABS,
      useValue: {
        CalendarListPage: {
          component: late(
            async () => (await import('../../discovery/calendar/list/calendar-list.page')).default,
          ),
          inputs: { showHeader: false },
        },
      },
    },
    {
      provide: EVENT_SHARE,
      useValue: async () => (await import('../../people/share/event-share.component')).default,
    },
    {
      provide: FAQ,
      useValue: async () => (await import('../../user/faq/faq.component')).default,
    },
    {
      provide: HOST_INFO,
      useValue: async () => (await import('../../discovery/hosts/venue/host-detail.page')).default,
    },
    {
      provide: SUPPORT_FORM,
      useValue: async () =>
        (await import('../../user/support/zendesk-support-form.component'))
          .ZendeskSupportFormComponent,
    },
    {
      provide: LEGAL_TEXT,
      useValue: async () => (await import('../../content/legal/legal-text.component')).default,
    },
    {
      provide: INFO_PAGE,
      useValue: async () => (await import('../../content/info/generic-info.page')).default,
    },
    {
      provide: VIDEO_PAGE,
      useValue: async () => (await import('../../content/video/video-page.component')).default,
    },
    {
      provide: REGION_SELECTION,
      useValue: async () => (await import('../../user/region/region-selection.component')).default,
    },
  ],
});
