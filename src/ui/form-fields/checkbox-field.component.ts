import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { FormlyAttributes } from '@ngx-formly/core';
import { LabelledField } from './labelled-field';

@Component({
  selector: 'nv-checkbox-field',
  template: `
    <ion-checkbox
      labelPlacement="end"
      justify="start"
      [formControl]="formControl"
      [formlyAttributes]="field"
    >
      {{ label }}
    </ion-checkbox>
  `,
  imports: [FormlyAttributes, IonCheckbox, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxFieldComponent extends LabelledField {}
