import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';

/** One page of the tabs. */
@Component({
  selector: 'nv-tab',
  template: '<ng-content />',
  styles: `
    :host {
      position: relative;
      flex: 0 0 100%;
      min-width: 0;
      height: 100%;
    }
  `,
  host: { role: 'tabpanel' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabComponent {
  /** Missing for a moment where the pages are made from a list. */
  readonly value = input<string>();
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
}
