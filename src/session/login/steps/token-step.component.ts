/*
 * One submit handler serves two steps, and LoginStore decides which one it is. As long as the
 * store doesn't ask for a password, submitting only has the store check the address; after that it
 * logs in with the form. The component itself holds nothing but the form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { validateBeforeSubmit } from '../../../core/forms/validate-before-submit';
import { FormInputComponent } from '../../../ui/form-input/form-input.component';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { LoginStore } from '../login.store';
import { newPasswordValidators } from '../new-password/password-validators';

/** For an account without a password: the user logs in by an e-mail, or sets a password there. */
@Component({
  selector: 'nv-token-step',
  templateUrl: './token-step.component.html',
  styleUrl: './token-step.component.scss',
  imports: [FormInputComponent, ReactiveFormsModule, SubmitButtonComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TokenStepComponent {
  protected readonly store = inject(LoginStore);
  /**
   * The address is read from the store once, on creation, so `store` has to be declared above this
   * field.
   */
  protected readonly tokenUserForm = inject(NonNullableFormBuilder).group({
    email: { value: this.store.email(), disabled: true },
    password: ['', newPasswordValidators()],
  });

  protected submitToken(): void {
    if (this.store.tokenUserShowPassword()) this.submitTokenPassword();
    else this.store.checkUserTypeForTokenLogin(this.store.email());
  }

  /**
   * Names the form by its property, so a rename must reach this string too. Only the password path
   * carries it.
   */
  @validateBeforeSubmit('tokenUserForm')
  private submitTokenPassword(): void {
    // `value` would leave out the disabled e-mail control; getRawValue() includes it.
    this.store.login(this.tokenUserForm.getRawValue());
  }
}
