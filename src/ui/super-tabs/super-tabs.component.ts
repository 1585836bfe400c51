/*
 * Keeps the strip of tabs and the toolbar on the same tab and announces what was chosen. It calls
 * the container directly but reaches the toolbar through the service. During a drag, fractions go
 * to the toolbar's line; at its end a whole index follows. Drags, toolbar clicks and selectTab
 * meet in change, the one place that emits tabChange.
 */
import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  effect,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SuperTabsContainerComponent } from './super-tabs-container.component';
import { SuperTabsConfig } from './super-tabs.config';
import { SuperTabsService } from './super-tabs.service';

export interface TabChange {
  /** False when the visitor came back to the same tab. */
  changed: boolean;
  index: number;
}

/** Tabs to tap and to swipe. Their buttons may stand in here or elsewhere on the screen. */
@Component({
  selector: 'nv-super-tabs',
  template: `
    <ng-content select="[position=top]" />
    <ng-content />
    <ng-content select="[position=bottom]" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      overflow: hidden;
      touch-action: pan-y;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperTabsComponent {
  readonly config = input<SuperTabsConfig>();
  readonly initialTabIndex = input(0);
  readonly tabChange = output<TabChange>();
  private readonly container = contentChild(SuperTabsContainerComponent);
  private readonly superTabs = inject(SuperTabsService);
  private activeIndex?: number;

  constructor() {
    effect(() => {
      // Without a config the service keeps the one it has.
      const config = this.config();
      if (config) this.superTabs.config = config;
    });
    // Runs again when the container is replaced; the cleanup then drops the subscriptions to the
    // old one.
    effect((onCleanup) => {
      const container = this.container();
      if (!container) return;
      // Untracked, so that a later change of initialTabIndex doesn't set the strip anew.
      untracked(() => {
        this.superTabs.log('tabs', 'starts with', this.activeTabIndex);
        container.setActiveTabIndex(this.activeTabIndex, true, false);
        this.superTabs.setActiveTab({ index: this.activeTabIndex, align: true });
      });
      const drags = container.selectedTabIndexChange.subscribe((index) =>
        this.superTabs.setActiveTab({ index, alignOnly: true }),
      );
      const ends = container.activeTabIndexChange.subscribe((index) => {
        // The container has moved its strip by now; the announcement and the toolbar are left to
        // do.
        this.change(index);
        this.superTabs.setActiveTab({ index, align: true, animate: true });
      });
      onCleanup(() => [drags, ends].forEach((subscription) => subscription.unsubscribe()));
    });
    this.superTabs.toolbarClick$.pipe(takeUntilDestroyed()).subscribe((index) => {
      // Nothing goes back to the toolbar here, as it moves its own line when a button is chosen.
      this.container()?.setActiveTabIndex(index);
      this.change(index);
    });
  }

  get activeTabIndex(): number {
    return this.activeIndex ?? this.initialTabIndex();
  }

  selectTab(index: number, animate = true, emit = true): void {
    this.container()?.setActiveTabIndex(index, true, animate);
    this.superTabs.setActiveTab({ index, align: true, animate });
    // A silent selection is remembered too, or the next comparison in change would be with an
    // older tab.
    if (emit) this.change(index);
    else this.activeIndex = index;
  }

  private change(index: number): void {
    // Compared before the new index is stored, and stored before the event, so that a listener
    // reads the new activeTabIndex. Until something is chosen, the initial tab counts as the old
    // one: a drag that ends there gives false.
    const changed = index !== this.activeTabIndex;
    this.activeIndex = index;
    this.superTabs.log('tabs', 'tabChange', { changed, index });
    this.tabChange.emit({ changed, index });
  }
}
