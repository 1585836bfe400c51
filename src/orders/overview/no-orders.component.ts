/*
 * Fills the place of an empty list of orders: a single sentence for the archive, or a card with a
 * button that leads on to buying for current tickets. It does not navigate itself but leaves that
 * to its parent through nvSearch.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { heartOutline } from 'ionicons/icons';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { ModeDirective } from '../../ui/directives/mode.directive';
import { ForwardArrowComponent } from '../../ui/forward-arrow/forward-arrow.component';

/** Somebody who has no tickets is shown where to find some. */
@Component({
  selector: 'nv-no-orders',
  template: `
    @if (archive()) {
      <p>{{ 'order-no-item.archive' | translate }}</p>
    } @else {
      <p [innerHTML]="'order-no-item.title' | translate | safeHtml"></p>
      <ion-card nvMode="cardMode">
        <span class="chip">
          <ion-icon name="heart-outline" aria-hidden="true" />
          {{ 'order-overview.my-tickets' | translate }}
        </span>
        <h2>{{ 'order-no-item.current' | translate }}</h2>
        <img src="assets/images/tickets/no-tickets.svg" alt="" />
        <ion-button expand="block" (click)="nvSearch.emit()">
          {{ 'button.buy-tickets' | translate }}
          <nv-forward-arrow slot="end" />
        </ion-button>
      </ion-card>
    }
  `,
  styleUrl: './no-orders.component.scss',
  imports: [
    ForwardArrowComponent,
    IonButton,
    IonCard,
    IonIcon,
    ModeDirective,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoOrdersComponent {
  /**
   * booleanAttribute lets a bare "archive" attribute in a template count as true, while leaving it
   * out gives false.
   */
  readonly archive = input(false, { transform: booleanAttribute });
  /**
   * Fires from the button of the card, so with archive set there is nothing that could emit it.
   */
  readonly nvSearch = output();

  constructor() {
    // ion-icon finds the icon by name, so it has to be registered before the template asks for
    // "heart-outline".
    addIcons({ heartOutline });
  }
}
