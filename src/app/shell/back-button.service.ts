import { DestroyRef, inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { INITIAL_HREF } from '../../core/navigation/initial-href';
import { Overlays } from '../../core/overlay/overlays';
import { APP_PLUGIN } from '../../device/plugins/app.plugin';

const EXIT_WINDOW = 2000;

const pathOf = (url: string): string => url.split(/[?#]/)[0];

/**
 * The device's own back button: closes what lies on top, then goes back, then leaves the app. The
 * browser's goes back at once.
 */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavController);
  private readonly app = inject(APP_PLUGIN);
  private readonly destroyRef = inject(DestroyRef);
  private readonly overlays = inject(Overlays);
  private backButtonPressedOnceToExit = false;

  subscribeBackButton(): void {
    const subscription = this.platform.backButton.subscribeWithPriority(1, () => this.goBack());
    this.destroyRef.onDestroy(() => subscription.unsubscribe());
    this.router.events.subscribe((event) => {
      const isBrowser = event instanceof NavigationStart && event.navigationTrigger === 'popstate';
      // What lies on top belongs to the page that goes, and could do nothing on the next one.
      if (isBrowser && pathOf(event.url) !== pathOf(this.router.url)) this.overlays.clear();
    });
  }

  private async goBack(): Promise<void> {
    const { overlays } = this;
    // In the order in which they lie on each other.
    const kinds = [
      () => overlays.alert(),
      () => overlays.actionSheet(),
      () => overlays.popover(),
      () => overlays.modal(),
    ];
    for (const kind of kinds) {
      try {
        const top = await (await kind()).getTop();
        if (top) return void (await top.dismiss());
      } catch {
        // The next kind may still close.
      }
    }
    if (pathOf(this.router.url) !== `/${INITIAL_HREF}`) {
      // The first screen of a tab has none below it.
      if (!(await this.navigation.pop())) await this.navigation.navigateBack(`/${INITIAL_HREF}`);
      return;
    }
    if (this.backButtonPressedOnceToExit) return this.app.exit();
    return this.showExitToast();
  }

  private async showExitToast(): Promise<void> {
    this.backButtonPressedOnceToExit = true;
    setTimeout(() => (this.backButtonPressedOnceToExit = false), EXIT_WINDOW);
    await this.overlays.tell({ message: 'toast.exit', duration: EXIT_WINDOW });
  }
}
