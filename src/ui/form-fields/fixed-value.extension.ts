import { FormlyExtension, FormlyFieldConfig } from '@ngx-formly/core';

/** For values that the visitor can't change. */
export class FixedValueExtension implements FormlyExtension {
  /** A field that was never to be seen, such as an id, keeps its value; others lose it when they go. */
  prePopulate(field: FormlyFieldConfig): void {
    if (field.props?.type === 'hidden') field.hide = true;
    if (field.hide) field.resetOnHide ??= false;
  }

  /** Not every control knows "read-only". What can't be changed isn't held against the visitor either. */
  onPopulate({ props }: FormlyFieldConfig): void {
    if (props?.readonly) props.disabled = true;
  }
}
