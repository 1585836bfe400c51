import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { FormlyAttributes } from '@ngx-formly/core';
import { FormlySelectOptionsPipe } from '@ngx-formly/core/select';
import { LabelledField } from './labelled-field';

@Component({
  selector: 'nv-radio-field',
  template: `
    <ion-radio-group [formControl]="formControl" [formlyAttributes]="field">
      @for (option of props.options | formlySelectOptions: field | async; track option.value) {
        <ion-radio
          mode="md"
          labelPlacement="end"
          justify="start"
          [value]="option.value"
          [disabled]="formControl.disabled || option.disabled"
        >
          {{ option.label }}
        </ion-radio>
      }
    </ion-radio-group>
  `,
  imports: [
    AsyncPipe,
    FormlyAttributes,
    FormlySelectOptionsPipe,
    IonRadio,
    IonRadioGroup,
    ReactiveFormsModule,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RadioFieldComponent extends LabelledField {}
