/*
 * Draws one button and marks it when its value is the selected one. A click goes to the service
 * and comes back through `selectedTab$`, so the button keeps no selection of its own.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TabsService } from './tabs.service';

@Component({
  selector: 'nv-tab-button',
  template: `
    @if (selected(); as selected) {
      <button
        type="button"
        role="tab"
        [attr.aria-selected]="selected === value()"
        [attr.tabindex]="selected === value() ? 0 : -1"
        [class.always-show-tab-bar]="tabs.config.alwaysShowTabBar"
        (click)="tabs.selectTab(value())"
      >
        <ng-content />
      </button>
    }
  `,
  styleUrl: './tab-button.component.scss',
  host: { role: 'presentation', '[class]': 'look()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabButtonComponent {
  readonly value = input.required<string>();
  protected readonly tabs = inject(TabsService);
  /**
   * Undefined until a word has been selected, and until then no button is drawn.
   */
  protected readonly selected = toSignal(this.tabs.selectedTab$);
  /**
   * The service reads its configuration from a signal, so a new one updates the classes; the
   * defaults give "full bottom".
   */
  protected readonly look = computed(() => {
    const { width = '', tabBarLocation = '' } = this.tabs.config;
    return `${width} ${tabBarLocation}`;
  });
}
