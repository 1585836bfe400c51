/*
 * The outermost component: it only places the app factory and leaves the rest to it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AppFactoryComponent } from './shell/app-factory.component';

@Component({
  selector: 'nv-root',
  imports: [AppFactoryComponent],
  template: `<nv-app-factory />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RootComponent {}
