import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FieldWrapper } from '@ngx-formly/core';
import { FieldFrameComponent } from './field-frame.component';

@Component({
  selector: 'nv-checkbox-wrapper',
  template: `
    <nv-field-frame [field]="field" [showError]="showError">
      <ng-container #fieldComponent />
    </nv-field-frame>
  `,
  imports: [FieldFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxWrapperComponent extends FieldWrapper {}
