/*
 * Takes a selection through the steps that can hold up its reservation: required promotions,
 * login, entry regulations and contact form. Each step lets the selection pass or ends the run,
 * and after a no the later ones are not asked. The steps that open a sheet first dismiss the
 * loading overlay, and they stop waiting when hasLeft$ reports that the visitor has left. The
 * result is the selection itself, a copy marked with refusedContact, or undefined.
 */
import { inject, Injectable } from '@angular/core';
import { Actions } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, takeUntil } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { openPersonalInformationForm } from '../../people/form/open-personal-information-form';
import { LoginService } from '../../session/login/login.service';
import { AlertActions } from '../../store/actions/alert.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { joinLabels } from '../../store/format/text';
import { EventItem } from '../../store/model/event';
import { toKey } from '../../store/model/key';
import { ReservationAlternative } from '../../store/model/reservation';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { hasLeft$ } from '../data/has-left';
import { lacksRequiredPromotion } from '../data/reservation-validator';

/** What stands between the chosen seats and their reservation. */
@Injectable({ providedIn: 'root' })
export class ReservationHooks {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly loginService = inject(LoginService);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  /**
   * True from the start of run until it settles. The service is a root singleton with one flag, so
   * runs must not overlap: the first to end would reset it for the other. In
   * ReservationHooksEffects exhaustMap sees to that.
   */
  isRunning = false;

  /** The selection to reserve; undefined when one of the steps ended it. */
  async run(
    selected: ReservationAlternative,
    eventItem: EventItem,
  ): Promise<ReservationAlternative | undefined> {
    this.isRunning = true;
    try {
      return await this.goThrough(selected, eventItem);
    } finally {
      // Reset after a throw as well; otherwise a failed step would leave the flag set.
      this.isRunning = false;
    }
  }

  private async goThrough(
    selected: ReservationAlternative,
    eventItem: EventItem,
  ): Promise<ReservationAlternative | undefined> {
    // The order counts: && stops at the first no, so nobody is asked to log in for a selection
    // that lacks a promotion.
    const isReady =
      this.hasRequiredPromotions(selected) &&
      (await this.isLoggedIn(selected)) &&
      (await this.acceptsEntryRegulations(selected, eventItem));
    return isReady ? this.checkCustomerForm(selected) : undefined;
  }

  private hasRequiredPromotions({
    requiredPromotions = [],
    seatReservations,
  }: ReservationAlternative): boolean {
    // A seat that is kept free is nobody's ticket.
    const isMissing = seatReservations.some(
      ({ gapSeat, promotionId }) =>
        !gapSeat && lacksRequiredPromotion(requiredPromotions, promotionId),
    );
    if (!isMissing) return true;
    // Names every required promotion, not just the one a seat lacks: one label takes the singular
    // text, two or more the plural.
    const labels = requiredPromotions.map(({ promotionLabel }) => promotionLabel);
    const subHeader = this.translate.instant(
      labels.length > 1
        ? 'promotion.required-promotion.message.promotion-plural'
        : 'promotion.required-promotion.message.promotion-singular',
      { promotionLabels: joinLabels(labels, this.translate) },
    );
    const header = 'promotion.required-promotion.header';
    this.store.dispatch(AlertActions.create({ options: { header, subHeader, buttons: ['OK'] } }));
    return false;
  }

  private async isLoggedIn({ performanceId }: ReservationAlternative): Promise<boolean> {
    if (readNow(this.store, AuthSelectors.authenticated)) return true;
    await this.loadingProvider.dismiss();
    // When the visitor leaves first, takeUntil completes the stream without a value. The default
    // turns that into false, where firstValueFrom would otherwise reject with an EmptyError.
    const login$ = this.loginService.sheet$.pipe(takeUntil(hasLeft$(this.actions$, performanceId)));
    if (!(await firstValueFrom(login$, { defaultValue: false }))) return false;
    // What was good for a stranger may cost a member less.
    this.store.dispatch(
      PerformanceReservationActions.clearPreviousReservation({
        performanceId: toKey(performanceId ?? ''),
      }),
    );
    return true;
  }

  private async acceptsEntryRegulations(
    { performanceId }: ReservationAlternative,
    { additionalEventInfo }: EventItem,
  ): Promise<boolean> {
    const partnerInformation = additionalEventInfo?.partnerInformation;
    const { consentRequired, entryRegulationsText, entryRegulationsLink } =
      partnerInformation ?? {};
    // Consent without a text or a link leaves nothing to show, so the step passes. Either of the
    // two is enough to open the sheet.
    if (!consentRequired || !(entryRegulationsText || entryRegulationsLink)) return true;
    await this.loadingProvider.dismiss();
    const { data } = await this.overlays.openSheet<{ canContinue: boolean }>({
      component: import('./entry-regulations-modal.component').then(
        ({ EntryRegulationsModalComponent }) => EntryRegulationsModalComponent,
      ),
      componentProps: { partnerInformation },
      until$: hasLeft$(this.actions$, performanceId),
    });
    // A sheet that closes without an answer has no data, which counts as a no.
    return !!data?.canContinue;
  }

  /** The customer's own data. Those of each ticket are asked for in the cart. */
  private async checkCustomerForm(
    selected: ReservationAlternative,
  ): Promise<ReservationAlternative | undefined> {
    const { contactForm, performanceId } = selected;
    if (!contactForm || contactForm.perTicket) return selected;
    await this.loadingProvider.dismiss();
    const data = await openPersonalInformationForm(
      this.overlays,
      { contactForm },
      hasLeft$(this.actions$, performanceId),
    );
    // A refusal does not end the run: it goes on with a marked copy, and the selection that came
    // in stays unchanged. Closing with canContinue false, or without data, does end it.
    if (data?.refuse) return { ...selected, refusedContact: true };
    return data?.canContinue ? selected : undefined;
  }
}
