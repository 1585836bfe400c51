/*
 * Lets the customer turn a wheel and hands the choice to whoever opened the modal around it. The
 * wheel works with positions, not with cards: a change writes the position to a signal, and
 * close() looks the card up when a button is tapped. The buttons differ in the role alone, so the
 * opener has to read the role before it uses the card.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonPicker } from '@ionic/angular/ion-picker';
import { IonPickerColumn } from '@ionic/angular/ion-picker-column';
import { IonPickerColumnOption } from '@ionic/angular/ion-picker-column-option';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { CreditCardInfo } from '../../../store/model/payment';

/** A wheel of cards, with a new one as the last. It closes its modal with the card under the mark. */
@Component({
  selector: 'nv-credit-card-picker',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button (click)="close('cancel')">{{ 'button.cancel' | translate }}</ion-button>
        </ion-buttons>
        <ion-buttons slot="end">
          <ion-button (click)="close('confirm')">{{ 'button.confirm' | translate }}</ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-picker>
      <ion-picker-column
        id="creditCard"
        [value]="index()"
        (ionChange)="index.set(+($event.detail.value ?? 0))"
      >
        @for (card of cards(); track card.pseudocardpan) {
          <ion-picker-column-option [value]="$index">
            {{ card.truncatedcardpan }}
          </ion-picker-column-option>
        }
        <ion-picker-column-option [value]="cards().length">
          {{ 'lottery-select-tickets.auto-payment.credit-card-picker.new-card' | translate }}
        </ion-picker-column-option>
      </ion-picker-column>
    </ion-picker>
  `,
  styles: `
    /* A page puts its last part to its end, which lies below the screen here. */
    :host.ion-page {
      justify-content: flex-start;
    }
  `,
  imports: [
    IonButton,
    IonButtons,
    IonHeader,
    IonPicker,
    IonPickerColumn,
    IonPickerColumnOption,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreditCardPickerComponent {
  readonly cards = input.required<readonly CreditCardInfo[]>();
  /**
   * Starts on the first card, or on the entry for a new one if the list is empty, as that entry
   * then has position 0.
   */
  protected readonly index = signal(0);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected close(role: 'cancel' | 'confirm'): void {
    // The entry for a new card lies one past the end of the list. With two cards the positions are
    // 0, 1 and 2, and cards()[2] is undefined, which tells the opener that a new card is wanted.
    // Cancelling sends the card under the mark too. Outside a modal nothing happens.
    void this.host.closest('ion-modal')?.dismiss(this.cards()[this.index()], role);
  }
}
