/*
 * Takes a typed code through its first check and shows the wait for everything that follows. A
 * code with the prefix "ref-" is redeemed here through the invitations; any other is validated by
 * the server and emitted to the host. The host then passes its own request to redeem(), so that
 * the spinner, the error alert and the return of the code to the field stay in one place. A shared
 * count of running requests drives the spinner and blocks a second submission.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, finalize, Observable, takeUntil } from 'rxjs';
import { ErrorProvider } from '../../../core/errors/error.provider';
import { leaveField } from '../../../core/forms/validate-before-submit';
import { injectMovingOn } from '../../../core/navigation/moving-on';
import { Overlays } from '../../../core/overlay/overlays';
import { SpecialCodeTrackingActions } from '../../../store/actions/special-code-tracking.actions';
import { ApiErrorBody, ErrorContext } from '../../../store/model/api-error';
import { Id } from '../../../store/model/key';
import { SpecialCode } from '../../../store/model/special-code';
import { SubmitButtonComponent } from '../../../ui/submit-button/submit-button.component';
import { InvitationCodes } from '../invitation-codes';
import { SpecialCodeProvider } from '../special-code.provider';

/** Takes a code and says what it is worth; its host redeems it. */
@Component({
  selector: 'nv-special-code-input',
  template: `
    <form [formGroup]="form" (ngSubmit)="validateCode()">
      <input
        formControlName="specialCode"
        autocomplete="off"
        autocapitalize="off"
        spellcheck="false"
        enterkeyhint="done"
        [placeholder]="'specialcode.placeholder' | translate"
        [attr.aria-label]="'specialcode.placeholder' | translate"
      />
      <nv-submit-button fill="outline" [loading]="isWaiting()">
        {{ 'specialcode.button.validate' | translate }}
      </nv-submit-button>
    </form>
  `,
  styleUrl: './special-code-input.component.scss',
  imports: [ReactiveFormsModule, SubmitButtonComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpecialCodeInputComponent {
  readonly performanceId = input<Id>();
  readonly nvValidationResponse = output<SpecialCode>();
  private readonly store = inject(Store);
  private readonly specialCodeProvider = inject(SpecialCodeProvider);
  private readonly invitationCodes = inject(InvitationCodes);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly overlays = inject(Overlays);
  private readonly movingOn$ = injectMovingOn();
  /**
   * Created in a field because takeUntilDestroyed needs an injection context when it gets no
   * DestroyRef; inside validateSpecialCode there would be none.
   */
  private readonly untilDestroyed = takeUntilDestroyed<SpecialCode>();
  /**
   * The trimmed code of the latest submission. The form is emptied once a code is validated, so
   * giveBack() could not find it there any more.
   */
  private lastCode = '';

  /**
   * A count and not a flag, because waits overlap: the host may start redeeming while the
   * validation is still delivering its answer. The count then goes 1, 2, 1, 0 and the spinner
   * never stops in between.
   */
  private readonly requests = signal(0);
  protected readonly isWaiting = computed(() => this.requests() > 0);
  protected readonly form = inject(NonNullableFormBuilder).group({
    specialCode: ['', Validators.required],
  });

  /** A code that did nothing after all: the visitor may mend it. */
  giveBack(): void {
    // Fills only an empty field, so a new code typed in the meantime is not overwritten.
    if (!this.form.getRawValue().specialCode) this.form.setValue({ specialCode: this.lastCode });
  }

  /** Shows that the host redeems the code, and gives back one that comes to nothing. */
  redeem<Answer>(answer$: Observable<Answer>): Observable<Answer> {
    // A failure ends as a plain completion without a value. The host therefore needs no error
    // handler, but must not count on its next callback being called.
    return this.wait(answer$).pipe(
      catchError((error) => {
        this.giveBack();
        void this.errorProvider.presentErrorAlert(error, ErrorContext.SPECIALCODE);
        return EMPTY;
      }),
    );
  }

  protected validateCode(): void {
    // Submitting with the enter key would otherwise start a second request while the first is
    // running.
    if (this.isWaiting()) return;
    // " GIFT " becomes "GIFT", and a field of nothing but spaces counts as empty.
    const code = this.form.getRawValue().specialCode.trim();
    if (!code) {
      void this.overlays.ask({ subHeader: 'specialcode.popup.entercode', buttons: ['OK'] });
      return;
    }
    leaveField();
    this.lastCode = code;
    // Upper and lower case are equal here, so "Ref-a1" is an invitation; the hyphen is needed, and
    // "REFA1" goes the other way.
    if (/^ref-/i.test(code)) this.validateReferralCode(code);
    else this.validateSpecialCode(code);
  }

  private validateReferralCode(code: string): void {
    this.wait(this.invitationCodes.redeem$(code)).subscribe({
      // The non-nullable form resets to its initial empty text rather than to null, which the
      // trim() in validateCode() relies on. After a failure there is no reset, and the code stays
      // in the field.
      next: () => this.form.reset(),
      error: (error) => this.errorProvider.presentErrorAlert(error, ErrorContext.REFERRAL),
    });
  }

  private validateSpecialCode(specialCode: string): void {
    const answer$ = this.specialCodeProvider.validateCode$(specialCode, this.performanceId());
    this.wait(answer$)
      .pipe(takeUntil(this.movingOn$), this.untilDestroyed)
      .subscribe({
        next: (answer) => {
          // The reset has to come before the emit: a host that turns the code down at once calls
          // giveBack(), and a later reset would wipe out what it restored.
          this.form.reset();
          this.nvValidationResponse.emit(answer);
        },
        error: (error) => {
          this.store.dispatch(SpecialCodeTrackingActions.addError({ error, specialCode }));
          void this.explain(error);
        },
      });
  }

  /** A house may have conditions of its own for a code. */
  private async explain(error: { error?: ApiErrorBody | null }): Promise<void> {
    // An error thrown by the app itself, or an answer with an empty body, has no such text and
    // gets the general alert.
    const message = error.error?.promotionClientDescription;
    if (!message) return this.errorProvider.presentErrorAlert(error, ErrorContext.SPECIALCODE);
    await this.overlays.ask({
      header: 'specialcode.error.title',
      subHeader: 'specialcode.error.subTitle',
      message,
      buttons: ['OK'],
    });
  }

  /**
   * Counts up when it is called, but down only when the returned stream ends. That stream must
   * therefore be subscribed to exactly once, or the count never returns to zero and the form stays
   * blocked.
   */
  private wait<Answer>(answer$: Observable<Answer>): Observable<Answer> {
    this.requests.update((count) => count + 1);
    // finalize runs on completion, on failure and on unsubscribing alike.
    return answer$.pipe(finalize(() => this.requests.update((count) => count - 1)));
  }
}
