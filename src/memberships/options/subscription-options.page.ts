/*
 * Shows the memberships that the previous screen handed over in the navigation state and leads to
 * the one chosen. The state is read once while the page is being created, and the texts and
 * options are derived from it, so nothing is fetched here.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { parseInZone } from '../../store/format/date';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { ESpecialSubscription } from '../../store/model/event.enums';
import { SignUpType } from '../../store/model/membership.enums';
import { Subscription } from '../../store/model/subscription';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';

/** What the screen before hands over. */
interface Arrival {
  /**
   * All fields are optional, because the page can also be opened without any state.
   */
  subscriptionOptions?: Subscription[];
  specialType?: ESpecialSubscription;
  /**
   * Start of the presale by membership id.
   */
  specialPresales?: Record<string, string | undefined>;
}

/** The memberships that would open an evening, one beside the other. */
@Component({
  selector: 'nv-subscription-options',
  templateUrl: './subscription-options.page.html',
  styleUrl: './subscription-options.page.scss',
  imports: [
    BackButtonComponent,
    DynamicHeaderDirective,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SubscriptionOptionsPage {
  private readonly navController = inject(NavController);
  /**
   * Has to stand above texts and options, since field initialisers run from top to bottom.
   * getState can give null, which becomes an empty object here.
   */
  private readonly arrival = (inject(Location).getState() ?? {}) as Arrival;
  protected readonly page = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly texts = `subscription.signup.options.${this.arrival.specialType}.`;
  protected readonly options = (this.arrival.subscriptionOptions ?? []).map((subscription) => {
    // A membership without a presale date keeps undefined and is listed all the same. Otherwise
    // the text is a short weekday followed by the localized date and time.
    const presale = this.arrival.specialPresales?.[subscription.id];
    return { subscription, presale: presale && parseInZone(presale).toFormat('ccc, ff') };
  });

  protected signUpForSubscription(subscription: Subscription): void {
    const { id, signUpType, purchaseableThroughEventId } = subscription;
    // One that is sold goes to the info page of its event, by the event's id; any other goes
    // straight to its sign-up, by its own. Signing up others is ruled out only for the sold one.
    const isSold = signUpType === SignUpType.PurchaseableThroughEvent;
    void this.navController.navigateForward(
      isSold
        ? ['/subscription-info', 'event', purchaseableThroughEventId]
        : ['/subscription-sign-up', id],
      { state: { preventSignUpOthers: isSold } },
    );
  }
}
