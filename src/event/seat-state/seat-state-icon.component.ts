import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { ticketOutline } from 'ionicons/icons';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SeatState } from '../../store/model/event.enums';

/** A ticket that tells how full an evening is, for the states that the edition points out. */
@Component({
  selector: 'nv-seat-state-icon',
  template: `
    @if (isShown()) {
      <ion-icon
        name="ticket-outline"
        role="img"
        [color]="color()"
        [size]="size()"
        [attr.aria-label]="'performance.seat-states.' + seatState() | translate"
      />
    }
  `,
  styles: `
    ion-icon {
      margin-left: 6px;
      vertical-align: middle;
    }
  `,
  host: { '[attr.slot]': 'slot()' },
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeatStateIconComponent {
  readonly seatState = input<SeatState>();
  /** In place of the states that the edition points out. */
  readonly showStates = input<SeatState[]>();
  readonly size = input<string>();
  readonly slot = input<string>();
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  protected readonly isShown = computed(() => {
    const seatState = this.seatState();
    const states =
      this.showStates() ?? this.saleschannelConfig().APP_CONFIG.performanceSeatStateIndicator;
    return !!seatState && !!states?.includes(seatState);
  });
  protected readonly color = computed(() => {
    switch (this.seatState()) {
      case SeatState.LOW:
        return 'warning';
      case SeatState.FULL:
        return 'danger';
      default:
        return 'primary';
    }
  });

  constructor() {
    addIcons({ ticketOutline });
  }
}
