/*
 * Draws one card from the processor's data and reports what the customer wants done with it,
 * without changing anything itself. The shown texts and the expired state are computed from the
 * card, so a new cardInfo renews them all. A click on the row goes to select(), while delete()
 * asks first and then emits.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { cardOutline, checkmarkCircle, close, ellipseOutline } from 'ionicons/icons';
import { Overlays } from '../../../core/overlay/overlays';
import { CreditCardInfo, hasExpired } from '../../../store/model/payment';

/** One stored card: to be chosen in the checkout, or to be deleted among the customer's cards. */
@Component({
  selector: 'nv-credit-card-item',
  templateUrl: './credit-card-item.component.html',
  styleUrl: './credit-card-item.component.scss',
  imports: [IonButton, IonIcon, NgTemplateOutlet, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'select()' },
})
export class CreditCardItemComponent {
  readonly cardInfo = input.required<CreditCardInfo>();
  /**
   * Does more than show a button: it also keeps an expired card enabled.
   */
  readonly showDeleteButton = input(false, { transform: booleanAttribute });
  readonly selected = input(false, { transform: booleanAttribute });
  readonly selectable = input(false, { transform: booleanAttribute });
  readonly nvSelectCard = output<CreditCardInfo>();
  readonly nvDeleteCard = output<CreditCardInfo>();

  protected readonly isExpired = computed(() => hasExpired(this.cardInfo()));
  /**
   * An expired card can't pay, but it must still be possible to get rid of it where cards are
   * deleted.
   */
  protected readonly isDisabled = computed(() => this.isExpired() && !this.showDeleteButton());
  /**
   * "424242xxxxxx4242" gives "4242", and a card without a number an empty text.
   */
  protected readonly lastDigits = computed(() => this.cardInfo().truncatedcardpan?.slice(-4) ?? '');
  /** One processor hides the digits as "424242xxxxxx4242", the other one as dots. */
  protected readonly hiddenDigits = computed(() =>
    this.cardInfo()
      .truncatedcardpan?.slice(0, -4)
      .replace(/^\d*[x*]+$/i, '●●●● ●●●● ●●●● '),
  );
  /** "2029-08-31" is printed on the card as "08/2029". */
  protected readonly expiration = computed(() =>
    this.cardInfo().expirationDate?.replace(/^(\d+)-(\d+).*/, '$2/$1'),
  );
  private readonly overlays = inject(Overlays);

  constructor() {
    addIcons({ cardOutline, checkmarkCircle, close, ellipseOutline });
  }

  protected select(): void {
    // The click listener sits on the host, which has no disabled state of its own, so a disabled
    // card is turned away here.
    if (!this.isDisabled()) this.nvSelectCard.emit(this.cardInfo());
  }

  protected async delete(): Promise<void> {
    const { role } = await this.overlays.ask({
      header: 'payment.options.creditcard.delete',
      buttons: [
        { text: 'button.no', role: 'cancel' },
        { text: 'button.yes', role: 'confirm' },
      ],
    });
    // Any role but "confirm" keeps the card, also when the dialog goes away without a button. The
    // parent does the deleting.
    if (role === 'confirm') this.nvDeleteCard.emit(this.cardInfo());
  }
}
