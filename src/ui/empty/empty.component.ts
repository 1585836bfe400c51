import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Says in two lines why there is nothing to see. */
@Component({
  selector: 'nv-empty',
  template: `
    <h2>{{ heading() }}</h2>
    <p>{{ text() }}</p>
  `,
  styleUrl: './empty.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyComponent {
  readonly heading = input.required<string>();
  readonly text = input.required<string>();
}
