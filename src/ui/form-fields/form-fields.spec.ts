import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { FormFieldTypesModule } from './form-field-types.module';

@Component({
  selector: 'nv-form',
  template: `
    <form [formGroup]="form">
      <formly-form [form]="form" [fields]="fields()" [model]="model" />
    </form>
  `,
  imports: [FormFieldTypesModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FormComponent {
  readonly form = new FormGroup<Record<string, FormControl>>({ always: new FormControl() });
  readonly fields = signal<object[]>([]);
  readonly model: Record<string, unknown> = { id: 7, born: '1990-05-01T00:00:00+02:00' };
}

describe('a form from the server', () => {
  let fixture: ComponentFixture<FormComponent>;

  const draw = async (...fields: object[]) => {
    TestBed.configureTestingModule({
      providers: [provideIonicAngular({ mode: 'md' }), provideTranslateService()],
    });
    fixture = TestBed.createComponent(FormComponent);
    fixture.componentInstance.fields.set(fields);
    await fixture.whenStable();
    return fixture.componentInstance;
  };
  const find = (selector: string) => fixture.nativeElement.querySelector(selector);

  it.each<[string, string, object?]>([
    ['input', 'nv-field-wrapper ion-input'],
    ['custom', 'nv-field-wrapper ion-input'],
    ['formly-input', 'nv-field-wrapper ion-input'],
    ['formly-select', 'nv-field-wrapper ion-select'],
    ['datetime', 'nv-datetime-wrapper ion-input'],
    ['textarea', 'nv-field-wrapper ion-textarea'],
    ['checkbox', 'nv-checkbox-wrapper ion-checkbox'],
    ['toggle', 'nv-checkbox-wrapper ion-toggle'],
    ['radio', 'nv-datetime-wrapper ion-radio-group'],
    ['range', 'nv-datetime-wrapper ion-range'],
    ['of-tomorrow', 'nv-field-wrapper ion-input'],
    ['formly-of-tomorrow', 'nv-field-wrapper ion-input', { wrappers: ['of-tomorrow'] }],
    ['steps', 'nv-field-wrapper ion-input', { fieldGroup: [{ key: 'name', type: 'input' }] }],
  ])('draws the type "%s"', async (type, field, more) => {
    const templateOptions = { label: 'Answer', required: true };
    await draw({ key: 'answer', type, templateOptions, ...more });
    expect(find(field)).not.toBeNull();
    expect(find('.ios-input-container')).toBeNull();
  });

  it('says what is missing once the field was left, in the words of its definition', async () => {
    const { form } = await draw({
      key: 'name',
      type: 'input',
      templateOptions: { label: 'Name', required: true },
      validation: { messages: { required: 'Who are you?' } },
    });
    form.controls['name'].setValue('  ');
    await fixture.whenStable();
    expect(find('.input-error')).toBeNull();
    form.markAllAsTouched();
    await fixture.whenStable();
    expect(find('.invalid .input-error').textContent).toContain('Who are you?');
  });

  it('needs a consent to be given, not only answered', async () => {
    const { form } = await draw({ key: 'rules', type: 'checkbox', props: { required: true } });
    form.controls['rules'].setValue(false);
    expect(form.valid).toBe(false);
    form.controls['rules'].setValue(true);
    expect(form.valid).toBe(true);
  });

  it('shows what its conditions ask for, and too much rather than nothing', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const { form, model } = await draw(
      { key: 'wantsCall', type: 'checkbox' },
      { key: 'phone', type: 'input', hideExpression: '!model.wantsCall' },
      { key: 'trap', type: 'textarea', expressions: { hide: 'model.stolen = true' } },
    );
    expect(find('ion-input')).toBeNull();
    expect(find('ion-textarea')).not.toBeNull();
    expect(model['stolen']).toBeUndefined();
    form.controls['wantsCall'].setValue(true);
    await fixture.whenStable();
    expect(find('ion-input')).not.toBeNull();
  });

  it('keeps a hidden value, and a date on its day', async () => {
    const { model } = await draw(
      { key: 'id', type: 'input', templateOptions: { type: 'hidden' } },
      { key: 'born', type: 'datetime', templateOptions: { label: 'Born' } },
    );
    expect(find('ion-input').value).toBe('1990-05-01');
    expect(model).toEqual({ id: 7, born: '1990-05-01T00:00:00+02:00' });
  });

  it('lets nobody change what is read-only, nor fail because of it', async () => {
    const { form } = await draw({
      key: 'email',
      type: 'input',
      props: { label: 'E-mail', readonly: true, pattern: 'never' },
      defaultValue: 'mira@demo.test',
    });
    expect(find('ion-input').disabled).toBe(true);
    expect(form.valid).toBe(true);
  });
});
