import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  inputBinding,
  OnInit,
  Type,
  viewChild,
} from '@angular/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { DynamicComponentDirective } from '../../ui/directives/dynamic-component.directive';
import { SubscriptionVisualisationTarskComponent } from './subscription-visualisation-tarsk.component';
import { SubscriptionVisualisationVrelComponent } from './subscription-visualisation-vrel.component';

/** The card of each edition that has one. */
const CARDS: Partial<Record<string, Type<unknown>>> = {
  tarsk: SubscriptionVisualisationTarskComponent,
  vrel: SubscriptionVisualisationVrelComponent,
};

/** Otherwise a membership is shown by its name. */
export const hasMembershipCard = (edition: string): boolean => !!CARDS[edition];

/** A membership as the house's own card. Takes no room in an edition without one. */
@Component({
  selector: 'nv-subscription-visualisation-loader',
  template: `<ng-container nvDynamicComponent />`,
  imports: [DynamicComponentDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SubscriptionVisualisationLoaderComponent implements OnInit {
  readonly user = input.required<User>();
  readonly subscription = input.required<Subscription>();
  private readonly edition = inject(SALESCHANNEL_CONFIG)().SALESCHANNEL;
  private readonly slot = viewChild.required(DynamicComponentDirective);

  ngOnInit(): void {
    this.loadComponent();
  }

  /** A card is drawn once, with what is known of the member at that moment. */
  loadComponent(): void {
    const { viewContainerRef } = this.slot();
    viewContainerRef.clear();
    const card = CARDS[this.edition];
    if (!card) return;
    const [user, subscription] = [this.user(), this.subscription()];
    viewContainerRef.createComponent(card, {
      bindings: [
        inputBinding('user', () => user),
        inputBinding('subscription', () => subscription),
      ],
    });
  }
}
