import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { FormlyAttributes } from '@ngx-formly/core';
import { LabelledField } from './labelled-field';

@Component({
  selector: 'nv-toggle-field',
  template: `
    <ion-toggle
      labelPlacement="end"
      justify="start"
      [formControl]="formControl"
      [formlyAttributes]="field"
    >
      {{ label }}
    </ion-toggle>
  `,
  imports: [FormlyAttributes, IonToggle, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ToggleFieldComponent extends LabelledField {}
