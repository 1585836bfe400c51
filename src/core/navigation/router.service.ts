import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { AnimationBuilder, IonRouterOutlet } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject } from 'rxjs';

/** Knows where the visitor is and came from, and keeps screens inside their tab. */
@Injectable({ providedIn: 'root' })
export class RouterService {
  readonly currentTab$ = new BehaviorSubject('');
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);
  private lastUrl = '';
  private previous = '';

  constructor() {
    this.router.events.subscribe((event) => {
      if (!(event instanceof NavigationEnd)) return;
      if (!this.router.currentNavigation()?.extras.replaceUrl) this.previous = this.lastUrl;
      this.lastUrl = event.urlAfterRedirects;
    });
  }

  /** The address before this one, empty on the first. Who replaces an address leaves it alone. */
  get previousUrl(): string {
    return this.previous;
  }

  get currentTab(): string {
    return this.currentTab$.value || 'home';
  }

  setCurrentTab({ tab }: { tab: string }): void {
    this.currentTab$.next(tab);
  }

  get currentUrl(): string {
    return this.router.url;
  }

  get currentUrlLength(): number {
    return Math.max(this.currentUrl.split('/').length - 1, 1);
  }

  /** Leads from the current screen to the root of its tab: /app/<tab>. */
  getPrefix(): string {
    return '../'.repeat(Math.max(this.currentUrlLength - 2, 0)) || './';
  }

  async goBack(
    routerOutlet?: IonRouterOutlet | null,
    defaultHref?: string | null,
    animation?: AnimationBuilder,
  ): Promise<void> {
    if (routerOutlet?.canGoBack()) {
      this.navController.setDirection('back', undefined, undefined, animation);
      await routerOutlet.pop();
    } else if (defaultHref) {
      await this.navController.navigateBack(defaultHref, { animation });
    }
  }

  /** Guards addresses without a screen: the one shown stays. */
  canActivate(): boolean {
    return false;
  }
}
