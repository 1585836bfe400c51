/*
 * Mirrors the reserved vouchers from the store into the storage. The selection emits its current
 * value at the start and then whenever the list changes. The whole list is handed over as JSON,
 * not just the change, so an emptied cart replaces the old one. The effect dispatches no action.
 */
import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { carryOut } from '../../../core/errors/carry-out';
import { StorageService } from '../../../core/storage/storage.service';
import { StorageKeys } from '../../../store/model/storage-keys';
import { VoucherPurchaseSelectors } from '../../../store/selectors/voucher-purchase.selectors';
import { RootState } from '../../../store/state/root.state';

@Injectable()
export class VoucherEffects {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly storage = inject(StorageService);

  /** The cart outlives the app: without this, the next start would buy a second voucher unseen. */
  readonly rememberReserved$ = createEffect(
    () =>
      this.store
        .select(VoucherPurchaseSelectors.selectReserved)
        .pipe(
          carryOut((reserved) =>
            this.storage.set(StorageKeys.KEY_RESERVED_VOUCHERS, JSON.stringify(reserved)),
          ),
        ),
    { dispatch: false },
  );
}
