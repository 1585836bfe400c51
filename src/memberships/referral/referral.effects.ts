/*
 * Connects login, registration and finished orders with the referral provider. Each effect listens
 * for one action and leaves the work to the provider; none of them sends an action back to the
 * store, hence dispatch: false throughout.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, filter, mergeMap } from 'rxjs';
import { carryOut } from '../../core/errors/carry-out';
import { AuthActions } from '../../store/actions/auth.actions';
import { PaymentActions } from '../../store/actions/payment.actions';
import { ReferralProvider } from './referral.provider';

/** An invitation counts for whoever is new here. */
@Injectable()
export class ReferralEffects {
  private readonly actions$ = inject(Actions);
  private readonly referralProvider = inject(ReferralProvider);

  /**
   * Tells an existing customer that the invitation does not apply. The filter reads the click id
   * at the moment of the login, so ordinary logins pass without an alert.
   */
  readonly alreadyRegistered$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.loginExistingUserSuccess),
        filter(() => !!this.referralProvider.getReferralLinkClickId()),
        carryOut(() => this.referralProvider.showAlreadyRegisteredAlert()),
      ),
    { dispatch: false },
  );

  /**
   * Needs no filter, as createReferralCredit() itself returns early when there is no click id.
   */
  readonly createCreditRegisteredSmooth$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthActions.registerSuccess),
        carryOut(() => this.referralProvider.createReferralCredit()),
      ),
    { dispatch: false },
  );

  /**
   * The error is caught inside mergeMap, so a failed report ends only itself and later orders are
   * still reported. Reports of orders in quick succession run side by side without cancelling one
   * another.
   */
  readonly finishedOrder$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PaymentActions.finished),
        mergeMap(() => this.referralProvider.reportFinishedOrder$().pipe(catchError(() => EMPTY))),
      ),
    { dispatch: false },
  );
}
