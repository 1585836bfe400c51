/*
 * Shows a button that fetches a token and then opens the external tickets in the browser with it.
 * A tap goes to the store, whose loading flag disables the button and shows a spinner until the
 * token arrives or the attempts are used up. The optional text above the button also decides
 * whether the host looks like a card.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { JwtService } from './jwt.service';
import { JwtStore } from './jwt.store';

/** Leads to tickets that lie in a wallet of somebody else. With a text, even an empty one, a card. */
@Component({
  selector: 'nv-true-ticket-button',
  template: `
    @if (text() !== undefined && text() !== null) {
      <div [innerHTML]="text() | safeHtml"></div>
    }
    <ion-button expand="block" [fill]="fill()" [disabled]="store.loading()" (click)="getToken()">
      @if (store.loading()) {
        <ion-spinner [attr.aria-label]="'loading.labels.wait' | translate" />
      } @else {
        {{ 'true-ticket.button' | translate }}
      }
    </ion-button>
  `,
  styleUrl: './true-ticket-button.component.scss',
  providers: [JwtService, JwtStore],
  imports: [IonButton, IonSpinner, SafeHtmlPipe, TranslatePipe],
  host: { '[class.card]': 'text() !== undefined && text() !== null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrueTicketButtonComponent {
  readonly text = input<string | null>();
  readonly fill = input<'solid' | 'outline' | 'clear'>('solid');
  /**
   * The component provides the store itself, so each button has its own loading flag and one that
   * waits does not disable another.
   */
  protected readonly store = inject(JwtStore);
  private readonly browser = inject(BROWSER_PLUGIN);
  /**
   * Read once when the button is created; a later change of the configuration does not reach it.
   */
  private readonly url = `${inject(SALESCHANNEL_CONFIG)().BASE_API_URL}/ext/session/cookie`;

  protected getToken(): void {
    // Runs only with a token in hand. After a failure the browser stays closed and the store shows
    // the alert.
    this.store.getJWT((token) => this.openBrowserUrl(token));
  }

  protected openBrowserUrl(token: string): void {
    void this.browser.open(`${this.url}?token=${token}`);
  }
}
