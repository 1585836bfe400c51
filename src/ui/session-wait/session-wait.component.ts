import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SessionOutage } from '../../core/server/session-outage';
import { FailedNoteComponent } from '../failed-note/failed-note.component';

/** Around what a page shows until it has an answer. Without a session none would ever come. */
@Component({
  selector: 'nv-session-wait',
  template: `
    @if (outage.isOn()) {
      <nv-failed-note (nvRetry)="outage.retry()" />
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  imports: [FailedNoteComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SessionWaitComponent {
  protected readonly outage = inject(SessionOutage);
}
