import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { FormlyAttributes } from '@ngx-formly/core';
import { FormlySelectOptionsPipe } from '@ngx-formly/core/select';
import { LabelledField } from './labelled-field';

@Component({
  selector: 'nv-select-field',
  template: `
    <ion-select
      labelPlacement="stacked"
      [interface]="props['multiple'] ? 'alert' : 'popover'"
      [multiple]="props['multiple']"
      [label]="label"
      [formControl]="formControl"
      [formlyAttributes]="field"
    >
      @for (option of props.options | formlySelectOptions: field | async; track option.value) {
        <ion-select-option [value]="option.value" [disabled]="option.disabled">
          {{ option.label }}
        </ion-select-option>
      }
    </ion-select>
  `,
  imports: [
    AsyncPipe,
    FormlyAttributes,
    FormlySelectOptionsPipe,
    IonSelect,
    IonSelectOption,
    ReactiveFormsModule,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectFieldComponent extends LabelledField {}
