import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, map, of, timeout } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { CreditCardInfo } from '../../store/model/payment';
import { CreditCardProvider } from './credit-card.provider';

const SAVE_TIMEOUT = 30_000;

/** Puts a new card on the customer's account and says how it went. */
@Injectable({ providedIn: 'root' })
export class CardSaving {
  private readonly provider = inject(CreditCardProvider);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly overlays = inject(Overlays);

  /** The card as it was stored; undefined when it was not. */
  async save(card: CreditCardInfo): Promise<CreditCardInfo | undefined> {
    const stored = await firstValueFrom(
      this.provider.addCreditCard$(card).pipe(
        timeout(SAVE_TIMEOUT),
        map((answer) => answer ?? card),
        catchError(() => of(undefined)),
      ),
    );
    await this.loadingProvider.dismiss();
    await this.overlays.tell({
      message: stored ? 'user.payment.toast.success' : 'user.payment.toast.error',
      duration: 2000,
    });
    return stored;
  }
}
