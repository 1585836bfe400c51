import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Config } from '@ionic/angular/config';
import { IonItem } from '@ionic/angular/ion-item';
import { FormlyFieldConfig, FormlyValidationMessage } from '@ngx-formly/core';
import { PlatformMode } from '../../store/model/config';

/** Frames a field of a form from the server like one of our own, with its error below. */
@Component({
  selector: 'nv-field-frame',
  template: `
    <div class="input-container touched {{ look }}-input-container" [class.invalid]="showError()">
      <ion-item class="input-item" lines="none"><ng-content /></ion-item>
      <div aria-live="assertive">
        @if (showError()) {
          <p class="input-error"><formly-validation-message [field]="field()" /></p>
        }
      </div>
    </div>
  `,
  styleUrls: [
    '../form-input/form-input.component.scss',
    '../form-input/form-input.editions.scss',
    './field-frame.component.scss',
  ],
  imports: [FormlyValidationMessage, IonItem],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldFrameComponent {
  readonly field = input.required<FormlyFieldConfig>();
  readonly showError = input.required<boolean>();
  protected readonly look: PlatformMode = inject(Config).get('mode');
}
