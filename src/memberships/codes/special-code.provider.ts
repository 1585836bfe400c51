/*
 * Asks the server about codes and carries the results into the store. Codes are first validated
 * and then redeemed as a promotion or a credit; an answer that lacks what was asked for becomes an
 * error, so subscribers see either a usable value or a failure. The redeeming streams dispatch
 * their actions themselves, before the subscriber gets the value, and each new subscription would
 * send the request again. Toasts share one promise, which puts them in a row.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { map, Observable, tap, timeout } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { CreditsActions } from '../../store/actions/credits.actions';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { PromotionActions } from '../../store/actions/promotion.actions';
import { SpecialCodeTrackingActions } from '../../store/actions/special-code-tracking.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Credit } from '../../store/model/credit';
import { Id, toKey } from '../../store/model/key';
import { toPerformanceReservation } from '../../store/model/reservation';
import { SpecialCodeType } from '../../store/model/seat.enums';
import { SpecialCode } from '../../store/model/special-code';
import { CreditsSelectors } from '../../store/selectors/credits.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';

/** The visitor waits for these answers and can do nothing else meanwhile. */
const CODE_TIMEOUT = 20_000;
/**
 * How long a toast stays, in milliseconds.
 */
const NOTICE = 2000;
/**
 * The kinds that validateCode$() lets through; a new member of the enum is accepted there without
 * further change.
 */
const KINDS = Object.values(SpecialCodeType);

/** An answer without what was asked for: the code is good for nothing. */
const fail = (): never => {
  // The return type never lets this stand as a value in ?? and in a conditional. Thrown inside
  // map, the error goes to the subscriber like a failed request.
  throw new Error('Nothing came of the code');
};

/** Codes of promotions and vouchers, and the credit that comes of them. */
@Injectable({ providedIn: 'root' })
export class SpecialCodeProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject<Store<RootState>>(Store);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  /** The last one gives way to the next. */
  private notice: Promise<HTMLIonToastElement | undefined> = Promise.resolve(undefined);

  /**
   * The answer may be null or have no items, so the caller has to be ready for both.
   */
  fetchOpenCredits(): Observable<{ items?: Credit[] } | null> {
    return this.get$('/credit/open');
  }

  validateCode$(specialCode: string, performanceId?: Id): Observable<SpecialCode> {
    const params = {
      specialCode,
      performanceId: performanceId === undefined ? undefined : toKey(performanceId),
    };
    // The code in the answer wins over the typed one. For "GIFT", an answer with only the type
    // CREDIT still yields "GIFT", so the host always has something to redeem.
    return this.get$<SpecialCode | null>('/specialcode/validate', params).pipe(
      timeout(CODE_TIMEOUT),
      // What only a newer app can redeem is good for nothing here.
      map((answer) =>
        answer?.type && KINDS.includes(answer.type)
          ? { ...answer, specialCode: answer.specialCode ?? specialCode }
          : fail(),
      ),
    );
  }

  redeemPromotionCode$(specialCode: string, performanceId?: Id): Observable<SpecialCode> {
    // The store is updated in tap, so it already holds the new prices when the subscriber receives
    // the answer.
    return this.get$<SpecialCode | null>('/specialcode/redeem/promotion', {
      specialCode,
      performanceId,
    }).pipe(
      timeout(CODE_TIMEOUT),
      map((answer) => answer ?? fail()),
      tap((answer) => this.takePromotion(answer, specialCode)),
    );
  }

  redeemCreditCode$(specialCode: string): Observable<Credit> {
    // The fetch stands before the check of the answer: the credits are loaded again even when the
    // answer brings none and the stream then fails.
    return this.get$<SpecialCode | null>('/specialcode/redeem/credit', { specialCode }).pipe(
      timeout(CODE_TIMEOUT),
      tap(() => this.store.dispatch(CreditsActions.fetch())),
      map((answer) => {
        // A null answer becomes an empty object, which ends in fail() like an answer without a
        // credit. The typed code steps in where voucherCode is missing.
        const { credit, voucherCode = specialCode } = answer ?? {};
        if (!credit) return fail();
        this.store.dispatch(SpecialCodeTrackingActions.addSuccess({ specialCode: voucherCode }));
        this.showToast('specialcode.credits.added');
        return credit;
      }),
    );
  }

  /**
   * Sends the sales channel in the body, whereas get$() puts it into the query. It sets no time
   * limit and leaves the answer as it is.
   */
  validateCodeExternal$(secretCode: string, eventId: Id): Observable<unknown> {
    const { BASE_API_URL, SALESCHANNEL: currentSalesChannelKey } = this.saleschannelConfig();
    return this.http.post(
      `${BASE_API_URL}/specialcode/external`,
      { secretCode, currentSalesChannelKey, eventId },
      { headers: mediaType('specialcode') },
    );
  }

  isCreditSelected(creditId: Id): boolean {
    // Reads the state of this moment; nothing is told to the caller when the choice changes later.
    return readNow(this.store, CreditsSelectors.isCreditSelected(creditId));
  }

  getSelectedCredits(): Credit[] {
    // A new array, so sorting or cutting it does not touch the collection in the store.
    return [...readNow(this.store, CreditsSelectors.selectSelectedCredits).values()];
  }

  toggleCredit(id: Id): void {
    this.store.dispatch(CreditsActions.toggle({ id }));
  }

  /**
   * Translates at once but shows later: each call joins the end of the chain, dismisses the toast
   * before it and then opens its own.
   */
  showToast(key: string, params?: object): void {
    const message = this.translate.instant(key, params);
    // The catch at the end keeps the chain going. Without it, one toast that fails would leave a
    // rejected promise behind, and no later one would appear.
    this.notice = this.notice
      .then((last) => last?.dismiss())
      .then(() => this.overlays.tell({ message, duration: NOTICE }))
      .catch(() => undefined);
  }

  /**
   * Each part of the answer is optional and taken over on its own; an answer with none of them
   * still counts as a success and shows the toast.
   */
  private takePromotion(answer: SpecialCode, specialCode: string): void {
    const { promotionCode = specialCode, performancePromotion } = answer;
    this.store.dispatch(SpecialCodeTrackingActions.addSuccess({ specialCode: promotionCode }));
    if (performancePromotion)
      this.store.dispatch(
        PromotionActions.fetchPerformancePromotionSuccess({ performancePromotion }),
      );
    const performanceId = answer.performanceReservationWrapper?.selected?.performanceId;
    // Without the id of the performance there is no key to store the reservation under, so it is
    // left out.
    if (answer.performanceReservationWrapper && performanceId !== undefined) {
      this.store.dispatch(
        PerformanceReservationActions.fetchSuccess({
          performanceId: toKey(performanceId),
          performanceReservation: toPerformanceReservation(answer.performanceReservationWrapper),
          checkForAlternatives: false,
        }),
      );
    }
    this.showToast('specialcode.popup.success');
    this.store.dispatch(CreditsActions.fetch());
  }

  /**
   * BASE_API_URL and the path are joined as they are, so the path must begin with a slash. The
   * sales channel is spread in last and wins over a parameter of the same name.
   */
  private get$<Answer>(path: string, params: object = {}): Observable<Answer> {
    const { BASE_API_URL, SALESCHANNEL } = this.saleschannelConfig();
    return this.http.get<Answer>(BASE_API_URL + path, {
      params: toHttpParams({ ...params, salesChannelKey: SALESCHANNEL }),
    });
  }
}
