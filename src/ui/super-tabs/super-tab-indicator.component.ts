import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

type Edge = 'top' | 'bottom';

/** The line that marks the chosen tab. The toolbar moves and stretches it. */
@Component({
  selector: 'nv-super-tab-indicator',
  template: '',
  styleUrl: './super-tab-indicator.component.scss',
  host: { '[class.top]': 'isOnTop()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperTabIndicatorComponent {
  readonly toolbarPosition = input<Edge>('top');
  readonly overridePosition = input<Edge>();
  protected readonly isOnTop = computed(
    () => this.overridePosition() === 'top' || this.toolbarPosition() === 'bottom',
  );
}
