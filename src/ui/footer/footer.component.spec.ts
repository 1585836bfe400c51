import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { FooterComponent } from './footer.component';

@Component({
  selector: 'nv-checkout',
  template: `
    <nv-footer large [displayPayPal]="isWallet()" (nvClick)="pay()">
      <span buttonLabel>Pay</span>
      <button type="button" paypalSmartButton>Wallet</button>
    </nv-footer>
  `,
  imports: [FooterComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CheckoutComponent {
  readonly isWallet = signal(false);
  readonly pay = vi.fn();
}

it("keeps the wallet's button ready while another way to pay is chosen", async () => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular()] });
  const fixture = TestBed.createComponent(CheckoutComponent);
  const page: HTMLElement = fixture.nativeElement;
  const wallet = page.querySelector('button');
  const isShown = () => !wallet?.closest('[hidden]');
  await fixture.whenStable();
  expect([page.querySelector('ion-button')?.textContent?.trim(), isShown()]).toEqual([
    'Pay',
    false,
  ]);
  page.querySelector('ion-button')?.click();
  expect(fixture.componentInstance.pay).toHaveBeenCalledOnce();

  for (const isWallet of [true, false]) {
    fixture.componentInstance.isWallet.set(isWallet);
    await fixture.whenStable();
    expect([!!page.querySelector('ion-button'), isShown()]).toEqual([!isWallet, isWallet]);
    expect(page.querySelector('button')).toBe(wallet);
  }
});
