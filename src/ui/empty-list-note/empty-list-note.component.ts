import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands where events would, or whatever else a list holds, when there are none. */
@Component({
  selector: 'nv-empty-list-note',
  template: `{{ text() | translate }}`,
  styles: `
    :host {
      display: block;
      padding: var(--nv-space-6) var(--nv-space-4);
      color: var(--nv-ink-soft);
      text-align: center;
    }
  `,
  host: { role: 'status' },
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyListNoteComponent {
  /** The key of a sentence. */
  readonly text = input('performance.list.noevents');
}
