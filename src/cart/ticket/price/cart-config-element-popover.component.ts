/*
 * Offers up to two buttons for a ticket and hands the tapped choice back to whoever opened the
 * popover around it. The two inputs decide which buttons are drawn, and a tap dismisses the
 * popover with a TicketChoice as its data.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircleOutline, createOutline } from 'ionicons/icons';

/**
 * Each button sets just one of the keys, so a tap gives either { edit: true } or { remove: true },
 * not both.
 */
export interface TicketChoice {
  edit?: true;
  remove?: true;
}

/** What can be done with a ticket. */
@Component({
  selector: 'nv-cart-config-element-popover',
  template: `
    @if (canBeEdited()) {
      <button type="button" (click)="close({ edit: true })">
        <ion-icon name="create-outline" aria-hidden="true" />
        {{ 'button.edit' | translate }}
      </button>
    }
    @if (!fromPayment()) {
      <button type="button" (click)="close({ remove: true })">
        <ion-icon name="close-circle-outline" aria-hidden="true" />
        {{ 'button.remove' | translate }}
      </button>
    }
  `,
  styleUrl: './cart-config-element-popover.component.scss',
  imports: [IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartConfigElementPopoverComponent {
  readonly canBeEdited = input.required<boolean>();
  readonly fromPayment = input.required<boolean>();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    addIcons({ closeCircleOutline, createOutline });
  }

  protected close(choice: TicketChoice): void {
    // The popover is looked up among the ancestors of the host element. Outside an ion-popover
    // nothing is found and the tap does nothing.
    void this.host.closest('ion-popover')?.dismiss(choice);
  }
}
