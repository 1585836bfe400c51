import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { FormlyFieldConfig } from '@ngx-formly/core';
import { EMPTY, exhaustMap, finalize, Observable, Subject, tap, timeout, catchError } from 'rxjs';
import { ErrorProvider } from '../../../core/errors/error.provider';
import { Overlays } from '../../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { parseFields } from '../../../people/form/filled-form';
import { LoginService } from '../../../session/login/login.service';
import { PaymentActions } from '../../../store/actions/payment.actions';
import { ApiErrorBody, ErrorContext } from '../../../store/model/api-error';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { LoadingState } from '../../../store/model/content.enums';
import { ContributionOption } from '../../../store/model/contribution';
import { PaymentSelectors } from '../../../store/selectors/payment.selectors';
import { RootState } from '../../../store/state/root.state';
import { stopCheckout } from '../../data/stop-checkout';
import { ContributionService } from '../contribution.service';

/** An offer with the answers to its own form. */
interface Donation {
  contributionOption: ContributionOption;
  model: object;
}

/** One donation, from the amount to the checkout. */
@Injectable()
export class ContributionOptionStore {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly contributions = inject(ContributionService);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly overlays = inject(Overlays);
  private readonly destroyRef = inject(DestroyRef);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly isCheckingCart = this.store.selectSignal(PaymentSelectors.isFetching);
  private readonly donations$ = new Subject<Donation>();

  readonly loadingState = signal<LoadingState | { errorMsg?: string }>(LoadingState.INIT);
  readonly contributionOption = signal<ContributionOption | null>(null);
  /** Null: a free amount is still to be typed. */
  readonly selectedAmount = signal<number | null>(0);
  readonly loading = computed(
    () => this.loadingState() === LoadingState.LOADING || this.isCheckingCart(),
  );
  readonly hasFailed = computed(() => typeof this.loadingState() === 'object');
  /** The option's own questions; null when it has none. */
  readonly fields = signal<FormlyFieldConfig[] | null>(null);

  constructor() {
    this.donations$
      .pipe(
        inject(LoginService).checkAuthentication(),
        exhaustMap(({ payload }) => this.donate$(payload)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  updateAmount(amount: number | null): void {
    this.selectedAmount.set(amount);
  }

  fetchContributionOption(contributionOptionId: number): void {
    this.loadingState.set(LoadingState.LOADING);
    this.contributions
      .getContributionOption$({ contributionOptionId, forceRefresh: true })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (option: ContributionOption | null) => {
          if (!option) return this.loadingState.set({});
          this.fields.set(this.readForm(option));
          this.contributionOption.set(option);
          this.loadingState.set(LoadingState.LOADED);
        },
        error: ({ error }: { error?: ApiErrorBody }) =>
          this.loadingState.set({ errorMsg: error?.errorStatusLabel }),
      });
  }

  continueToPayment(donation: Donation): void {
    if ((this.selectedAmount() ?? 0) > 0) this.donations$.next(donation);
  }

  leave(): void {
    stopCheckout(this.store);
  }

  private donate$({ contributionOption: { id, partnerId = '' }, model }: Donation) {
    this.loadingState.set(LoadingState.LOADING);
    const request = {
      contributionOptionId: id,
      amount: this.selectedAmount() ?? 0,
      customData: JSON.stringify(model),
      salesChannelKey: this.saleschannelConfig().SALESCHANNEL,
    };
    const redirectUrl = ['payment', 'checkout'];
    return this.contributions.addContribution$(request).pipe(
      timeout(ANSWER_TIMEOUT),
      tap(() => this.store.dispatch(PaymentActions.isBookable({ partnerId, redirectUrl }))),
      catchError((error): Observable<never> => {
        void this.errorProvider.presentErrorAlert(error, ErrorContext.CONTRIBUTION);
        return EMPTY;
      }),
      finalize(() => this.loadingState.set(LoadingState.LOADED)),
    );
  }

  private readForm({ form }: ContributionOption): FormlyFieldConfig[] | null {
    if (!form) return null;
    const fields = parseFields(form);
    if (!fields) {
      const subHeader = 'contribution-option.form.jsonerror';
      void this.overlays.ask({ subHeader, buttons: ['Ok'] });
      return null;
    }
    return fields;
  }
}
