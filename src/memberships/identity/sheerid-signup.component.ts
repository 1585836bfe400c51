import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, exhaustMap, filter, interval, switchMap, take } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SubscriptionMembershipState, VerificationMode } from '../../store/model/membership.enums';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { follow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { SubscriptionProvider } from '../data/subscription.provider';
import { IDENTITY_SERVICE } from './identity-service';

const { ACTIVE } = SubscriptionMembershipState;
/** The service's names for the languages of an account. */
const LOCALES: Record<string, string> = { en: 'en-US', 'de-DE': 'de' };
const LOOK_AGAIN = 3000;

/** The outside service's form. Only the server hears how it ends, so the membership is watched. */
@Component({
  selector: 'nv-sheerid-signup',
  template: `<div #place></div>`,
  // The service's own stylesheet draws what is in it.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SheeridSignupComponent implements OnInit {
  readonly subscription = input.required<Subscription>();
  readonly user = input.required<User>();
  readonly dismiss = output<{ subscriptionMembershipState: SubscriptionMembershipState }>();
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private readonly store = inject<Store<RootState>>(Store);
  private readonly subscriptionProvider = inject(SubscriptionProvider);
  private readonly identityService = inject(IDENTITY_SERVICE);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly config = inject(SALESCHANNEL_CONFIG)();
  private readonly destroyRef = inject(DestroyRef);
  private readonly pair = computed(() => ({
    subscriptionId: this.subscription().id,
    userId: this.user().id,
  }));
  private readonly membership = follow(this.store, () => {
    const { subscriptionId, userId } = this.pair();
    return SubscriptionsSelectors.selectOtherUserSubscription(userId, subscriptionId);
  });
  private readonly isPolling = follow(this.store, () => {
    const { subscriptionId, userId } = this.pair();
    return SubscriptionsSelectors.subscriptionIsPolling(subscriptionId, userId);
  });
  private readonly isWatched = computed(() => this.isPolling() || !!this.membership()?.isActive);

  constructor() {
    afterNextRender(() => void this.openForm());
    toObservable(this.membership)
      .pipe(
        filter((membership) => !!membership?.isActive),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.dismiss.emit({ subscriptionMembershipState: ACTIVE }));
    // What is left of an earlier try ends the poll long before this form is filled in.
    toObservable(this.isWatched)
      .pipe(
        switchMap((isWatched) => (isWatched ? EMPTY : this.waitUntilActive$())),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.store.dispatch(SubscriptionActions.startPolling(this.pair())));
  }

  ngOnInit(): void {
    const pair = this.pair();
    this.store.dispatch(SubscriptionActions.startPolling(pair));
    this.destroyRef.onDestroy(() => this.store.dispatch(SubscriptionActions.stopPolling(pair)));
  }

  private async openForm(): Promise<void> {
    const isThere = await this.identityService.load();
    if (this.destroyRef.destroyed) return;
    if (!isThere) {
      const [header, message] = ['network-error.title', 'network-error.message'];
      await this.overlays.ask({ header, message, buttons: ['OK'] });
      return;
    }
    const { firstname: firstName, lastname: lastName } = this.user();
    const place = this.place().nativeElement;
    this.identityService.open(place, this.createAddress(), { firstName, lastName });
  }

  private createAddress(): string {
    const type = this.subscription().validIDDocuments?.find(
      ({ verificationMode }) => verificationMode === VerificationMode.SHEER_ID,
    );
    const { subscriptionId, userId } = this.pair();
    const locale = this.user().locale ?? this.translate.getCurrentLang() ?? '';
    const query = new URLSearchParams({
      locale: LOCALES[locale] ?? locale,
      userId: String(userId),
      subscriptionId: String(subscriptionId),
      salesChannelKey: this.config.SALESCHANNEL,
    });
    return `/verify/${encodeURIComponent(type?.externalProgramId ?? '')}/?${query}`;
  }

  private waitUntilActive$() {
    const { subscriptionId, userId } = this.pair();
    return interval(LOOK_AGAIN).pipe(
      exhaustMap(() =>
        this.subscriptionProvider
          .checkSubscriptionMembershipStatus$(subscriptionId, userId)
          .pipe(catchError(() => EMPTY)),
      ),
      filter((answer) => answer?.subscriptionMembership?.subscriptionState === ACTIVE),
      take(1),
    );
  }
}
