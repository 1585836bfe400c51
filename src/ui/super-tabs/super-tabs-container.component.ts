import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  contentChildren,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { animateScrollLeft } from './scroll-left';
import { StripDrag } from './strip-drag';
import { SuperTabComponent } from './super-tab.component';
import { SuperTabsService } from './super-tabs.service';

/** The strip of tabs. It follows a finger that moves sideways and comes to rest on one of them. */
@Component({
  selector: 'nv-super-tabs-container',
  template: '<ng-content />',
  styleUrl: './super-tabs-container.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperTabsContainerComponent {
  readonly swipeEnabled = input(true, { transform: booleanAttribute });
  /** Choosing the tab that is open already leads back to its top. */
  readonly autoScrollTop = input(false, { transform: booleanAttribute });
  /** The tab on which a drag ended, also when it is the same as before. */
  readonly activeTabIndexChange = output<number>();
  /** Where a drag is, in tabs: 1.37 is a third of the way from the second to the third. */
  readonly selectedTabIndexChange = output<number>();
  readonly tabs = contentChildren(SuperTabComponent);
  private readonly superTabs = inject(SuperTabsService);
  private readonly strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private activeIndex?: number;
  private stopMoving = (): void => undefined;

  constructor() {
    const destroyRef = inject(DestroyRef);
    const drag = new StripDrag(this.strip, {
      config: () => (this.swipeEnabled() ? (this.superTabs.config ?? {}) : undefined),
      activeIndex: () => this.activeIndex ?? 0,
      onStart: () => this.stopMoving(),
      onMove: (position) => this.selectedTabIndexChange.emit(position),
      onEnd: (index) => {
        this.superTabs.log('container', 'drag ends on', index);
        this.activate(index);
        this.activeTabIndexChange.emit(index);
        this.moveContainerByIndex(index, true);
      },
    });
    // Also when it gets a width for the first time: a hidden page has none.
    const size = new ResizeObserver(() => this.reindexTabs());
    size.observe(this.strip);
    destroyRef.onDestroy(() => {
      drag.end();
      size.disconnect();
      this.stopMoving();
    });
    effect(() => {
      this.tabs();
      untracked(() => this.reindexTabs());
    });
  }

  /** Opens a tab without telling anybody. */
  setActiveTabIndex(index: number, move = true, animate = true): void {
    this.superTabs.log('container', 'setActiveTabIndex', { index, move, animate });
    if (index === this.activeIndex) {
      if (!this.autoScrollTop()) return;
      void this.scrollToTop(index);
    }
    if (move) this.moveContainerByIndex(index, animate);
    this.activate(index);
  }

  moveContainerByIndex(index: number, animate: boolean): void {
    const offset = index * this.strip.clientWidth;
    this.stopMoving();
    if (animate) {
      const { nativeSmoothScroll, transitionDuration } = this.superTabs.config ?? {};
      const { strip } = this;
      this.stopMoving = animateScrollLeft(strip, offset, nativeSmoothScroll, transitionDuration);
    } else this.strip.scrollLeft = offset;
  }

  /** Puts the strip back on its tab, after a change of its size or of the tabs. */
  reindexTabs(): void {
    const { length } = this.tabs();
    if (this.activeIndex === undefined || !length) return;
    // A logout can take the open tab away.
    const index = Math.min(this.activeIndex, length - 1);
    this.superTabs.log('container', 'reindexTabs', { length, width: this.strip.clientWidth });
    this.moveContainerByIndex(index, false);
    this.activate(index);
  }

  private activate(index: number): void {
    this.activeIndex = index;
    this.tabs().forEach((tab, position) => tab.setInView(position === index));
  }

  private async scrollToTop(index: number): Promise<void> {
    const element = await this.tabs()[index]?.getRootScrollableEl();
    element?.scrollTo({ top: 0 });
  }
}
