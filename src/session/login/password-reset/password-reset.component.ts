/*
 * Requests the e-mail for a forgotten password and reports how it went. A loading overlay spans
 * the request and also keeps a second tap from sending another one. The outcome leaves as a store
 * action: a toast after success, an alert for an unknown address, or the general error alert for
 * anything else.
 */
import { HttpStatusCode } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, timeout } from 'rxjs';
import { LoadingProvider } from '../../../core/overlay/loading.provider';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { AlertActions } from '../../../store/actions/alert.actions';
import { ErrorActions } from '../../../store/actions/error.actions';
import { ToastActions } from '../../../store/actions/toast.actions';
import { ErrorContext } from '../../../store/model/api-error';
import { AuthProvider } from '../../data/auth.provider';
import { withSentence } from '../with-sentence';

/** Sends an e-mail to who has forgotten the password. */
@Component({
  selector: 'nv-password-reset',
  template: `
    <p>
      {{ 'auth.forgotpassword.text' | translate }}
      <button type="button" (click)="sendPasswordReset()">
        {{ 'auth.forgotpassword.noproblem' | translate }}
      </button>
    </p>
  `,
  styleUrl: '../sheet.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordResetComponent {
  readonly email = input.required<string>();
  private readonly store = inject(Store);
  private readonly authProvider = inject(AuthProvider);
  private readonly loadingProvider = inject(LoadingProvider);

  protected sendPasswordReset(): void {
    // While the overlay is up, a further tap ends here without a request.
    if (this.loadingProvider.isLoading) return;
    void this.loadingProvider.present();
    // The timeout turns a missing answer into an error, so the overlay cannot stay up for good.
    // `finalize` takes it down after success, failure and timeout alike, which is why neither
    // handler below does it.
    this.authProvider
      .sendPasswordReset$(this.email())
      .pipe(
        timeout(ANSWER_TIMEOUT),
        finalize(() => void this.loadingProvider.dismiss()),
      )
      .subscribe({
        next: () =>
          this.store.dispatch(
            ToastActions.create({
              options: {
                message: 'auth.forgotpassword.success',
                position: 'top',
                duration: 3000,
              },
            }),
          ),
        error: (error) => this.store.dispatch(this.explain(error)),
      });
  }

  /**
   * Returns the action and leaves the dispatch to the caller. A 401 is read as an unknown address.
   * A 500 gets the general alert, and so does a timeout: its error has no `status`, and undefined
   * is not 401.
   */
  private explain(error: { status?: number }) {
    if (error.status !== HttpStatusCode.Unauthorized)
      return ErrorActions.presentErrorAlert({
        error: withSentence(error),
        context: ErrorContext.LOGIN,
      });
    const options = { header: 'auth.whoops', subHeader: 'auth.unknownemail', buttons: ['OK'] };
    return AlertActions.create({ options });
  }
}
