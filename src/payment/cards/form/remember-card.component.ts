/*
 * Shows one translated checkbox and shares its state through a two-way model. A value from the
 * parent ticks or clears the box, and a change by the customer is written to the model, which
 * hands it to the parent.
 */
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';

/** Whether a new card stays on the account for the next purchase. */
@Component({
  selector: 'nv-remember-card',
  template: `
    <ion-checkbox
      labelPlacement="end"
      justify="start"
      [checked]="checked()"
      (ionChange)="checked.set($event.detail.checked)"
    >
      <span class="ion-text-wrap">{{ 'payment.options.creditcard.remember' | translate }}</span>
    </ion-checkbox>
  `,
  styles: `
    ion-checkbox {
      width: 100%;
      min-height: 48px;
    }
  `,
  imports: [IonCheckbox, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RememberCardComponent {
  readonly checked = model(false);
}
