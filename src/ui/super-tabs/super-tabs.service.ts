import { Injectable } from '@angular/core';
import { BehaviorSubject, ReplaySubject } from 'rxjs';
import { SuperTabsConfig, withDefaults } from './super-tabs.config';

export interface ActiveTabRequest {
  /** With a fraction while a finger is between two tabs. */
  index: number;
  align?: boolean;
  /** Only the line moves, the chosen button stays. */
  alignOnly?: boolean;
  animate?: boolean;
}

/** Ties the tabs of one screen together, wherever on it they stand. The screen provides it. */
@Injectable()
export class SuperTabsService {
  readonly config$ = new BehaviorSubject<SuperTabsConfig | undefined>(undefined);
  readonly activeTab$ = new ReplaySubject<ActiveTabRequest>(1);
  readonly selectedButton$ = new ReplaySubject<number>(1);
  readonly toolbarClick$ = new ReplaySubject<number>(1);

  get config(): SuperTabsConfig | undefined {
    return this.config$.value;
  }

  set config(config: SuperTabsConfig | undefined) {
    this.config$.next(withDefaults(config));
  }

  setActiveTab(request: ActiveTabRequest): void {
    this.activeTab$.next(request);
  }

  setSelectedButton(index: number): void {
    this.selectedButton$.next(index);
  }

  toolbarButtonClick(index: number): void {
    this.toolbarClick$.next(index);
  }

  /** For whoever builds a screen: what its tabs do, while their configuration says `debug`. */
  log(part: 'tabs' | 'container' | 'toolbar', ...values: unknown[]): void {
    if (!this.config?.debug) return;
    const label = `%csuper-tabs%c${part.padStart(10)}`;
    console.log(label, 'color: teal', 'background: black; color: white', ...values);
  }
}
