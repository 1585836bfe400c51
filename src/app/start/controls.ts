import {
  DOCUMENT,
  EnvironmentProviders,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
} from '@angular/core';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import type { IonicConfig } from '@ionic/core/components';
import { initialize } from '@ionic/core/components';
import { setAssetPath } from 'ionicons/components';

/**
 * What `provideIonicAngular` does, without the sheets and popovers that it would pull into the
 * first load: they come with core/overlay when one is opened.
 */
export const provideControls = (
  config: IonicConfig & { useSetInputAPI: boolean },
): EnvironmentProviders =>
  makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    provideAppInitializer(() => {
      const document = inject(DOCUMENT);
      document.documentElement.classList.add('ion-ce');
      initialize(config);
      // An icon that no screen has registered, as an edition may name it, is a file of its own.
      setAssetPath(new URL('assets/', document.baseURI).href);
    }),
    provideComponentInputBinding(),
    AngularDelegate,
  ]);
