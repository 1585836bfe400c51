/*
 * Passes its configuration on to the service, where the buttons read it, and lets the arrow keys
 * walk along the row. A key press clicks the neighbour, so it selects a tab the same way a tap
 * does.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { TabsButtonConfig } from '../../store/model/config';
import { TabsService } from './tabs.service';

/** The row of buttons above the pages. */
@Component({
  selector: 'nv-tabs-toolbar',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      justify-content: var(--nv-tabs-toolbar-justify-content, start);
      background: var(--nv-page);
    }
  `,
  host: {
    role: 'tablist',
    '[style.--nv-tabs-toolbar-justify-content]': 'config()?.justifyContent',
    '(keydown.arrowLeft)': 'move($event, "previousElementSibling")',
    '(keydown.arrowRight)': 'move($event, "nextElementSibling")',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabsToolbarComponent {
  readonly config = input<TabsButtonConfig>();
  private readonly tabs = inject(TabsService);

  constructor() {
    // An effect, because the input has no value yet in the constructor and may change later.
    // Undefined brings the defaults back.
    effect(() => (this.tabs.config = this.config()));
  }

  protected move(event: Event, to: 'previousElementSibling' | 'nextElementSibling'): void {
    // At either end there is no sibling, so nothing happens and the focus does not wrap around.
    const button = (event.target as HTMLElement).closest('nv-tab-button')?.[to];
    const target = button?.querySelector('button');
    target?.focus();
    target?.click();
  }
}
