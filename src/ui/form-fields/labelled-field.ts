import { Directive } from '@angular/core';
import { FieldType, FieldTypeConfig } from '@ngx-formly/core';

/** A field of a form from the server. Its label tells whether an answer is needed. */
@Directive()
export abstract class LabelledField extends FieldType<FieldTypeConfig> {
  protected get label(): string {
    return labelOf(this.props);
  }
}

export const labelOf = ({ label, required }: FieldTypeConfig['props']): string =>
  label && required ? `${label} *` : (label ?? '');
