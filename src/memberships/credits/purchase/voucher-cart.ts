import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, Observable, timeout } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { ANSWER_TIMEOUT } from '../../../core/server/answer-timeout';
import { isRefusal } from '../../../core/server/refusal';
import { VoucherActions } from '../../../store/actions/voucher.actions';
import { ReservedVoucher } from '../../../store/model/voucher';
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
  /** Sent without an answer: it may be in the cart all the same. */
  private unanswered?: ReservedVoucher;

  readonly items = computed(() =>
    this.reserved().map(({ voucherTypeId, voucherAmount, currency }) => ({
      label: this.types().find(({ id }) => id === voucherTypeId)?.label,
      price: this.amountPipe.transform(voucherAmount, currency),
    })),
  );
  readonly total = computed(() =>
    this.reserved().reduce((sum, { voucherAmount }) => sum + voucherAmount, 0),
  );
  readonly currency = computed(() => this.reserved().at(0)?.currency ?? '');

  /** False: the visitor doesn't want another one beside those in the cart. */
  async add(voucher: ReservedVoucher, until$: Observable<unknown>): Promise<boolean> {
    if (await this.hasArrived(voucher)) return true;
    if (this.total() && !(await this.askForAnother(voucher, until$))) return false;
    const { voucherAmount, voucherTypeId } = voucher;
    const reservation$ = this.vouchers.addReservationItem$({ voucherAmount, voucherTypeId });
    try {
      await firstValueFrom(reservation$.pipe(timeout(ANSWER_TIMEOUT)), { defaultValue: null });
    } catch (error) {
      if (!isRefusal(error)) this.unanswered = voucher;
      throw error;
    }
    this.store.dispatch(VoucherActions.reserved({ voucher }));
    return true;
  }

  /** Whether this very voucher was sent before and is in the cart: its total tells. */
  private async hasArrived(voucher: ReservedVoucher): Promise<boolean> {
    const { unanswered } = this;
    if (!unanswered) return false;
    const total = await firstValueFrom(this.vouchers.fetchCartTotal$());
    this.unanswered = undefined;
    // A fee may come on top. Taken for missing, the voucher would be bought twice.
    if (total < this.total() + unanswered.voucherAmount) return false;
    this.store.dispatch(VoucherActions.reserved({ voucher: unanswered }));
    return (
      unanswered.voucherTypeId === voucher.voucherTypeId &&
      unanswered.voucherAmount === voucher.voucherAmount
    );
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
