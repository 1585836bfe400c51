import { Injectable, signal } from '@angular/core';
import { filter, ReplaySubject } from 'rxjs';
import { TabsButtonConfig } from '../../store/model/config';

const DEFAULTS: TabsButtonConfig = {
  width: 'full',
  tabBarLocation: 'bottom',
  alwaysShowTabBar: true,
};

/** Ties the tabs of one screen together, wherever on it they stand. The screen provides it. */
@Injectable()
export class TabsService {
  private readonly selections = new ReplaySubject<string | undefined>(1);
  private readonly look = signal(DEFAULTS);
  /** Also tells when the tab that is open already is tapped again. */
  readonly selectedTab$ = this.selections.pipe(filter((value) => !!value));

  get config(): TabsButtonConfig {
    return this.look();
  }

  /** Replaces the usual look as a whole. */
  set config(config: TabsButtonConfig | undefined) {
    this.look.set(config ?? DEFAULTS);
  }

  selectTab(value?: string): void {
    this.selections.next(value);
  }
}
