import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';

/** In place of a plan that is on its way. */
@Component({
  selector: 'nv-loading',
  template: `
    <nv-session-wait><img src="/assets/images/seatplan/loading.svg" alt="" /></nv-session-wait>
  `,
  styleUrl: './loading.component.scss',
  imports: [SessionWaitComponent],
  host: { 'animate.leave': 'leaving' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingComponent {}
