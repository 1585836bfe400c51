import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { from, Subject, Subscription, take, timeout } from 'rxjs';
import { LinkService } from '../../core/navigation/link.service';
import { InAppBrowser } from '../../store/model/browser-window';
import { PaymentProcessingTypeOption } from '../../store/model/payment';
import { PaymentService } from '../data/payment.service';

const SHOW_TIMEOUT = 30_000;

/** The payment provider's page for an order, above the sheet that follows it. */
@Injectable()
export class ProviderPage {
  private readonly paymentService = inject(PaymentService);
  private readonly linkService = inject(LinkService);
  private listeners = new Subscription();
  private address = '';
  /** Where the visitor has closed it. */
  readonly exit$ = new Subject<string>();
  /** Missing for a page outside of the app, which nobody hears of. */
  readonly browser = signal<InAppBrowser | undefined>(undefined);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.listeners.unsubscribe());
  }

  prepare(address: string, browser?: InAppBrowser): void {
    this.address = address;
    this.browser.set(browser);
  }

  show(): void {
    const browser = this.browser();
    if (!browser) return;
    this.listeners = browser.exit$.pipe(take(1)).subscribe(({ url = '' }) => {
      this.browser.set(undefined);
      this.exit$.next(url);
    });
    this.listeners.add(
      from(browser.show())
        .pipe(timeout(SHOW_TIMEOUT))
        .subscribe({
          // The order waits for its payment: until it has ended, no other one starts.
          error: () => {
            this.close();
            void this.linkService.open(this.address);
          },
        }),
    );
  }

  /** Where the first one was: inside the app or outside. */
  openAgain(option?: PaymentProcessingTypeOption): void {
    if (this.linkService.isPage(this.address))
      this.browser.set(this.paymentService.createInAppBrowser(this.address, option));
    if (this.browser()) this.show();
    else void this.linkService.open(this.address);
  }

  /** Nobody tells the app when a page outside of it is closed: the visitor does. */
  leave(): void {
    this.exit$.next(this.address);
  }

  close(): void {
    this.listeners.unsubscribe();
    void this.browser()?.close();
    this.browser.set(undefined);
  }
}
