/*
 * Talks to the server about stored cards and carries the check of a new one through the store. The
 * methods ending in $ send nothing until they are subscribed to and leave errors to the
 * subscriber; their namesakes without it subscribe themselves and deal with errors. For a new
 * card, checkCreditCard asks, checkedCreditCard brings the verdict and clearCreditCardCheck
 * forgets it, so that sheet and fields need not know each other.
 */
import { HttpClient } from '@angular/common/http';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { finalize, map, Observable, take, tap, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { Overlays } from '../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../core/server/answer-timeout';
import { mediaType } from '../../core/server/media-type';
import { toHttpParams } from '../../core/server/query-params';
import { PayoneActions } from '../../store/actions/payone.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import {
  CreditCardCheckResponse,
  CreditCardInfo,
  PayoneRequestInfo,
} from '../../store/model/payment';
import { CardFieldsConfig, createFieldsConfig, PayoneClient, PayoneRequest } from './card-fields';

/** The cards on a customer's account, and what the processor of new ones needs to know. */
@Injectable({ providedIn: 'root' })
export class CreditCardProvider {
  private readonly http = inject(HttpClient);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly overlays = inject(Overlays);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Ids whose deletion is on the way, shared by all callers of this single instance.
   */
  private readonly deleting = new Set<number>();

  /**
   * Besides returning the list it puts it into the store. An empty answer becomes an empty list;
   * after an error the store keeps what it had.
   */
  fetchCreditCardInfos$(): Observable<CreditCardInfo[]> {
    return this.http
      .get<CreditCardInfo[] | null>(this.addressOf('/creditcard'), {
        headers: mediaType('creditcardinfo-list'),
        params: this.params,
      })
      .pipe(
        map((creditCards) => creditCards ?? []),
        tap((creditCards) =>
          this.store.dispatch(PayoneActions.fetchCreditCardInfosSuccess({ creditCards })),
        ),
      );
  }

  /**
   * For callers that only want the store refreshed: a failure goes to the error handler, not to
   * the visitor.
   */
  fetchCreditCardInfos(): void {
    this.fetchCreditCardInfos$()
      .pipe(take(1))
      .subscribe({ error: (error) => this.errorHandler.handleError(error) });
  }

  /**
   * Sets no time limit; the add-card sheet adds its own.
   */
  getPayoneInfos$(): Observable<PayoneRequestInfo> {
    return this.http.get<PayoneRequestInfo>(this.addressOf('/creditcardinfos/paymentInfo'), {
      params: this.params,
    });
  }

  /**
   * Does not refresh the list in the store. The answer may be empty despite its type, which
   * CardSaving allows for.
   */
  addCreditCard$(creditCardInfo: CreditCardInfo): Observable<CreditCardInfo> {
    return this.http.post<CreditCardInfo>(this.addressOf('/creditcard'), creditCardInfo, {
      headers: mediaType('creditcardinfo'),
      params: this.params,
    });
  }

  /** Whatever comes of it, the list is read anew. */
  deleteCreditCard$(id: number): Observable<unknown> {
    // Giving up after the timeout does not tell whether the server has deleted the card. The
    // finalize below runs on success, error and timeout alike, so the fresh list settles it.
    return this.http.delete(this.addressOf(`/creditcard/${id}`), { params: this.params }).pipe(
      timeout(ANSWER_TIMEOUT),
      finalize(() => this.fetchCreditCardInfos()),
    );
  }

  deleteCreditCard(id: number): void {
    // The card is still there to be tapped while its request is on the way.
    if (this.deleting.has(id)) return;
    // Noted before the request starts and removed however it ends, so a card whose deletion failed
    // can be tried again.
    this.deleting.add(id);
    this.deleteCreditCard$(id)
      .pipe(
        take(1),
        finalize(() => this.deleting.delete(id)),
      )
      .subscribe({
        // A timeout has no status and a lost connection has status 0; both get the text for a
        // missing answer. An error with a status, such as 404, is passed on whole.
        error: (error: { status?: number }) =>
          void this.errorProvider.presentErrorAlert(
            error.status ? error : 'user.payment.delete.unanswered',
          ),
      });
  }

  /**
   * Reaches the fields through selectShouldCheck, to which CardCheck is subscribed.
   */
  checkCreditCard(): void {
    this.store.dispatch(PayoneActions.check());
  }

  /**
   * Despite the name of the action, refusals pass through here too; the status inside tells them
   * apart.
   */
  checkedCreditCard(creditCardCheckResponse: CreditCardCheckResponse): void {
    this.store.dispatch(PayoneActions.checkSuccess({ creditCardCheckResponse }));
  }

  /**
   * Called once a valid card has been taken over, and again when the sheet is destroyed.
   */
  clearCreditCardCheck(): void {
    this.store.dispatch(PayoneActions.clear());
  }

  /**
   * Renames requestType and responseType to the processor's spelling and copies the other fields
   * one by one, so anything else in info is not sent. Fields missing in info stay undefined.
   */
  buildPayoneRequest(info: PayoneRequestInfo): PayoneRequest {
    return {
      request: info.requestType,
      responsetype: info.responseType,
      mode: info.mode,
      mid: info.mid,
      aid: info.aid,
      portalid: info.portalid,
      encoding: info.encoding,
      storecarddata: info.storecarddata,
      hash: info.hash,
    };
  }

  /**
   * Picks the processor's texts by the app's current language; for a language it lacks, undefined
   * is passed on.
   */
  getPayoneConfig(payone: PayoneClient, onCardType: (cardType: string) => void): CardFieldsConfig {
    const language = payone.ClientApi.Language[this.translate.getCurrentLang() ?? ''];
    return createFieldsConfig(language, onCardType);
  }

  /** Confirmed without data: the visitor wants to enter a new card. */
  presentCreditCardPicker(
    cards: readonly CreditCardInfo[],
  ): Promise<{ data?: CreditCardInfo; role?: string }> {
    // The picker is imported when it is first wanted. It opens at 0.4 of the height, and the stop
    // at 0 lets it be dragged shut.
    return this.overlays.openSheet<CreditCardInfo>({
      component: import('./picker/credit-card-picker.component').then(
        ({ CreditCardPickerComponent }) => CreditCardPickerComponent,
      ),
      componentProps: { cards },
      breakpoints: [0, 0.4],
      initialBreakpoint: 0.4,
    });
  }

  /**
   * Read from the configuration for each request, so a changed sales channel counts from the next
   * one on.
   */
  private get params() {
    return toHttpParams({ salesChannelKey: this.saleschannelConfig().SALESCHANNEL });
  }

  /**
   * Plain joining, so the path must begin with a slash: /api and /creditcard/7 give
   * /api/creditcard/7.
   */
  private addressOf(path: string): string {
    return this.saleschannelConfig().BASE_API_URL + path;
  }
}
