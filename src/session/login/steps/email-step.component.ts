/*
 * Takes the address of the first step and hands it to the shared `LoginStore`. The answer does not
 * come back to this component: it lands in the store as address and token state.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { leaveField, validateBeforeSubmit } from '../../../core/forms/validate-before-submit';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { FormInputComponent } from '../../../ui/form-input/form-input.component';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { LoginStore } from '../login.store';

/** Asks for the address: the server knows what it needs next. */
@Component({
  selector: 'nv-email-step',
  templateUrl: './email-step.component.html',
  styleUrl: './email-step.component.scss',
  imports: [FormInputComponent, ReactiveFormsModule, SubmitButtonComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmailStepComponent {
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  /**
   * Not provided here, so it has to come from a parent. The later steps need the same instance, or
   * they would not find the address.
   */
  protected readonly store = inject(LoginStore);
  protected readonly appName = this.config.AppName;
  protected readonly showAdditionalMessage =
    this.config.APP_CONFIG.pages.loginPage?.showAdditionalMessage;
  /**
   * `Validators.email` lets an empty field pass, so `required` is needed beside it.
   */
  protected readonly emailForm = inject(NonNullableFormBuilder).group({
    email: ['', [Validators.required, Validators.email]],
  });

  @validateBeforeSubmit('emailForm')
  protected submitEmail(): void {
    leaveField();
    // A repeated submit does no harm: the store drops it while the first one is loading.
    this.store.checkUserType(this.emailForm.getRawValue().email);
  }
}
