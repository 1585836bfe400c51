import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, exhaustMap, finalize, map, filter, switchMap } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { openPersonalInformationForm } from '../../people/form/open-personal-information-form';
import { ProfileActions } from '../../store/actions/profile.actions';
import { ContactForm } from '../../store/model/reservation';
import { ProfileProvider } from './profile.provider';

/** Asks for what a house must know of its customer, and then goes on with what had to wait for it. */
@Injectable()
export class CustomerFormEffects {
  private readonly actions$ = inject(Actions);
  private readonly profileProvider = inject(ProfileProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);

  readonly updateRequiredCustomerValues$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ProfileActions.updateRequiredCustomerValues),
      exhaustMap(({ partnerId, continueAction }) =>
        this.profileProvider.fetchRequiredCustomerValuesForm$(partnerId).pipe(
          switchMap((contactForm) => this.fillIn(contactForm)),
          filter(Boolean),
          map(() => continueAction),
          catchError(() => EMPTY),
          finalize(() => void this.loadingProvider.dismiss()),
        ),
      ),
    ),
  );

  private async fillIn(contactForm: ContactForm): Promise<boolean> {
    await this.loadingProvider.dismiss();
    const data = await openPersonalInformationForm(this.overlays, { contactForm });
    return !!data?.canContinue;
  }
}
