import { FormlyExtension, FormlyFieldConfig } from '@ngx-formly/core';
import { readCondition } from './condition';

/** Makes functions of the server's conditions before the form builder would run them as code. */
export class ConditionsExtension implements FormlyExtension {
  prePopulate(field: FormlyFieldConfig): void {
    if (typeof field.hideExpression === 'string') {
      const isHidden = toFunction(field.hideExpression);
      field.hideExpression = (...state) => !!isHidden(...state);
    }
    for (const [name, condition] of Object.entries(field.expressionProperties ?? {})) {
      if (typeof condition === 'string') field.expressionProperties![name] = toFunction(condition);
    }
    for (const [name, condition] of Object.entries(field.expressions ?? {})) {
      if (typeof condition !== 'string') continue;
      const read = toFunction(condition);
      field.expressions![name] = (own) => read(own.model, own.options?.formState, own);
    }
  }
}

/** What nobody can read is never met: better a field too many than no form. */
function toFunction(condition: string) {
  try {
    const read = readCondition(condition);
    return (model: unknown, formState: unknown, field?: FormlyFieldConfig) =>
      read({ model, formState, field });
  } catch (error) {
    console.warn(error);
    return () => false;
  }
}
