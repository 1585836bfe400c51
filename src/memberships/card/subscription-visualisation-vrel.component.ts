/*
 * Draws a card from the label of a subscription and the name of a user, both read straight from
 * the inputs in the template. The label is shown with or without a member number; a user without
 * externalId just gets a member column one line shorter.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';

/** The membership card of the edition "vrel". */
@Component({
  selector: 'nv-subscription-visualisation-vrel',
  template: `
    <strong>{{ subscription().label }}</strong>
    <div class="member">
      <span>{{ user().firstname }} {{ user().lastname }}</span>
      @if (user().externalId; as number) {
        <span>{{ number }}</span>
      }
    </div>
    <img src="/assets/images/membership-pass/logos_combined.svg" alt="" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      row-gap: 64px;
      padding: var(--nv-space-4);
      border: 1px solid #000;
    }

    @media (min-width: 480px) {
      :host {
        max-width: 390px;
      }
    }

    .member {
      display: flex;
      flex-direction: column;
      gap: 4px;
    }

    img {
      grid-column: 1 / -1;
      max-width: 90%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubscriptionVisualisationVrelComponent {
  /**
   * A required input has no default: Angular throws if it is read before the host has set it.
   */
  readonly user = input.required<User>();
  readonly subscription = input.required<Subscription>();
}
