import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FieldWrapper } from '@ngx-formly/core';
import { FieldFrameComponent } from './field-frame.component';

@Component({
  selector: 'nv-field-wrapper',
  template: `
    <nv-field-frame class="spaced" [field]="field" [showError]="showError">
      <ng-container #fieldComponent />
    </nv-field-frame>
  `,
  imports: [FieldFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FieldWrapperComponent extends FieldWrapper {}
