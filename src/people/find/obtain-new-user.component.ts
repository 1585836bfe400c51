import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  OnInit,
  output,
} from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { validateBeforeSubmit } from '../../core/forms/validate-before-submit';
import { AuthProvider } from '../../session/data/auth.provider';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { FormInputComponent } from '../../ui/form-input/form-input.component';
import { SubmitButtonComponent } from '../../ui/submit-button/submit-button.component';
import { OtherUserRegistration } from '../data/permission.service';

const NAME = ['', [Validators.required, Validators.minLength(2)]];

/** Creates an account for somebody who has none. */
@Component({
  selector: 'nv-obtain-new-user',
  templateUrl: './obtain-new-user.component.html',
  styleUrl: '../../session/login/sheet.scss',
  imports: [FormInputComponent, ReactiveFormsModule, SubmitButtonComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObtainNewUserComponent implements OnInit {
  readonly email = input.required<string>();
  readonly showLoading = input(false);
  readonly nvRegister = output<OtherUserRegistration>();
  protected readonly form = inject(NonNullableFormBuilder).group({
    email: { value: '', disabled: true },
    firstname: NAME,
    lastname: NAME,
  });
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  private readonly authProvider = inject(AuthProvider);

  constructor() {
    effect(() => this.form.patchValue({ email: this.email() }));
  }

  ngOnInit(): void {
    if (!this.config.APP_CONFIG.pages.loginPage?.populateNameFromEmail) return;
    // "leyla.frey@…" is Leyla Frey, most likely.
    const [firstname, lastname = ''] = this.email()
      .split('@')[0]
      .split('.')
      .map((name) => this.authProvider.capitalizeFirstLetter(name));
    this.form.patchValue({ firstname, lastname });
  }

  @validateBeforeSubmit()
  protected submit(): void {
    const { firstname, lastname } = this.form.getRawValue();
    this.nvRegister.emit({
      email: this.email(),
      firstname,
      lastname,
      currentSalesChannelKey: this.config.SALESCHANNEL,
    });
  }
}
