/*
 * Shows the two password inputs of a form that the parent owns, and derives from its errors which
 * hints are due. Form errors are not signals, so the form's events are turned into one, and both
 * hints are computed anew with each event.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { FormInputComponent } from '../../../ui/form-input/form-input.component';
import { PasswordRulesComponent } from './password-rules.component';

/** A password and its repetition: the controls `password` and `confirmPassword` of the form. */
@Component({
  selector: 'nv-new-password',
  templateUrl: './new-password.component.html',
  styleUrl: '../sheet.scss',
  imports: [FormInputComponent, PasswordRulesComponent, ReactiveFormsModule, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewPasswordComponent {
  readonly form = input.required<FormGroup>();
  readonly label = input.required<string>();
  /**
   * `switchMap` leaves the old form's events when the parent passes in another form. The value
   * itself is unused; it only tells that something has happened.
   */
  private readonly changes = toSignal(
    toObservable(this.form).pipe(switchMap((form) => form.events)),
  );
  /**
   * Reading `changes` makes this depend on the form's events. A missing password is not a weak
   * one: with `required` as the only error the result is false, with a broken rule beside it true.
   */
  protected readonly isTooWeak = computed(() => {
    this.changes();
    const errors = this.form().get('password')?.errors ?? {};
    return Object.keys(errors).some((error) => error !== 'required');
  });
  protected readonly isNotSame = computed(() => {
    this.changes();
    return this.form().hasError('notSame');
  });
}
