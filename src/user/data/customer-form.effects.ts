/*
 * Fetches the form for the data a partner requires, has the customer fill it in on a sheet, and
 * dispatches the action that was waiting only if the sheet reports that it can continue. Every
 * other outcome ends without that action, and a failure also shows an alert.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, exhaustMap, filter, finalize, map, switchMap, takeUntil } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { openPersonalInformationForm } from '../../people/form/open-personal-information-form';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ErrorContext } from '../../store/model/api-error';
import { ContactForm } from '../../store/model/reservation';
import { CustomerRequirementError } from '../../store/model/seat.enums';
import { ProfileProvider } from './profile.provider';

const { MISSING_REQUIRED_CUSTOMER_VALUES } = CustomerRequirementError;

/** Asks for what a house must know of its customer, and then goes on with what had to wait for it. */
@Injectable()
export class CustomerFormEffects {
  private readonly actions$ = inject(Actions);
  private readonly profileProvider = inject(ProfileProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly movingOn$ = injectMovingOn();

  /**
   * While one form is being fetched or filled in, exhaustMap ignores further requests, so no
   * second sheet opens on top. The takeUntil stands before switchMap: it stops a pending fetch but
   * not a sheet already open, which is why fillIn passes movingOn$ on as well.
   */
  readonly updateRequiredCustomerValues$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.updateRequiredCustomerValues),
      exhaustMap(({ partnerId, continueAction }) =>
        this.profileProvider.fetchRequiredCustomerValuesForm$(partnerId).pipe(
          takeUntil(this.movingOn$),
          switchMap((contactForm) => this.fillIn(contactForm)),
          filter(Boolean),
          map(() => continueAction),
          catchError(() => {
            // Without the form the visitor can still go to the profile.
            void this.errorProvider.presentErrorAlert(
              MISSING_REQUIRED_CUSTOMER_VALUES,
              ErrorContext.GENERIC,
            );
            // Completes without a value, so the waiting action is dropped while the effect stays
            // ready for the next request.
            return EMPTY;
          }),
          finalize(() => void this.loadingProvider.dismiss()),
        ),
      ),
    ),
  );

  private async fillIn(contactForm: ContactForm | null): Promise<boolean> {
    // The rejected promise ends up in the catchError of the effect, like a failed request.
    if (!contactForm) throw new Error('Nobody says which data are missing');
    // Takes the indicator away before the sheet appears. The finalize of the effect dismisses
    // again, for the paths that never get this far.
    await this.loadingProvider.dismiss();
    const data = await openPersonalInformationForm(this.overlays, { contactForm }, this.movingOn$);
    // A sheet closed without data gives undefined and so false, which filter(Boolean) then holds
    // back.
    return !!data?.canContinue;
  }
}
