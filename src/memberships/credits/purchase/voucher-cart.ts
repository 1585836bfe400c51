import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, Observable, timeout } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { isRefusal } from '../../../core/server/refusal';
import { VoucherActions } from '../../../store/actions/voucher.actions';
import { findInCart, ReservedVoucher, sumUp } from '../../../store/model/voucher';
import { VoucherPurchaseSelectors } from '../../../store/selectors/voucher-purchase.selectors';
import { RootState } from '../../../store/state/root.state';
import { AmountPipe } from '../../contributions/amount/amount.pipe';
import { VoucherProvider } from './voucher.provider';

/** The vouchers that wait to be paid. Nothing takes one out again, so none may get in unseen. */
@Injectable({ providedIn: 'root' })
export class VoucherCart {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly vouchers = inject(VoucherProvider);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly amountPipe = new AmountPipe();
  private readonly types = this.store.selectSignal(VoucherPurchaseSelectors.selectVoucherTypes);
  private readonly reserved = this.store.selectSignal(VoucherPurchaseSelectors.selectReserved);
  private readonly inCart = computed(() => this.reserved().filter((each) => !each.isUnanswered));

  readonly items = computed(() =>
    this.inCart().map(({ voucherTypeId, voucherAmount, currency }) => ({
      label: this.types().find(({ id }) => id === voucherTypeId)?.label,
      price: this.amountPipe.transform(voucherAmount, currency),
    })),
  );
  readonly total = computed(() => sumUp(this.inCart()));
  readonly currency = computed(() => this.inCart().at(0)?.currency ?? '');

  /**
   * Asks the server for the total where only that can tell: what was in the cart may be paid or have
   * run out, and what was sent without an answer may be in it.
   */
  async refresh(): Promise<void> {
    const reserved = this.reserved();
    if (!reserved.length) return;
    const total = await firstValueFrom(this.vouchers.fetchCartTotal$());
    if (reserved !== this.reserved()) return;
    this.update(findInCart(reserved, total));
  }

  /** False: the visitor doesn't want another one beside those in the cart. */
  async add(voucher: ReservedVoucher, until$: Observable<unknown>): Promise<boolean> {
    if (await this.hasArrived(voucher)) return true;
    if (this.total() && !(await this.askForAnother(voucher, until$))) return false;
    const before = this.inCart();
    // Kept before it goes out: the app may be closed before the answer.
    this.update([...before, { ...voucher, isUnanswered: true }]);
    const { voucherAmount, voucherTypeId } = voucher;
    const reservation$ = this.vouchers.addReservationItem$({ voucherAmount, voucherTypeId });
    try {
      await firstValueFrom(reservation$.pipe(timeout(ANSWER_TIMEOUT)), { defaultValue: null });
    } catch (error) {
      if (isRefusal(error)) this.update(before);
      throw error;
    }
    this.update([...before, voucher]);
    return true;
  }

  /** Whether this very voucher was sent before, and is in the cart. */
  private async hasArrived({ voucherTypeId, voucherAmount }: ReservedVoucher): Promise<boolean> {
    const unanswered = this.reserved().find(({ isUnanswered }) => isUnanswered);
    const count = this.inCart().length;
    try {
      await this.refresh();
    } catch (error) {
      if (unanswered) throw error;
    }
    return (
      this.inCart().length > count &&
      unanswered?.voucherTypeId === voucherTypeId &&
      unanswered.voucherAmount === voucherAmount
    );
  }

  private update(reserved: readonly ReservedVoucher[]): void {
    this.store.dispatch(VoucherActions.updateReserved({ reserved }));
  }

  private async askForAnother(
    { voucherAmount, currency }: ReservedVoucher,
    until$: Observable<unknown>,
  ): Promise<boolean> {
    const { role } = await this.overlays.ask({
      header: 'voucherpurchase.another.title',
      message: this.translate.instant('voucherpurchase.another.text', {
        cart: this.items()
          .map(({ price }) => price)
          .join(' + '),
        amount: this.amountPipe.transform(voucherAmount, currency),
      }),
      buttons: [
        { text: 'voucherpurchase.another.no', role: 'cancel' },
        { text: 'voucherpurchase.another.yes', role: 'confirm' },
      ],
      until$,
    });
    return role === 'confirm';
  }
}
