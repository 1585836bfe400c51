import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands where events would, when there are none. */
@Component({
  selector: 'nv-empty-list-note',
  template: `{{ 'performance.list.noevents' | translate }}`,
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
export class EmptyListNoteComponent {}
