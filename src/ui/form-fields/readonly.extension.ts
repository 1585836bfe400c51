import { FormlyExtension, FormlyFieldConfig } from '@ngx-formly/core';

/** Not every control knows "read-only". What can't be changed isn't held against the visitor either. */
export class ReadonlyExtension implements FormlyExtension {
  onPopulate({ props }: FormlyFieldConfig): void {
    if (props?.readonly) props.disabled = true;
  }
}
