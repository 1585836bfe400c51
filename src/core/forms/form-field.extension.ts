import { FormlyExtension, FormlyFieldConfig } from '@ngx-formly/core';
import { FieldType } from './field-type';
import { requiredTrimmed } from './validators';

/** What every field of a form from the server gets before it is built. */
export class FormFieldExtension implements FormlyExtension {
  prePopulate(field: FormlyFieldConfig): void {
    const props = (field.props ??= {});
    const isText = field.type === FieldType.Input || field.type === FieldType.Select;
    // A form is built anew when it changes, with the same fields.
    const validation = new Set(field.validators?.validation);
    if (props.required && isText) validation.add(requiredTrimmed);
    field.validators = { ...field.validators, validation: [...validation] };
    props.attributes = {
      'aria-label': props.label ?? '',
      'aria-required': String(!!props.required),
    };
  }
}
