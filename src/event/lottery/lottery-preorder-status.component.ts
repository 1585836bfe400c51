/*
 * Shows the ticket icon and the translated title of a status, and nothing at all when the status
 * is not among the values of the enum. That is checked at runtime because the type cannot vouch
 * for data that comes from outside.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EPreOrderStatus } from '../../store/model/event.enums';
import { TicketIconComponent } from './ticket-icon.component';

/** How the visitor's entry in a lottery stands. */
@Component({
  selector: 'nv-lottery-preorder-status',
  template: `
    @if (isKnown()) {
      <nv-ticket-icon [status]="status()" />
      {{ 'preorder.status.' + status() + '.title' | translate }}
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--nv-space-2);
      align-items: center;
      font: var(--nv-type-label);
      font-weight: 600;
      text-transform: uppercase;
    }
  `,
  imports: [TicketIconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LotteryPreorderStatusComponent {
  /**
   * Becomes a part of the translation key, so NEW is looked up as preorder.status.NEW.title.
   */
  readonly status = input.required<EPreOrderStatus>();
  /** For one that only a newer app knows there are no words. */
  protected readonly isKnown = computed(() =>
    Object.values(EPreOrderStatus).includes(this.status()),
  );
}
