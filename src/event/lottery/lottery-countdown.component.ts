/*
 * Sends the due date of a pre-order through the countdown pipe and shows what it emits, unwrapped
 * by the async pipe, as a line of text. As long as nothing comes out of the two pipes, no
 * paragraph is drawn.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DurationUnit } from 'luxon';
import { CountdownPipe } from '../../store/format/countdown.pipe';

/** How long the seats that were drawn can still be paid. */
@Component({
  selector: 'nv-lottery-countdown',
  template: `
    @if (preOrder()?.paymentDueDate | countdown: units | async; as left) {
      <p role="timer">
        {{
          (left.minutes ? 'lottery-cart.countdown.minutes' : 'lottery-cart.countdown.seconds')
            | translate: left
        }}
      </p>
    }
  `,
  styles: `
    p {
      padding: var(--nv-space-2) var(--nv-space-4);
      background: var(--nv-ink);
      color: var(--nv-page);
      font: var(--nv-type-small);
      font-variant-numeric: tabular-nums;
      text-align: center;
    }
  `,
  imports: [AsyncPipe, CountdownPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LotteryCountdownComponent {
  readonly preOrder = input<{ paymentDueDate?: string }>();
  /**
   * With 125 seconds left this gives 2 minutes and 5 seconds. Below one minute the minutes are 0,
   * and the template turns to the text that has seconds alone.
   */
  protected readonly units: DurationUnit[] = ['minutes', 'seconds'];
}
