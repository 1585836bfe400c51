/*
 * Derives what a person's card shows from its inputs: a name, a rejection worth explaining and a
 * row for each subscription. All three are computed signals, so a new person or package refreshes
 * them, while the viewer is read once at construction. The card changes nothing itself: removing,
 * refreshing and signing up are outputs for the parent to carry out.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { close, sync } from 'ionicons/icons';
import { DateTime } from 'luxon';
import { KnownKeyPipe } from '../../store/format/known-key.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { Package } from '../../store/model/package';
import { ApprovalStatus } from '../../store/model/package.enums';
import { AssignedUser } from '../../store/model/reservation';
import { TicketAssignmentRejectReason } from '../../store/model/seat.enums';
import { Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { toMembershipRow } from './membership-row';

const { DOUBLEBOOKING, SUBSCRIPTIONSPECIALVALIDITY } = TicketAssignmentRejectReason;

/** One person that a ticket is for, and what still stands between the two. */
@Component({
  selector: 'nv-assigned-user',
  templateUrl: './assigned-user.component.html',
  styleUrl: './assigned-user.component.scss',
  imports: [IonButton, IonIcon, KnownKeyPipe, NgTemplateOutlet, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssignedUserComponent {
  readonly assignedUser = input.required<AssignedUser>();
  /** Without it only what is wrong with the person's memberships is told. */
  readonly checksAssignedUser = input(true);
  readonly package = input<Package>();
  readonly showDeleteUser = input(true);
  readonly disableInput = input<boolean>();
  readonly nvRemove = output<AssignedUser>();
  readonly nvRefresh = output<AssignedUser>();
  readonly nvSignUpUser = output<{ subscription: Subscription; user?: User }>();

  protected readonly appName = inject(SALESCHANNEL_CONFIG)().AppName;
  /**
   * A plain value and no signal: the memberships are not computed again when somebody else logs in
   * while the card stands.
   */
  private readonly viewer = readNow(inject<Store<RootState>>(Store), AuthSelectors.selectUser);

  /**
   * Missing parts leave no stray space: a last name alone gives 'Winter', and no user at all gives
   * an empty text.
   */
  protected readonly name = computed(() => {
    const { firstname, lastname } = this.assignedUser().user ?? {};
    return [firstname, lastname].filter(Boolean).join(' ');
  });
  /**
   * Undefined unless the assignment was REJECTED for one of the two reasons unpacked above.
   */
  protected readonly rejection = computed(() => {
    const { status, rejectReason } = this.assignedUser();
    const isKnown = rejectReason === DOUBLEBOOKING || rejectReason === SUBSCRIPTIONSPECIALVALIDITY;
    if (status !== ApprovalStatus.REJECTED || !isKnown) return undefined;
    // A date that can't be read is marked invalid, and a rejection for special validity then falls
    // back to SUBSCRIPTIONVALIDITY. DOUBLEBOOKING keeps its reason with or without a date.
    const date = DateTime.fromISO(this.package()?.minSubscriptionValidity ?? '');
    return {
      // Outside a package nobody says until when.
      reason:
        rejectReason === DOUBLEBOOKING || date.isValid ? rejectReason : 'SUBSCRIPTIONVALIDITY',
      minValidity: date.toLocaleString(DateTime.DATE_FULL),
    };
  });
  protected readonly memberships = computed(() => {
    const { userEmail, user, subscriptions } = this.assignedUser();
    // The first check matters when the viewer has no email: two missing addresses would otherwise
    // count as the same person.
    const isViewer = !!this.viewer?.email && this.viewer.email === userEmail;
    // The last argument tells whether the person has a user; without one toMembershipRow leaves
    // the state out.
    return (subscriptions ?? []).map((subscription) =>
      toMembershipRow(subscription, isViewer, !!user),
    );
  });

  constructor() {
    addIcons({ close, sync });
  }

  protected signUp(subscription: Subscription): void {
    this.nvSignUpUser.emit({ subscription, user: this.assignedUser().user });
  }
}
