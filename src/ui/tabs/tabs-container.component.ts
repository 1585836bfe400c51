/*
 * Lays the pages in a row and shifts the whole strip until the selected one is in view. One effect
 * does this anew when the list of pages, a value it has read or the selection changes. Pages out
 * of view become inert, which keeps focus and taps away from them.
 */
import {
  ChangeDetectionStrategy,
  Component,
  contentChildren,
  effect,
  inject,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TabComponent } from './tab.component';
import { TabsService } from './tabs.service';

/** The pages side by side. The one that was chosen slides into view. */
@Component({
  selector: 'nv-tabs-container',
  template: '<div class="strip" [style.translate]="shift()"><ng-content /></div>',
  styles: `
    :host {
      flex: 1;
      min-height: 0;
      overflow: clip;
    }

    .strip {
      display: flex;
      height: 100%;
      transition: translate 0.2s ease-in-out;

      @media (prefers-reduced-motion: reduce) {
        transition: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabsContainerComponent {
  private readonly pages = contentChildren(TabComponent);
  private readonly selected = toSignal(inject(TabsService).selectedTab$);
  protected readonly shift = signal('0%');

  constructor() {
    effect(() => {
      const pages = this.pages();
      // The position follows the order of the pages: index 2 gives a shift of -200%.
      const index = pages.findIndex(({ value }) => value() === this.selected());
      // A word that no page has changes nothing.
      if (index >= 0) this.shift.set(`${-100 * index}%`);
      // With no selection and no match the first page counts as shown.
      const shown = pages[Math.max(index, 0)];
      if (index >= 0 || !this.selected())
        pages.forEach((page) => (page.element.inert = page !== shown));
    });
  }
}
