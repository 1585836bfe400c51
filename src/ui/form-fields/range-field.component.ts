import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonRange } from '@ionic/angular/ion-range';
import { FormlyAttributes } from '@ngx-formly/core';
import { LabelledField } from './labelled-field';

@Component({
  selector: 'nv-range-field',
  template: `
    <ion-range
      pin
      [min]="props.min ?? 0"
      [max]="props.max ?? 100"
      [step]="props.step ?? 1"
      [formControl]="formControl"
      [formlyAttributes]="field"
    />
  `,
  imports: [FormlyAttributes, IonRange, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RangeFieldComponent extends LabelledField {}
