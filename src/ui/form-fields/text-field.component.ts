import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { FormlyAttributes } from '@ngx-formly/core';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircle } from 'ionicons/icons';
import { LabelledField } from './labelled-field';

@Component({
  selector: 'nv-text-field',
  template: `
    <ion-input
      labelPlacement="stacked"
      [type]="props.type ?? 'text'"
      [label]="label"
      [formControl]="formControl"
      [formlyAttributes]="field"
    >
      @if (formControl.enabled) {
        <button
          slot="end"
          type="button"
          class="end-button"
          [class.idle]="!formControl.value"
          [attr.aria-label]="'button.clearinput' | translate"
          (mousedown)="$event.preventDefault()"
          (click)="formControl.setValue('')"
        >
          <ion-icon name="close-circle" aria-hidden="true" />
        </button>
      }
    </ion-input>
  `,
  imports: [FormlyAttributes, IonIcon, IonInput, ReactiveFormsModule, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextFieldComponent extends LabelledField {
  constructor() {
    super();
    addIcons({ closeCircle });
  }
}
