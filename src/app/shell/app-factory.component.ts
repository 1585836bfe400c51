import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  EnvironmentInjector,
  ErrorHandler,
  inject,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Platform } from '@ionic/angular/platform';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom, startWith } from 'rxjs';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { navigationEnd } from '../../core/navigation/navigation-end';
import { FirstRest } from '../../core/pages/first-rest';
import { StorageService } from '../../core/storage/storage.service';
import { BranchProvider } from '../../device/links/branch.provider';
import { APP_PLUGIN } from '../../device/plugins/app.plugin';
import { KEYBOARD_PLUGIN } from '../../device/plugins/keyboard.plugin';
import { isNativePlatform, platformName } from '../../device/plugins/runtime';
import { SAFE_AREA_PLUGIN } from '../../device/plugins/safe-area.plugin';
import { SCREEN_ORIENTATION_PLUGIN } from '../../device/plugins/screen-orientation.plugin';
import { CleverTapProvider } from '../../device/tracking/clever-tap.provider';
import { AppStateActions } from '../../store/actions/app-state.actions';
import { AuthActions } from '../../store/actions/auth.actions';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { INTRO_SHOWN } from '../../store/model/storage-keys';
import { EarlyActions } from '../start/early-actions';
import type { EffectsStart } from '../start/effects';
import { BackButtonService } from './back-button.service';
import { ConnectionService } from './connection.service';
import { LinkTapService } from './link-tap.service';

/** The frame around every screen. It ties the device to the app and opens the session. */
@Component({
  selector: 'nv-app-factory',
  imports: [IonApp, IonRouterOutlet],
  template: `<ion-app><ion-router-outlet /></ion-app>`,
  host: { '(document:click)': 'links.follow($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppFactoryComponent {
  protected readonly links = inject(LinkTapService);
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly storage = inject(StorageService);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly branchProvider = inject(BranchProvider);
  private readonly cleverTapProvider = inject(CleverTapProvider);
  private readonly connection = inject(ConnectionService);
  private readonly safeArea = inject(SAFE_AREA_PLUGIN);
  private readonly orientation = inject(SCREEN_ORIENTATION_PLUGIN);
  private readonly keyboard = inject(KEYBOARD_PLUGIN);
  private readonly firstRest = inject(FirstRest);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(EnvironmentInjector);
  private readonly errorHandler = inject(ErrorHandler);
  /** They load beside the first screen, which needs none of them to be drawn. */
  private readonly effects = import('../start/effects');

  constructor() {
    // It collects from now on.
    inject(EarlyActions);
    void this.initializeApp();
    this.connection.watch();
    inject(APP_PLUGIN).onStateChange((appState) =>
      this.store.dispatch(AppStateActions.appStateChange({ appState })),
    );
    inject(BackButtonService).subscribeBackButton();
    this.document.body.dataset['saleschannel'] = this.saleschannelConfig().SALESCHANNEL;
  }

  /** No step may keep the next one from running: without a session the app stays empty. */
  private async initializeApp(): Promise<void> {
    let effects: EffectsStart | undefined;
    const steps = [
      async () => {
        effects = this.injector.get((await this.effects).EffectsStart);
        await effects.startFirst();
      },
      () => this.platform.ready(),
      () => this.connectPreview(),
      () => this.startServices(),
      () => this.fitDevice(),
      () => this.connection.check(),
      () => this.decideOnboarding(),
    ];
    for (const step of steps) await this.attempt(step);
    this.store.dispatch(AuthActions.requestCookies());
    void this.firstRest.comes.then(() =>
      this.document.documentElement.classList.remove('starting'),
    );
    // The home tab is drawn without the other effects. A link may lead on before any touch.
    await Promise.race([this.firstRest.comes, this.isElsewhere()]);
    this.connection.prepareNotice();
    await this.attempt(() => effects?.startOthers());
  }

  private async attempt(step: () => unknown): Promise<void> {
    try {
      await step();
    } catch (error) {
      this.errorHandler.handleError(error);
    }
  }

  private async connectPreview(): Promise<void> {
    if (!this.saleschannelConfig().simulator) return;
    const { initSimulatorBridge } = await import('../start/preview-bridge');
    initSimulatorBridge(this.saleschannelConfig);
  }

  /** Not awaited: a service that hangs is its own matter. */
  private startServices(): void {
    this.branchProvider.init();
    void this.cleverTapProvider.init();
    this.cleverTapProvider.notifyDeviceReady();
  }

  private fitDevice(): void {
    if (this.platform.is('ios')) this.document.body.classList.add('is-ios');
    if (!isNativePlatform()) return;
    void this.safeArea.hideNavigationBar();
    this.orientation.onChange(() => void this.safeArea.hideNavigationBar());
    if (!this.platform.is('tablet')) void this.orientation.lockPortrait();
    if (platformName() === 'ios') void this.keyboard.showAccessoryBar();
  }

  private async decideOnboarding(): Promise<void> {
    const isDue =
      this.saleschannelConfig().APP_CONFIG.onboarding &&
      !(await this.storage.get(INTRO_SHOWN).catch(() => false));
    if (!isDue) return this.store.dispatch(NavigationActions.introFinished());
    // It lies on top of the first screen and must not take its place. The session comes before both:
    // a screen that needs a user waits for it.
    void navigationEnd(this.router).then(() => this.router.navigateByUrl('/intro'));
  }

  private isElsewhere(): Promise<unknown> {
    return firstValueFrom(
      this.router.events.pipe(
        startWith(undefined),
        filter(() => this.router.url.split('?')[0] !== `/${INITIAL_HREF}`),
      ),
    );
  }
}
