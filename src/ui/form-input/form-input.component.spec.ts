import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import {
  FormControl,
  FormGroup,
  FormsModule,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { FormDirective } from '../directives/form.directive';
import { FormInputComponent } from './form-input.component';

@Component({
  selector: 'nv-login',
  template: `
    <ng-container [formGroup]="form">
      <nv-form-input name="email" label="E-mail" formControlName="email" />
      <nv-form-input
        name="title"
        type="select"
        label="title"
        [selectOptions]="['MR', 'MS']"
        formControlName="title"
      />
    </ng-container>
  `,
  imports: [FormInputComponent, ReactiveFormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class LoginComponent {
  readonly form = new FormGroup({
    email: new FormControl('', [Validators.required, Validators.email]),
    title: new FormControl('', Validators.required),
  });
}

@Component({
  selector: 'nv-code',
  template: `
    <form
      (formValueChange)="note($event)"
      (dirtyChange)="note($event)"
      (validChange)="note($event)"
    >
      <nv-form-input name="code" label="Code" required [mode]="look" [(ngModel)]="code" />
    </form>
  `,
  imports: [FormDirective, FormInputComponent, FormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CodeComponent {
  readonly code = signal('');
  readonly look = 'ios';
  readonly notes: unknown[] = [];

  note(news: unknown): void {
    this.notes.push(news);
  }
}

describe('a field of a form', () => {
  let fixture: ComponentFixture<unknown>;

  const open = async <Page>(page: new () => Page): Promise<Page> => {
    const created = TestBed.createComponent(page);
    fixture = created;
    await fixture.whenStable();
    return created.componentInstance;
  };
  const tell = async (field: string, type: string, value?: string) => {
    const element = fixture.nativeElement.querySelector(field);
    element.dispatchEvent(new CustomEvent(type, { detail: { value } }));
    await fixture.whenStable();
  };
  const errors = () =>
    Array.from<Element>(fixture.nativeElement.querySelectorAll('.input-error')).map((line) =>
      line.textContent?.trim(),
    );

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideIonicAngular(), provideTranslateService()],
    });
  });

  it('keeps its errors to itself while the visitor types', async () => {
    const { form } = await open(LoginComponent);
    await tell('ion-input', 'ionFocus');
    expect(errors()).toEqual([]);
    await tell('ion-input', 'ionBlur');
    expect(errors()).toEqual(['form.email.required']);
    await tell('ion-input', 'ionFocus');
    await tell('ion-input', 'ionInput', 'faust');
    expect(errors()).toEqual([]);
    await tell('ion-input', 'ionBlur');
    expect(errors()).toEqual(['form.email.email']);

    form.patchValue({ email: 'faust@example.org' });
    await fixture.whenStable();
    expect(errors()).toEqual([]);
    expect(fixture.nativeElement.querySelector('ion-input').value).toBe('faust@example.org');
  });

  it('shows all errors once the form was sent', async () => {
    const { form } = await open(LoginComponent);
    await tell('ion-select', 'ionChange', 'MR');
    await tell('ion-select', 'ionChange', '');
    expect(errors()).toEqual([]);
    form.markAllAsTouched();
    await fixture.whenStable();
    expect(errors()).toEqual(['form.email.required', 'form.title.required']);
  });

  it('has the look that its screen wants', async () => {
    await open(CodeComponent);
    expect(fixture.nativeElement.querySelector('ion-input').className).toContain('ios');
  });

  it('works in a form that lives in the template', async () => {
    const page = await open(CodeComponent);
    expect(fixture.nativeElement.querySelector('ion-input').label).toBe('Code *');
    page.notes.length = 0;
    void tell('ion-input', 'ionInput', 'P');
    await tell('ion-input', 'ionInput', 'PREMIERE');
    await vi.waitFor(() => expect(page.notes).toEqual([{ code: 'PREMIERE' }, true, true]));
    expect(page.code()).toBe('PREMIERE');
  });
});
