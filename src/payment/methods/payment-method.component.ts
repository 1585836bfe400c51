import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { EPaymentProcessingType } from '../../store/model/payment.enums';

/**
 * A radio button with what is to be known or chosen below it. Its words and pictures carry the
 * attribute `label`, everything else shows while the method is the chosen one. A picture needs words,
 * at least spoken ones: a radio button hides a label without any.
 */
@Component({
  selector: 'nv-payment-method',
  template: `
    <ion-radio
      mode="md"
      color="dark"
      justify="start"
      labelPlacement="end"
      [value]="type()"
      [disabled]="disabled()"
    >
      <span class="label"><ng-content select="[label]" /></span>
    </ion-radio>
    <div class="details" [hidden]="radioControl() !== type()"><ng-content /></div>
  `,
  styleUrl: './payment-method.component.scss',
  imports: [IonRadio],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(keydown)': 'keepKey($event)' },
})
export class PaymentMethodComponent {
  readonly type = input.required<EPaymentProcessingType>();
  /** The chosen method of the group. */
  readonly radioControl = input<EPaymentProcessingType>();
  readonly disabled = input(false);

  /** The group moves on with the arrow keys, wherever they are pressed inside it. */
  protected keepKey(event: Event): void {
    if ((event.target as Element).localName !== 'ion-radio') event.stopPropagation();
  }
}
