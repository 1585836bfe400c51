import { bootstrapApplication } from '@angular/platform-browser';
import { RootComponent } from './app/root.component';
import { createAppConfig } from './app/start/app.config';
import { environment } from './app/start/environment';
import { loadConfig } from './app/start/load-config';
import { restrictPage } from './app/start/restrict-page';

loadConfig(environment)
  .then((config) => {
    restrictPage(config);
    return bootstrapApplication(RootComponent, createAppConfig(config));
  })
  .catch((error: unknown) => console.error(error));
