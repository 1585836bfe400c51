import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { FormlyAttributes } from '@ngx-formly/core';
import { LabelledField } from './labelled-field';

@Component({
  selector: 'nv-textarea-field',
  template: `
    <ion-textarea
      autoGrow
      labelPlacement="stacked"
      [rows]="props.rows ?? 4"
      [label]="label"
      [formControl]="formControl"
      [formlyAttributes]="field"
    />
  `,
  imports: [FormlyAttributes, IonTextarea, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextareaFieldComponent extends LabelledField {}
