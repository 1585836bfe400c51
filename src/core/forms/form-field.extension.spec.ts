/*
 * Runs the extension inside Formly's own form builder, with an empty component as the only field
 * type, and checks validators and attributes of a required and an optional field.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormGroup } from '@angular/forms';
import {
  FieldType as FormlyFieldType,
  FormlyFieldConfig,
  FormlyFormBuilder,
  provideFormlyCore,
} from '@ngx-formly/core';
import { FormFieldExtension } from './form-field.extension';

@Component({ selector: 'nv-text', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class TextComponent extends FormlyFieldType {}

it('prepares the fields of a form from the server', () => {
  TestBed.configureTestingModule({
    providers: [
      provideFormlyCore({
        types: [{ name: 'input', component: TextComponent }],
        extensions: [{ name: 'form-field', extension: new FormFieldExtension() }],
      }),
    ],
  });
  const form = new FormGroup({});
  const fields: FormlyFieldConfig[] = [
    { key: 'name', type: 'input', props: { label: 'Name', required: true } },
    { key: 'comment', type: 'input' },
  ];
  // Both runs get the same field objects, as when a form is built anew. The values are blanks
  // only.
  const build = () =>
    TestBed.inject(FormlyFormBuilder).buildForm(form, fields, { name: '  ', comment: '  ' }, {});
  build();
  build();
  // Angular's own `required` accepts two blanks, so this error comes from requiredTrimmed().
  expect(form.get('name')?.errors).toEqual({ required: true });
  expect(form.get('comment')?.errors).toBeNull();
  expect(fields.map(({ props }) => props?.attributes)).toEqual([
    { 'aria-label': 'Name', 'aria-required': 'true' },
    { 'aria-label': '', 'aria-required': 'false' },
  ]);
  // The second run has not added the validator again: the extension collects them in a Set.
  expect(fields[0].validators?.validation).toHaveLength(1);
});
