/*
 * Asks for a password before the logout and registers the user with it. The form is checked first,
 * then the name and address from the store go out with the new password in one `registerTokenUser`
 * action. This component does not wait for a success; it listens for failures only, to release the
 * button again. Whoever waits for the end of the question hears it through `closed$`, whether the
 * user dismisses the prompt or it is destroyed in another way.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { validateBeforeSubmit } from '../../../core/forms/validate-before-submit';
import { notSameValidator } from '../../../core/forms/validators';
import { AuthActions } from '../../../store/actions/auth.actions';
import { ErrorActions } from '../../../store/actions/error.actions';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { RootState } from '../../../store/state/root.state';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { LogoutQuestion } from '../../data/logout-question';
import { NewPasswordComponent } from '../new-password/new-password.component';
import { newPasswordValidators } from '../new-password/password-validators';

/** Before the logout from an account without a password: the user could not come back. */
@Component({
  selector: 'nv-logout-password-prompt',
  templateUrl: './logout-password-prompt.component.html',
  styleUrl: './logout-password-prompt.component.scss',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    NewPasswordComponent,
    ReactiveFormsModule,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LogoutPasswordPromptComponent {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly question = inject(LogoutQuestion);
  private readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  protected readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;
  protected readonly isSending = signal(false);
  /**
   * `newPasswordValidators` calls `inject`, so the form has to be built in a field initializer or
   * the constructor. The comparison sits on the group because it needs both controls, and its
   * error is found there too, not on a control.
   */
  protected readonly profileForm = inject(NonNullableFormBuilder).group(
    {
      password: ['', newPasswordValidators()],
      confirmPassword: ['', Validators.required],
    },
    { validators: notSameValidator('password', 'confirmPassword') },
  );

  constructor() {
    // Covers every way the prompt can go, such as a modal closed from outside. After `dismiss` it
    // is a second signal, so listeners of `closed$` must cope with two.
    inject(DestroyRef).onDestroy(() => this.question.closed$.next());
    // The logout ends in a reload; only a failure leads back here.
    inject(Actions)
      .pipe(ofType(AuthActions.apiError, ErrorActions.presentErrorAlert), takeUntilDestroyed())
      .subscribe(() => this.isSending.set(false));
  }

  /**
   * The name must match the form's field in this class; it is a string, so a rename has to change
   * both.
   */
  @validateBeforeSubmit('profileForm')
  protected setPassword(): void {
    // Without a user in the store, or with a field undefined, empty strings are sent instead.
    const { firstname = '', lastname = '', email = '' } = this.user() ?? {};
    const { password } = this.profileForm.getRawValue();
    // Set before the dispatch: a failure that comes back at once would otherwise be overwritten,
    // and the prompt would stay in its sending state.
    this.isSending.set(true);
    this.store.dispatch(
      AuthActions.registerTokenUser({ user: { firstname, lastname, email, password } }),
    );
  }

  protected dismiss(): void {
    // The answer goes out before the modal starts to close, so nobody has to wait for the
    // animation. Outside an `ion-modal` the second line does nothing.
    this.question.closed$.next();
    void this.host.closest('ion-modal')?.dismiss();
  }
}
