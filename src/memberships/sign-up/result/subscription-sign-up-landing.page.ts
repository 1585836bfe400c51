/*
 * Opens a visitor's own request from its address: the id comes from the route, the person from the
 * login. Two effects get things going, each once: the first asks the server as soon as there is a
 * user, the second waits for the subscription to be in the store and begins to poll if it is
 * pending. From then on the landing component shows the result, and its events come back here as
 * navigation.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  untracked,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { INITIAL_HREF } from '../../../core/navigation/initial-href';
import { SubscriptionActions } from '../../../store/actions/subscription.actions';
import { SubscriptionMembershipState } from '../../../store/model/membership.enums';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { SubscriptionsSelectors } from '../../../store/selectors/subscriptions.selectors';
import { follow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { SubscriptionSignUpLandingComponent } from './subscription-sign-up-landing.component';

/** Where a visitor comes back to a request of their own, by a link. */
@Component({
  selector: 'nv-page-subscription-sign-up-landing',
  template: `
    <ion-header nvDynamicHeader scrollContainer="#subscriptionLandingPage" [scope]="host">
      <ion-toolbar>
        <ion-buttons slot="start"><nv-back-button /></ion-buttons>
        <ion-title>{{ subscription()?.label }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content id="subscriptionLandingPage">
      @if (user(); as user) {
        <nv-subscription-sign-up-landing
          [isAuthUser]="true"
          [user]="user"
          [subscriptionId]="subscriptionId"
          (nvTryAgain)="signUp()"
          (nvCancel)="signUp()"
          (nvAddExternalUser)="signUp({ addExternalUser: true })"
          (nvDismiss)="dismiss()"
        />
      }
    </ion-content>
  `,
  styleUrl: '../sign-up-content.scss',
  imports: [
    BackButtonComponent,
    DynamicHeaderDirective,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SubscriptionSignUpLandingComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SubscriptionSignUpLandingPage {
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * Read once from the snapshot, so the page is bound to one subscription for as long as it lives.
   * An address without the parameter gives 0.
   */
  protected readonly subscriptionId = Number(
    inject(ActivatedRoute).snapshot.paramMap.get('subscriptionId'),
  );
  private readonly store = inject<Store<RootState>>(Store);
  private readonly navController = inject(NavController);
  private readonly routerOutlet = inject(IonRouterOutlet, { optional: true });
  protected readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  protected readonly subscription = follow(this.store, () =>
    SubscriptionsSelectors.selectOtherUserSubscription(this.user()?.id ?? '', this.subscriptionId),
  );

  constructor() {
    const { subscriptionId } = this;
    // Waits for the user, who may be known later than the page is made. Destroying the effect
    // before the dispatch makes it a single check, even if the user object is replaced afterwards.
    const checking = effect(() => {
      const userId = this.user()?.id;
      if (userId === undefined) return;
      checking.destroy();
      untracked(() =>
        this.store.dispatch(SubscriptionActions.checkMembershipState({ subscriptionId, userId })),
      );
    });
    // The first subscription to turn up decides. If it is PENDING the polling begins; with any
    // other state the effect is gone all the same, and a later PENDING starts nothing here.
    const following = effect(() => {
      const state = this.subscription()?.subscriptionMembership?.subscriptionState;
      const userId = this.user()?.id;
      if (!this.subscription() || userId === undefined) return;
      following.destroy();
      if (state === SubscriptionMembershipState.PENDING)
        untracked(() =>
          this.store.dispatch(SubscriptionActions.startPolling({ subscriptionId, userId })),
        );
    });
  }

  protected signUp(state = {}): void {
    const commands = [INITIAL_HREF, 'subscription-sign-up', this.subscriptionId];
    // Replaces this page's address, so that the way back from the sign-up doesn't lead here again.
    // The state travels in the browser's history, where readArrival picks up addExternalUser.
    void this.navController.navigateForward(commands, { replaceUrl: true, state });
  }

  protected async dismiss(): Promise<void> {
    // Goes to the page before, if there is one. Somebody who came straight by a link has none;
    // then, as without an outlet or after a pop that fails, the home page takes its place.
    const isGone = this.routerOutlet?.canGoBack() && (await this.routerOutlet.pop());
    if (!isGone) await this.navController.navigateBack(`/${INITIAL_HREF}`);
  }
}
