import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  inject,
  QueryList,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonTabs } from '@ionic/angular/common';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import type { IonTab } from '@ionic/angular/ion-tab';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';

/**
 * The tabs of the control kit, for screens that the router shows. The kit's own component can do
 * without the router too, and for that it brings every control that any screen uses into the first
 * load.
 */
@Component({
  // Controls inside look for their tabs by this name.
  selector: 'ion-tabs',
  imports: [IonRouterOutlet],
  template: `
    <div class="tabs-inner" #tabsInner>
      <ion-router-outlet
        tabs="true"
        (stackWillChange)="onStackWillChange($event)"
        (stackDidChange)="onStackDidChange($event)"
      />
    </div>
    <ng-content />
  `,
  styleUrl: './tabs.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoutedTabsComponent extends IonTabs {
  readonly tabs = new QueryList<IonTab>();
  /** Bars that may move to the top: ours stays where it is. */
  readonly tabBars = new QueryList<IonTabBar>();
  private readonly router = inject(Router);
  private readonly shownOutlet = viewChild.required(IonRouterOutlet);
  private readonly shownBar = contentChild(IonTabBar);

  /** The kit does nothing for the tab that is open: another one may still be on its way. */
  override select(tab: string | CustomEvent): Promise<boolean> | undefined {
    const opening = super.select(tab);
    if (!opening) this.router.currentNavigation()?.abort();
    return opening;
  }

  get outlet() {
    return this.shownOutlet();
  }

  get tabBar() {
    return this.shownBar();
  }
}
