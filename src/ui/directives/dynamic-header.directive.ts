/*
 * Looks for the scrolling elements of a page and gives the header a shadow when the one that
 * scrolled last is past the threshold. An effect waits until the directive is active, ends itself
 * and starts the search once; scrollContainer, scope and showShadow are read then, and later
 * changes to them do nothing. The elements found are kept under their selectors, for
 * refreshState() to measure again. The other looks are host classes bound to inputs.
 */
import {
  booleanAttribute,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  effect,
  inject,
  input,
  numberAttribute,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { animationFrameScheduler, auditTime, fromEvent, map, merge } from 'rxjs';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';

const LOOK_UP_DELAY = 100;
const MAX_LOOK_UPS = 10;

/** Keeps a header quiet at the top of a page: title and line come once the content scrolls. */
@Directive({
  selector: '[nvDynamicHeader]',
  host: {
    '[class.dynamic-header]': 'isActive() && !hideCompleteHeader()',
    '[class.full-dynamic-header]': 'isActive() && hideCompleteHeader()',
    '[class.transparent]': 'isActive() && transparent()',
    '[class.show-title]': 'isActive() && showTitle()',
    '[class.show-logo]': 'isActive() && showLogo()',
  },
})
export class DynamicHeaderDirective {
  /** Selectors of what scrolls, looked up inside `scope`. */
  readonly scrollContainer = input<string | readonly string[]>([]);
  readonly scope = input<ElementRef<HTMLElement>>();
  readonly threshold = input(20, { transform: numberAttribute });
  readonly hideCompleteHeader = input(false, { transform: booleanAttribute });
  readonly showTitle = input(false, { transform: booleanAttribute });
  readonly showLogo = input(false, { transform: booleanAttribute });
  readonly showShadow = input(false, { transform: booleanAttribute });
  readonly transparent = input(false, { transform: booleanAttribute });
  /** What scrolls has to be there within a second. Where it comes late, so does this. */
  readonly enabled = input(true, { transform: booleanAttribute });
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly header = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  protected readonly isActive = computed(
    () => this.enabled() && this.saleschannelConfig().APP_CONFIG.directives?.dynamicHeader?.enabled,
  );
  /**
   * Empty until the search has succeeded, so an earlier refreshState() changes nothing.
   */
  private readonly scrollElements = new Map<string, Element>();
  private lookUps = 0;

  constructor() {
    const start = effect(() => {
      if (!this.isActive()) return;
      // A second run would subscribe to the same elements again.
      start.destroy();
      untracked(() => {
        const scope = this.scope()?.nativeElement;
        // A fixed shadow needs no tracking, and refreshState() finds no element to measure then.
        if (this.showShadow()) this.header.classList.add('shadow');
        else if (scope) void this.trackScrolling(scope);
      });
    });
  }

  /** For a page that has brought another of its containers to the front. */
  refreshState(selector: string): void {
    const element = this.scrollElements.get(selector);
    if (element) this.showScrollState(element);
  }

  private async trackScrolling(scope: HTMLElement): Promise<void> {
    const found = new Map<string, Element>();
    for (const selector of [this.scrollContainer()].flat()) {
      const container = await this.lookUp(() => scope.querySelector(selector));
      // Comes before the check for null: a look-up also gives null when the page is left, and that
      // is no error to log.
      if (this.destroyRef.destroyed) return;
      if (!container) {
        console.error(`Could not find content element with selector: ${selector}`);
        return;
      }
      const isContent = container.localName === 'ion-content';
      // An ion-content scrolls in an element inside it, which may come later and costs at least
      // one look-up of its own.
      const element = isContent ? await this.lookUp(() => innerScroll(container)) : container;
      if (element) found.set(selector, element);
    }
    // Filled after the loop, so a missing container leaves none of them followed.
    found.forEach((element, selector) => this.scrollElements.set(selector, element));
    // A quick finger was there before.
    for (const element of found.values()) if (element.scrollTop) this.showScrollState(element);
    const scrolls = [...found.values()].map((element) =>
      fromEvent(element, 'scroll', { passive: true }).pipe(map(() => element)),
    );
    // Passes on the latest event once a frame; where two containers scroll within it, the later
    // one decides.
    merge(...scrolls)
      .pipe(auditTime(0, animationFrameScheduler), takeUntilDestroyed(this.destroyRef))
      .subscribe((element) => this.showScrollState(element));
  }

  /** Straight on the element: scrolling must not make the page draw itself anew. */
  private showScrollState({ scrollTop }: Element): void {
    this.header.classList.toggle('shadow', scrollTop > this.threshold());
  }

  /** The look-ups are counted for all elements together. */
  private async lookUp(find: () => Element | null): Promise<Element | null> {
    while (!this.destroyRef.destroyed) {
      this.lookUps++;
      // Waits before it looks, so even an element that is there takes 100 ms. The eleventh round
      // gives up after its wait: with one look-up spent on a first container, nine are left for
      // the next.
      await new Promise((resolve) => setTimeout(resolve, LOOK_UP_DELAY));
      if (this.lookUps > MAX_LOOK_UPS) return null;
      const element = find();
      if (element) return element;
    }
    return null;
  }
}

/**
 * A query on the element itself doesn't reach into its shadow root.
 */
const innerScroll = (content: Element): Element | null =>
  (content.shadowRoot ?? content).querySelector('.inner-scroll');
