/*
 * Stands between the store and the processor's frames. Opening loads the script and builds the
 * fields; from then on a request in the store starts a check, whose verdict arrives through a
 * global function. Missing fields, incomplete input and silence are turned into verdicts of the
 * same shape, so each check ends in finish and goes back to the store. The global name is shared
 * by all forms, and the newest one owns it.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { CreditCardCheckResponse, PayoneRequestInfo } from '../../../store/model/payment';
import { CreditCardCheckStatus } from '../../../store/model/payment.enums';
import { PayoneSelectors } from '../../../store/selectors/payone.selectors';
import { readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { ScriptService } from '../../vendors/script.service';
import { CardFields, PayoneClient } from '../card-fields';
import { CreditCardProvider } from '../credit-card.provider';
import { UNREACHABLE } from '../unreachable';

declare global {
  interface Window {
    /** The processor calls it by name with its verdict on a card. */
    processPayoneResponse?: (response: CreditCardCheckResponse) => void;
  }
}

/** The processor's fields of one form, and its verdict on what is in them. */
@Injectable()
export class CardCheck {
  /**
   * Becomes true once the fields object is built, which does not mean that the frames have
   * finished loading.
   */
  readonly hasFields = signal(false);
  /** Whether the card that is found valid stays on the account. */
  remember = (): boolean => false;

  private readonly store = inject<Store<RootState>>(Store);
  private readonly provider = inject(CreditCardProvider);
  private readonly scripts = inject(ScriptService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * Unset until the script has loaded and the fields are built; a check before that is refused.
   */
  private fields?: CardFields;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    // Kept in a constant because the clean-up has to compare this very function with what is then
    // on the window.
    const answer = (response: CreditCardCheckResponse) => this.finish(response);
    window.processPayoneResponse = answer;
    this.destroyRef.onDestroy(() => {
      // Otherwise a check still open would be refused after its form is gone.
      clearTimeout(this.timer);
      // A newer form may have put its own there.
      if (window.processPayoneResponse === answer) delete window.processPayoneResponse;
    });
    // The store emits on changes only, so the flag has to fall back to false before another check
    // can start.
    this.store
      .select(PayoneSelectors.selectShouldCheck)
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.check());
  }

  /** Loads the processor's script and lets it draw its fields. */
  open(info: PayoneRequestInfo, onFailure: () => void): void {
    // Alerts the visitor and leaves the rest, such as closing, to the caller. A script that fails
    // after the form is gone is ignored.
    const fail = () => {
      if (this.destroyRef.destroyed) return;
      void this.overlays.ask(UNREACHABLE);
      onFailure();
    };
    const draw = (payone: PayoneClient) => {
      if (this.destroyRef.destroyed) return;
      // An error while building the configuration or the fields is treated like a script that did
      // not load.
      try {
        const config = this.provider.getPayoneConfig(payone, (type) => console.debug(type));
        const request = this.provider.buildPayoneRequest(info);
        // The elements named in FIELD_IDS must be on the page by now, as the frames are put into
        // them.
        this.fields = new payone.ClientApi.HostedIFrames(config, request);
        this.hasFields.set(true);
      } catch {
        fail();
      }
    };
    const { payoneScript } = this.saleschannelConfig().payment;
    // With no script configured the failure is reported at once, before open returns.
    if (payoneScript) this.scripts.registerScript(payoneScript, 'Payone', draw, fail);
    else fail();
  }

  /**
   * Goes from the cheapest test to the dearest: the processor is asked only when there are fields
   * and all of them are filled.
   */
  private check(): void {
    if (!this.fields) {
      this.refuse('payment.options.creditcard.toast.custom.missing');
    } else if (!this.fields.isComplete()) {
      this.refuse('payment.options.creditcard.toast.custom.partlyfilledin');
    } else {
      const isSilent = () => this.refuse('user.payment.addcc.payone.title');
      // Started before the question, because the answer may come within the call. Set afterwards,
      // the timer would outlive its check and could refuse a later one.
      this.timer = setTimeout(isSilent, ANSWER_TIMEOUT);
      // The processor gets a name, not a function, so it must match the property set in the
      // constructor.
      this.fields.creditCardCheck('processPayoneResponse');
    }
  }

  /**
   * Carries no error code, so the sheet shows this sentence as it is; hence it is translated here.
   */
  private refuse(key: string): void {
    const customerrormessage = this.translate.instant(key);
    this.finish({ status: CreditCardCheckStatus.ERROR, customerrormessage });
  }

  /**
   * Verdicts of the processor, refusals and the timeout all end here; the first to arrive settles
   * the check.
   */
  private finish(response: CreditCardCheckResponse): void {
    clearTimeout(this.timer);
    // Nobody waits any more: the visitor has been told that there was no answer.
    if (!readNow(this.store, PayoneSelectors.selectShouldCheck)) return;
    const isValid = response.status === CreditCardCheckStatus.VALID;
    // The wish to keep the card is asked for now, not when the check began, and is added to a copy
    // of a valid verdict only.
    this.provider.checkedCreditCard(
      isValid ? { ...response, rememberCard: this.remember() } : response,
    );
  }
}
