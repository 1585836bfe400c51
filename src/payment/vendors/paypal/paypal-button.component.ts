/*
 * Draws PayPal's button into a container of its own and starts over when the config input changes.
 * An effect hands each config to `follow`, which gets the script by way of `load`; the namespace
 * then lands in the `paypal` signal, and an after-render effect passes it to `draw`. The
 * `containerId` signal ties these steps together: a new id marks a new place, and a draw that
 * finishes for an old id leaves the state alone. WalletOrder supplies the button's callbacks, and
 * the template picks spinner or retry from `isDrawn` and `hasFailed`.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  ErrorHandler,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import type { PayPalButtonsComponent, PayPalNamespace } from '@paypal/paypal-js';
import { PaypalConfig, PaypalScriptService } from './paypal-script.service';
import { WalletOrder } from './wallet-order';

/**
 * Two calls in one millisecond give, say, 1000 and then 1001: the second takes `lastId + 1`
 * because the clock has not moved past it.
 */
let lastId = 0;
/** The time, and never the same one twice. */
const createId = () => `nv-paypal-${(lastId = Math.max(Date.now(), lastId + 1))}`;

/** The wallet's own button: it opens the wallet's window, and the app starts the order for it. */
@Component({
  selector: 'nv-paypal',
  template: `
    <div
      #container
      class="paypal-container"
      [id]="containerId()"
      [class.disabled]="disabled()"
      [inert]="disabled()"
    ></div>
    @if (hasFailed()) {
      <ion-button expand="block" fill="outline" (click)="load()">
        {{ 'payment.paypal.retry' | translate }}
      </ion-button>
    } @else if (!isDrawn()) {
      <ion-spinner [attr.aria-label]="'loading.labels.wait' | translate" />
    }
  `,
  styles: `
    :host {
      display: grid;
    }

    :host([hidden]) {
      display: none;
    }

    .disabled {
      opacity: 0.5;
      pointer-events: none;
    }

    ion-button {
      margin: 0;
    }

    ion-spinner {
      margin: auto;
    }
  `,
  imports: [IonButton, IonSpinner, TranslatePipe],
  providers: [WalletOrder],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaypalButtonComponent {
  readonly config = input<PaypalConfig>();
  /** Without it the page hands over the wallet's global object by `customInit`. */
  readonly registerScript = input(true, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly scriptLoaded = output<PayPalNamespace>();

  protected readonly containerId = signal(createId());
  protected readonly isDrawn = signal(false);
  protected readonly hasFailed = signal(false);
  private readonly paypal = signal<PayPalNamespace | undefined>(undefined);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly scripts = inject(PaypalScriptService);
  private readonly order = inject(WalletOrder);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);
  private button?: PayPalButtonsComponent;
  private isFollowing = false;

  constructor() {
    effect(() => {
      const config = this.config();
      // `follow` and `load` read further signals; untracked, only a new config runs this effect,
      // not a change of `registerScript`.
      untracked(() => this.follow(config));
    });
    afterRenderEffect(() => {
      // Runs after rendering because `render` looks the place up by its id, which the template
      // must have written to the element first.
      const [paypal, id] = [this.paypal(), this.containerId()];
      const config = untracked(this.config);
      if (paypal && config) untracked(() => void this.draw(paypal, config, id));
    });
    this.destroyRef.onDestroy(() => {
      this.scripts.destroyPayPalScript();
      void this.closeButton();
    });
  }

  /**
   * A later config clears this object, and from then on the script is loaded here even with
   * `registerScript` off.
   */
  customInit(paypal: PayPalNamespace): void {
    this.paypal.set(paypal);
  }

  protected load(): void {
    const config = this.config();
    if (!config) return;
    this.hasFailed.set(false);
    this.isDrawn.set(false);
    // With the global object already on the page, the ready callback sets the same object at once.
    // Going through undefined makes that a change, so a retry draws again.
    this.paypal.set(undefined);
    this.scripts.registerPayPalScript(
      config,
      (paypal) => {
        if (this.destroyRef.destroyed) return;
        this.scriptLoaded.emit(paypal);
        this.paypal.set(paypal);
      },
      () => this.hasFailed.set(true),
    );
  }

  /** Another cart or edition gets a button of its own, in an empty place. */
  private follow(config?: PaypalConfig): void {
    if (this.isFollowing) {
      this.paypal.set(undefined);
      this.scripts.destroyPayPalScript();
      this.container().nativeElement.replaceChildren();
      this.containerId.set(createId());
    }
    // The page that handed over the wallet did it for the first cart.
    if (config && (this.registerScript() || this.isFollowing)) this.load();
    this.isFollowing = true;
  }

  private async draw(paypal: PayPalNamespace, config: PaypalConfig, id: string): Promise<void> {
    await this.closeButton();
    try {
      this.button = paypal.Buttons?.(this.order.describe(config));
      await this.button?.render(`#${id}`);
    } catch (error) {
      // Without a frame the place may have been emptied meanwhile, for another button.
      if (this.isFilled()) this.errorHandler.handleError(error);
    }
    // The config changed while this draw was waiting: `isDrawn` and `hasFailed` now belong to the
    // new place.
    if (id !== this.containerId()) return;
    this.isDrawn.set(true);
    // A namespace without `Buttons`, or a render that failed early, leaves the place empty. That
    // brings up the retry, since the template asks for `hasFailed` before `isDrawn`.
    this.hasFailed.set(!this.isFilled());
  }

  private isFilled(): boolean {
    return !!this.container().nativeElement.children.length;
  }

  /** It may have gone with its place. */
  private async closeButton(): Promise<void> {
    await this.button?.close().catch(() => undefined);
  }
}
