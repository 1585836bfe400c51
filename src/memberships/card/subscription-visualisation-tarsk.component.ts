/*
 * Draws a membership card purely from two inputs, which the template reads as signals; the
 * component keeps no state and offers nothing to call. The captions go through the translate pipe,
 * while the name and address of the association are fixed text. The lower block turns on
 * externalId: with "M-1007" it shows that number under its caption, and without one it shows the
 * label of the subscription.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';

/** The membership card of the edition "tarsk", as its friends' association prints it. */
@Component({
  selector: 'nv-subscription-visualisation-tarsk',
  template: `
    <p class="brand">Haus der <strong>Tarsker Bühnen</strong></p>
    <div class="card">
      <p class="large">{{ 'subscription.visualisation.card' | translate }}</p>
      <p>{{ 'subscription.visualisation.name' | translate }}</p>
      <p class="large">{{ user().firstname }} {{ user().lastname }}</p>
      @if (user().externalId; as number) {
        <p>{{ 'subscription.visualisation.number' | translate }}</p>
        <p class="large">{{ number }}</p>
      } @else {
        <p>{{ 'subscription.visualisation.membership' | translate }}</p>
        <p class="large">{{ subscription().label }}</p>
      }
      <p>Verein der Freunde der Tarsker Bühnen</p>
      <p>Am Theaterplatz 1, 1010 Tarsk</p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
    }

    .brand {
      font-size: 0.875rem;
      font-weight: 500;
      text-align: center;
      writing-mode: vertical-rl;
    }

    .card {
      flex: 1;
      padding: var(--nv-space-3);
      border: 1px solid #000;
      font-size: 0.625rem;
      font-weight: 700;
      overflow-wrap: anywhere;
    }

    .large {
      margin-bottom: 10px;
      font-size: 1.25rem;
    }

    @media (min-width: 480px) {
      :host {
        max-width: 390px;
      }
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubscriptionVisualisationTarskComponent {
  /**
   * A missing externalId is normal and leads to the other branch; the names are printed in both.
   */
  readonly user = input.required<User>();
  /**
   * Required even for a member with a number, although its label is then not shown.
   */
  readonly subscription = input.required<Subscription>();
}
