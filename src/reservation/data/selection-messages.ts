import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '../../core/overlay/overlays';
import { AlertActions } from '../../store/actions/alert.actions';
import { RouterActions } from '../../store/actions/router.actions';
import { findText } from '../../store/format/text';
import { ErrorContext } from '../../store/model/api-error';
import { ESpecialSubscription } from '../../store/model/event.enums';
import { SignUpType } from '../../store/model/membership.enums';
import { PerformanceReservation } from '../../store/model/reservation';
import { RouteCommands } from '../../store/model/route';
import { PromotionErrorCode, ReservationError } from '../../store/model/seat.enums';
import { Subscription } from '../../store/model/subscription';

const NOTICE = 4000;

/** Tells the visitor what the server made of their selection. */
@Injectable({ providedIn: 'root' })
export class SelectionMessages {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  /** The last one gives way to the next. */
  private notice: Promise<HTMLIonToastElement | undefined> = Promise.resolve(undefined);

  showPromotionActivated(): void {
    this.show(this.translate.instant('cart-configuration.toast.alternative'));
  }

  showPromotionDeactivated(reason: string | undefined, promotionLabel: string | undefined): void {
    if (reason !== PromotionErrorCode.EMPTY_PROMOTION_CODE)
      this.show(this.describe(reason, promotionLabel));
  }

  /** Why a promotion doesn't apply, in a sentence of its own or a general one. */
  describe(reason = 'UNKNOWN', promotionLabel?: string): string {
    const suffix = promotionLabel ? '' : '-nopromotion';
    const find = (code: string) =>
      findText(ErrorContext.CART + code + suffix, this.translate, { promotionLabel });
    return find(reason) ?? find('UNKNOWN') ?? '';
  }

  missingSubscription({
    selected,
    requiredSubscriptionOptions = [],
  }: PerformanceReservation): void {
    const [error] = selected?.errors ?? [];
    const subscriptions = requiredSubscriptionOptions.map(({ label }) => label).join(', ');
    const getAccess = {
      text: this.translate.instant('button.get-access'),
      handler: () => this.openSignUp(requiredSubscriptionOptions),
    };
    this.store.dispatch(
      AlertActions.create({
        options: {
          header: 'cart-configuration.errors.server.title',
          message: this.translate.instant(`${ErrorContext.CART}${error}`, { subscriptions }),
          buttons:
            error === ReservationError.SUBSCRIPTION_REQUIRED
              ? [{ text: this.translate.instant('button.cancel'), role: 'cancel' }, getAccess]
              : ['Ok'],
        },
      }),
    );
  }

  private openSignUp(options: Subscription[]): void {
    const [option] = options;
    if (!option) return;
    if (options.length > 1) {
      const specialType = ESpecialSubscription.RequiredSubscription;
      const state = { subscriptionOptions: options, specialType };
      this.store.dispatch(RouterActions.navigate(['subscription-options'], { state }));
    } else {
      this.store.dispatch(RouterActions.navigate(toSignUp(option)));
    }
  }

  private show(message: string): void {
    this.notice = this.notice
      .then((last) => last?.dismiss())
      .then(() => this.overlays.tell({ message, duration: NOTICE }))
      .catch(() => undefined);
  }
}

const toSignUp = ({ id, signUpType, purchaseableThroughEventId }: Subscription): RouteCommands =>
  signUpType === SignUpType.PurchaseableThroughEvent && purchaseableThroughEventId
    ? ['subscription-info', 'event', purchaseableThroughEventId]
    : ['subscription-sign-up', id];
