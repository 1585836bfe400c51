/*
 * Registers a new address, with or without a password. The token state in the `LoginStore` decides
 * this once, at creation: it switches the password controls on or off and later picks the request.
 * The configuration adds a salutation, a newsletter choice and a name guessed from the address. On
 * submit the form becomes a `Registration`, which the store sends.
 */
import { ChangeDetectionStrategy, Component, inject, model } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { validateBeforeSubmit } from '../../../core/forms/validate-before-submit';
import { notSameValidator } from '../../../core/forms/validators';
import { Salutation, TokenStates } from '../../../store/model/account.enums';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Registration } from '../../../store/model/session';
import { FormInputComponent } from '../../../ui/form-input/form-input.component';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { AuthProvider } from '../../data/auth.provider';
import { LoginStore } from '../login.store';
import { NewPasswordComponent } from '../new-password/new-password.component';
import { newPasswordValidators } from '../new-password/password-validators';

/**
 * `minLength` accepts an empty value, so `required` has to stand beside it.
 */
const NAME = ['', [Validators.required, Validators.minLength(2)]];

/** For a new address. Some are let in with their name alone. */
@Component({
  selector: 'nv-registration-step',
  templateUrl: './registration-step.component.html',
  styleUrl: './registration-step.component.scss',
  imports: [
    FormInputComponent,
    IonToggle,
    NewPasswordComponent,
    ReactiveFormsModule,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegistrationStepComponent {
  /**
   * Starts switched on, but is sent only if the configuration shows the choice.
   */
  readonly newsletterOptIn = model(true);
  private readonly authProvider = inject(AuthProvider);
  protected readonly store = inject(LoginStore);
  protected readonly config = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.loginPage ?? {};
  protected readonly withPassword =
    this.store.tokenState()?.tokenState === TokenStates.NEWUSER_PASSWORD;
  /**
   * Disabled controls take no part in validation. Without this, the empty password fields would
   * block a registration that needs no password.
   */
  protected readonly form = inject(NonNullableFormBuilder).group(
    {
      email: { value: this.store.email(), disabled: true },
      salutation: ['', this.config.salutations?.length ? Validators.required : []],
      firstname: NAME,
      lastname: NAME,
      password: [{ value: '', disabled: !this.withPassword }, newPasswordValidators()],
      confirmPassword: [{ value: '', disabled: !this.withPassword }, Validators.required],
    },
    { validators: notSameValidator('password', 'confirmPassword') },
  );

  constructor() {
    // Without this option the name fields start empty.
    if (!this.config.populateNameFromEmail) return;
    // "anna.berg@…" is Anna Berg, most likely.
    const [firstname, lastname] = this.store
      .email()
      .split('@')[0]
      .split('.')
      .map((name) => this.authProvider.capitalizeFirstLetter(name));
    // Only the first two parts count: "anna.maria.berg" fills in Anna and Maria. The user can
    // still change both before submitting.
    this.form.patchValue({ firstname, lastname });
  }

  @validateBeforeSubmit()
  protected submit(): void {
    // The raw value is needed for the address, whose control is disabled. It also contains the
    // empty password of a registration without one, so the password is added only further down.
    const { email, salutation, firstname, lastname, password } = this.form.getRawValue();
    // An unselected salutation is an empty string in the form and becomes undefined. If the
    // newsletter choice is not shown, the spread of a false or undefined value adds no key.
    const user: Registration = {
      email,
      salutation: (salutation as Salutation) || undefined,
      firstname,
      lastname,
      ...(this.config.showNewsletterOptIn && { privacySettings: this.newsletterSettings() }),
    };
    if (this.withPassword) this.store.register({ ...user, password });
    else this.store.registerSmooth(user);
  }

  /**
   * A configured field stands for two settings with the same value: "marketing" gives
   * `marketingMail` and `marketingPush`. Without one, the choice goes into `sendNewsletter`.
   */
  private newsletterSettings(): Registration['privacySettings'] {
    const choice = this.newsletterOptIn();
    const field = this.config.newsletterMappedToField;
    return field
      ? { [`${field}Mail`]: choice, [`${field}Push`]: choice }
      : { sendNewsletter: choice };
  }
}
