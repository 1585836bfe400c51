import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FieldTypeConfig, FieldWrapper } from '@ngx-formly/core';
import { FieldFrameComponent } from './field-frame.component';
import { labelOf } from './labelled-field';

/** For what has no place for a label of its own. */
@Component({
  selector: 'nv-datetime-wrapper',
  template: `
    <nv-field-frame class="spaced" [field]="field" [showError]="showError">
      <div class="field">
        <span class="field-label" aria-hidden="true">{{ label }}</span>
        <ng-container #fieldComponent />
      </div>
    </nv-field-frame>
  `,
  imports: [FieldFrameComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatetimeWrapperComponent extends FieldWrapper<FieldTypeConfig> {
  protected get label(): string {
    return labelOf(this.props);
  }
}
