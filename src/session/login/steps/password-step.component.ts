/*
 * Asks for the password of a known address and logs in through the `LoginStore`. The address comes
 * from the store and is shown in a disabled field. Once the first step has stopped loading, the
 * cursor moves to the password.
 */
import { ChangeDetectionStrategy, Component, effect, ElementRef, inject } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { GetErrorMessagePipe } from '../../../core/errors/get-error-message.pipe';
import { validateBeforeSubmit } from '../../../core/forms/validate-before-submit';
import { ErrorContext } from '../../../store/model/api-error';
import { FormInputComponent } from '../../../ui/form-input/form-input.component';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { LoginStore } from '../login.store';
import { PasswordResetComponent } from '../password-reset/password-reset.component';

/** For an address with an account. */
@Component({
  selector: 'nv-password-step',
  templateUrl: './password-step.component.html',
  styleUrl: '../sheet.scss',
  imports: [
    FormInputComponent,
    GetErrorMessagePipe,
    PasswordResetComponent,
    ReactiveFormsModule,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordStepComponent {
  protected readonly ErrorContext = ErrorContext;
  protected readonly store = inject(LoginStore);
  /**
   * The address is read once, so the store must hold it before this step is created. Otherwise the
   * field stays empty.
   */
  protected readonly userExistForm = inject(NonNullableFormBuilder).group({
    email: { value: this.store.email(), disabled: true },
    password: ['', Validators.required],
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Runs again whenever the loading flag changes. The flag falls only after the first step's
    // rest time, so the focus waits for the slide to end, and `preventScroll` keeps the browser
    // from moving the sheet. `input:enabled` passes over the address, which is disabled.
    effect(() => {
      if (this.store.isFirstStepLoading()) return;
      // The password is all that is missing: the visitor can type it.
      host.querySelector<HTMLElement>('input:enabled')?.focus({ preventScroll: true });
      // Who has forgotten it must not hear that it is missing.
      this.userExistForm.markAsUntouched();
    });
  }

  @validateBeforeSubmit('userExistForm')
  protected submitPassword(): void {
    // `getRawValue` includes the disabled address; `value` would leave it out, and the login would
    // go without it.
    this.store.login(this.userExistForm.getRawValue());
  }
}
