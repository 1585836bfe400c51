import { inject, NgModule } from '@angular/core';
import { AbstractControl, ReactiveFormsModule } from '@angular/forms';
import {
  FORMLY_CONFIG,
  FormlyConfig,
  FormlyExtension,
  FormlyFieldConfig,
  FormlyForm,
  provideFormlyCore,
} from '@ngx-formly/core';
import { TranslateService } from '@ngx-translate/core';
import { FieldType } from '../../core/forms/field-type';
import { FormFieldExtension } from '../../core/forms/form-field.extension';
import { CheckboxFieldComponent } from './checkbox-field.component';
import { CheckboxWrapperComponent } from './checkbox-wrapper.component';
import { ConditionsExtension } from './conditions.extension';
import { DatetimeFieldComponent } from './datetime-field.component';
import { DatetimeWrapperComponent } from './datetime-wrapper.component';
import { FieldWrapperComponent } from './field-wrapper.component';
import { FixedValueExtension } from './fixed-value.extension';
import { RadioFieldComponent } from './radio-field.component';
import { RangeFieldComponent } from './range-field.component';
import { SelectFieldComponent } from './select-field.component';
import { TextFieldComponent } from './text-field.component';
import { TextareaFieldComponent } from './textarea-field.component';
import { ToggleFieldComponent } from './toggle-field.component';

const FRAME = 'custom-field-wrapper';
const TICK_FRAME = 'custom-checkbox-wrapper';
const LABEL_FRAME = 'custom-datetime-wrapper';

/** To a form "no" is an answer like any other. A consent that is needed has to be given. */
const consent = {
  validators: {
    required: {
      expression: ({ value }: AbstractControl, { props }: FormlyFieldConfig) =>
        !props?.required || value === true,
    },
  },
};

const fieldTypes = [
  { name: FieldType.Input, component: TextFieldComponent, wrappers: [FRAME] },
  { name: FieldType.Select, component: SelectFieldComponent, wrappers: [FRAME] },
  { name: FieldType.Datetime, component: DatetimeFieldComponent, wrappers: [LABEL_FRAME] },
  { name: 'custom', extends: FieldType.Input, wrappers: [FRAME] },
  { name: 'formly-input', extends: FieldType.Input, wrappers: [FRAME] },
  { name: 'formly-select', extends: FieldType.Select, wrappers: [FRAME] },
  { name: 'textarea', component: TextareaFieldComponent, wrappers: [FRAME] },
  {
    name: 'checkbox',
    component: CheckboxFieldComponent,
    wrappers: [TICK_FRAME],
    defaultOptions: consent,
  },
  {
    name: 'toggle',
    component: ToggleFieldComponent,
    wrappers: [TICK_FRAME],
    defaultOptions: consent,
  },
  { name: 'radio', component: RadioFieldComponent, wrappers: [LABEL_FRAME] },
  { name: 'range', component: RangeFieldComponent, wrappers: [LABEL_FRAME] },
];

const frames = [
  { name: FRAME, component: FieldWrapperComponent },
  { name: TICK_FRAME, component: CheckboxWrapperComponent },
  { name: LABEL_FRAME, component: DatetimeWrapperComponent },
];

const GROUP = 'formly-group';
const namesOf = (known: { name: string }[]) => new Set<unknown>(known.map(({ name }) => name));
const knownTypes = namesOf([...fieldTypes, { name: GROUP }, { name: 'formly-template' }]);
const knownFrames = namesOf(frames);

/** What only a newer app knows would end the form. Such a field can still be written into. */
const newNames: FormlyExtension = {
  prePopulate(field) {
    if (field.type && !knownTypes.has(field.type))
      field.type = field.fieldGroup ? GROUP : FieldType.Input;
    if (!field.wrappers?.every((name) => knownFrames.has(name))) delete field.wrappers;
  },
};

/** Where a definition brings no words for an error. */
const createMessages = (translate: TranslateService) => ({
  validationMessages: [
    { name: 'required', message: () => translate.stream('form.field.required') },
    ...['email', 'pattern', 'minLength', 'maxLength', 'min', 'max'].map((name) => ({
      name,
      message: () => translate.stream('form.field.invalid'),
    })),
  ],
});

/** Draws the forms that the server describes: `<formly-form>`, with every type they may name. */
@NgModule({
  imports: [FormlyForm],
  exports: [FormlyForm, ReactiveFormsModule],
  providers: [
    provideFormlyCore([
      {
        types: fieldTypes,
        wrappers: frames,
        extensions: [
          { name: 'new-names', extension: newNames },
          { name: 'conditions', extension: new ConditionsExtension() },
          { name: 'form-field', extension: new FormFieldExtension() },
          { name: 'fixed-value', extension: new FixedValueExtension() },
        ],
      },
    ]),
    // A sheet asks the app's injector first: form and fields must not end up with two of them.
    { provide: FormlyConfig, useFactory: () => inject(FormlyConfig, { skipSelf: true }) },
    { provide: FORMLY_CONFIG, multi: true, useFactory: createMessages, deps: [TranslateService] },
  ],
})
export class FormFieldTypesModule {}
