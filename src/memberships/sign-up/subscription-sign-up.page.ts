/*
 * Ties the sign-up store, the exit and a carousel of two slides, offer and result, to the life of
 * an Ionic page. The entry and leave hooks tell the store whether the page is visible, take and
 * release the device's back button, and start a fresh check on each return. Moving between the
 * slides keeps isResultShown, header and focus in step. A dismissal that comes up while the page
 * is hidden is noted on the exit and carried out on the next entry.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { Subscription } from 'rxjs';
import { injectDeviceBack } from '../../core/navigation/device-back';
import { Overlays } from '../../core/overlay/overlays';
import { findPerson } from '../../people/find/find-person';
import { SubscriptionMembershipState } from '../../store/model/membership.enums';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { SheeridSignupComponent } from '../identity/sheerid-signup.component';
import { SignUpOfferComponent } from './offer/sign-up-offer.component';
import { SubscriptionSignUpLandingComponent } from './result/subscription-sign-up-landing.component';
import { SignUpExit } from './sign-up-exit';
import { SignUpStore } from './sign-up.store';

/** Makes somebody a member: the offer with its proof of identity, and beside it what came of it. */
@Component({
  selector: 'nv-subscription-sign-up',
  templateUrl: './subscription-sign-up.page.html',
  styleUrl: './subscription-sign-up.page.scss',
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    CarouselComponent,
    DynamicHeaderDirective,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SheeridSignupComponent,
    SignUpOfferComponent,
    SubscriptionSignUpLandingComponent,
  ],
  providers: [SignUpExit, SignUpStore],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class SubscriptionSignUpPage {
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly store = inject(SignUpStore);
  /**
   * The store injects this same instance, as both are provided by the component; arrival, late and
   * left$ are shared through it.
   */
  protected readonly exit = inject(SignUpExit);
  /** The slides change by their buttons; taps belong to what stands on them. */
  protected readonly sliderOptions = {
    allowTouchMove: false,
    simulateTouch: false,
    preventClicks: false,
    preventClicksPropagation: false,
  };
  private readonly overlays = inject(Overlays);
  private readonly slider = viewChild.required<CarouselComponent<unknown>>('slider');
  private readonly header = viewChild.required(DynamicHeaderDirective);
  /**
   * Must change together with the slider: goBack(), slidePrev() and isHeldBack go by this flag,
   * not by the slider's position.
   */
  private readonly isResultShown = signal(false);
  private readonly isPolling = follow(inject<Store<RootState>>(Store), () =>
    SubscriptionsSelectors.subscriptionIsPolling(
      this.exit.arrival.subscriptionId,
      this.store.user()?.id ?? '',
    ),
  );
  /** The result has a button of its own to stop the wait. */
  protected readonly isHeldBack = computed(() => this.isResultShown() && this.isPolling());
  /**
   * Prepared here because it injects; the button is only taken when the returned function is
   * called on entry.
   */
  private readonly takeBackButton = injectDeviceBack(8, () => this.dismiss());
  private backButton?: Subscription;

  constructor() {
    afterNextRender(() => {
      if (this.exit.arrival.addExternalUser) void this.openObtainOtherUserModal();
    });
  }

  /**
   * A page can be entered many times without being created anew, so the back button is taken per
   * visit and given back in ionViewDidLeave().
   */
  ionViewWillEnter(): void {
    this.store.enter();
    this.backButton = this.takeBackButton();
  }

  ionViewDidEnter(): void {
    // ionViewWillEnter() has already marked the page as shown, so this call goes through and
    // clears late. Nothing else is started, as the page is about to close.
    if (this.exit.late) return this.dismiss(this.exit.late);
    // Not awaited: the check below runs while the question is still open.
    void this.store.offerToResend();
    // Back from the scanner: the answer to its code comes first.
    if (!this.store.isLoading()) this.store.checkSubscriptionMembershipStatus();
  }

  ionViewWillLeave(): void {
    this.store.leave();
  }

  ionViewDidLeave(): void {
    this.backButton?.unsubscribe();
  }

  protected slideNext(): void {
    this.slider().slideNext();
    this.isResultShown.set(true);
    this.enterSlide('.result');
  }

  protected slidePrev(): void {
    // Without this guard, opening the search for a person from the offer would move the slider and
    // start a needless check.
    if (!this.isResultShown()) return;
    this.slider().slidePrev();
    this.isResultShown.set(false);
    this.enterSlide('.offer');
    // The membership may have changed while the result was showing, so the offer is fetched again.
    this.store.checkSubscriptionMembershipStatus();
  }

  protected goBack(): void {
    // One step back at a time: first the SheerID form, then the result, then the page itself. With
    // a single document type showSheerId may be false while the form shows, and then the page
    // closes.
    if (this.store.showSheerId()) this.store.showSheerId.set(false);
    else if (this.isResultShown()) this.slidePrev();
    else void this.exit.close();
  }

  /** A purchase that goes on by itself must not take the visitor away from another page. */
  protected dismiss(state?: SubscriptionMembershipState): void {
    // Example: ACTIVE while hidden is kept in late, and the next entry calls dismiss(ACTIVE),
    // which clears it and leaves. Hidden and without a state, nothing is kept and nothing happens.
    this.exit.late = this.store.isShown ? undefined : state;
    if (this.store.isShown) void this.exit.dismiss(state);
  }

  protected async openObtainOtherUserModal(): Promise<void> {
    // The search is opened before the slide changes, so the move back to the offer doesn't wait
    // for its answer. left$ is handed over to end the search when the page is left.
    const found = findPerson(this.overlays, {}, this.store.left$);
    this.slidePrev();
    const person = await found;
    if (!person) return;
    const { user, permitter, hasPermission } = person;
    // The user found goes before the permitter. With neither, the alert appears only if permission
    // is missing; otherwise nothing changes.
    if (user ?? permitter) this.store.register(user ?? permitter);
    else if (!hasPermission) {
      const texts = 'subscription.signup.signup-other.permission-missing';
      const [header, message] = [`${texts}.header`, `${texts}.message`];
      await this.overlays.ask({ header, message, buttons: ['Ok'] });
    }
  }

  /** Header and focus come along. */
  private enterSlide(selector: string): void {
    this.header().refreshState(selector);
    const slide = this.host.nativeElement.querySelector<HTMLElement>(selector);
    // The slider has only just begun to move; letting the browser scroll to the focused slide
    // would interfere with it. A selector without a match is passed over.
    slide?.focus({ preventScroll: true });
  }
}
