import { bootstrapApplication } from '@angular/platform-browser';
import { createAppConfig } from './app/start/app.config';
import { loadConfig } from './app/start/load-config';
import { RootComponent } from './app/root.component';
import { environment } from './app/start/environment';

loadConfig(environment)
  .then((config) => bootstrapApplication(RootComponent, createAppConfig(config)))
  .catch((error: unknown) => console.error(error));
