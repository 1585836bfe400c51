/*
 * Shows a single button that leads on from the seats and reports the click through nvContinue. It
 * keeps no state of its own: the inputs decide when it is disabled and what it says.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Id } from '../../store/model/key';

/** The way on from chosen seats. */
@Component({
  selector: 'nv-checkout-footer',
  template: `
    <ion-button
      expand="block"
      [disabled]="fetching() || !seatplanLoaded()"
      (click)="nvContinue.emit()"
    >
      @if (fetching()) {
        <ion-spinner [attr.aria-label]="'loading.labels.wait' | translate" />
      } @else {
        {{ (packageId() ? 'button.confirm' : 'button.continue') | translate }}
      }
    </ion-button>
  `,
  styleUrl: './checkout-footer.component.scss',
  imports: [IonButton, IonSpinner, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckoutFooterComponent {
  /**
   * Its presence changes the text from continue to confirm.
   */
  readonly packageId = input<Id>();
  readonly packageItemId = input<Id>();
  readonly eventId = input<Id>();
  readonly performanceId = input<Id>();
  /**
   * True by default, so a parent that sets nothing gets a button that can be clicked.
   */
  readonly seatplanLoaded = input(true);
  /**
   * Disables the button and puts a spinner in place of the text, so no second click gets through
   * meanwhile.
   */
  readonly fetching = input(false);
  readonly nvContinue = output();
}
