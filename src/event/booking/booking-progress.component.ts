import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { TranslatePipe } from '@ngx-translate/core';
import { AtWork } from './at-work';

/** On the edge of a header, where the evenings themselves are tapped and no button can turn. */
@Component({
  selector: 'nv-booking-progress',
  template: `
    @if (isAtWork()) {
      <ion-progress-bar
        type="indeterminate"
        [attr.aria-label]="'loading.labels.wait' | translate"
      />
    }
  `,
  styles: `
    :host {
      position: absolute;
      right: 0;
      bottom: 0;
      left: 0;
      // The toolbar lies higher than what follows it.
      z-index: 11;
    }
  `,
  imports: [IonProgressBar, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BookingProgressComponent {
  protected readonly isAtWork = inject(AtWork).isAtWork;
}
