import './core/server/load-part';

import { bootstrapApplication } from '@angular/platform-browser';
import { RootComponent } from './app/root.component';
import { createAppConfig } from './app/start/app.config';
import { environment } from './app/start/environment';
import { loadAhead } from './app/start/load-ahead';
import { loadConfig } from './app/start/load-config';
import { loadTheme } from './app/start/load-theme';
import { restrictPage } from './app/start/restrict-page';

loadAhead(location.pathname);
Promise.all([loadConfig(environment), loadTheme(environment.SALESCHANNEL)])
  .then(([config]) => {
    restrictPage(config);
    document.title = config.AppName;
    return bootstrapApplication(RootComponent, createAppConfig(config));
  })
  .catch((error: unknown) => console.error(error));
