/*
 * Lets the visitor settle whom a package is for, either by adding and removing people by email or
 * by raising and lowering a number. Package and reservation come in as inputs; a change goes to
 * the server through Changes and the provider, and the list of people follows from the reservation
 * input. On its start the page also has Approvals watch for people who have not answered.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { add, remove } from 'ionicons/icons';
import { Overlays } from '../../../core/overlay/overlays';
import { AssignedUserComponent } from '../../../people/person/assigned-user.component';
import { PackageActions } from '../../../store/actions/package.actions';
import { SubscriptionActions } from '../../../store/actions/subscription.actions';
import { Id } from '../../../store/model/key';
import { Package, PackageReservation } from '../../../store/model/package';
import { Subscription } from '../../../store/model/subscription';
import { User } from '../../../store/model/user';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { PackageReservationSelectors } from '../../../store/selectors/package-reservation.selectors';
import { PackageSelectors } from '../../../store/selectors/package.selectors';
import { RootState } from '../../../store/state/root.state';
import { PackageReservationProvider } from '../../data/package-reservation.provider';
import { Changes } from '../changes';
import { Approvals } from './approvals';

/** Whom the package is for: people by name, or just how many. */
@Component({
  selector: 'nv-page-package-select-people',
  templateUrl: './package-select-people.page.html',
  styleUrl: './package-select-people.page.scss',
  imports: [AssignedUserComponent, IonButton, IonIcon, IonSpinner, TranslatePipe],
  providers: [Approvals],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageSelectPeoplePage implements OnInit {
  readonly packageId = input.required<Id>();
  readonly package = input.required<Package>();
  readonly reservation = input.required<PackageReservation>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly provider = inject(PackageReservationProvider);
  private readonly overlays = inject(Overlays);
  private readonly changes = inject(Changes);
  private readonly approvals = inject(Approvals);

  /**
   * Read once on creation, so a later change of language does not reach it.
   */
  protected readonly isGerman = inject(TranslateService).getCurrentLang() === 'de';
  protected readonly isReserving = this.store.selectSignal(PackageReservationSelectors.isFetching);
  private readonly isLoading = this.store.selectSignal(PackageSelectors.isFetching);
  protected readonly isFetching = computed(() => this.isReserving() || this.isLoading());
  private readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  protected readonly people = computed(() => this.reservation().ticketAssignedPersons ?? []);
  /**
   * Compared by email; with nobody on the list yet it is true.
   */
  protected readonly canAddCurrentUser = computed(() =>
    this.people().every(({ userEmail }) => userEmail !== this.user()?.email),
  );
  /** Which of the two buttons is at work. */
  protected readonly change = signal<'add' | 'remove' | undefined>(undefined);

  constructor() {
    addIcons({ add, remove });
  }

  /**
   * The required inputs can be read from here on; in the constructor they would throw.
   */
  ngOnInit(): void {
    this.store.dispatch(PackageActions.openedPackageSelectPeople({ pkg: this.package() }));
    this.approvals.follow(this.packageId());
  }

  protected addCurrentUser(): void {
    const email = this.user()?.email;
    // Without a user or an email nothing is sent.
    if (email) void this.changes.sendOnce(this.provider.addUser$(this.packageId(), email));
  }

  protected removeUser(email: string): void {
    void this.changes.sendOnce(this.provider.removeUser$(this.packageId(), email));
  }

  protected async refresh(): Promise<void> {
    // The request starts once the message call has resolved, not alongside it.
    await this.overlays.tell({ message: 'package.select-people.toast.refresh', duration: 2000 });
    await this.changes.sendOnce(this.provider.fetchReservation$(this.packageId()));
  }

  protected signUp({ subscription, user }: { subscription: Subscription; user?: User }): void {
    this.store.dispatch(SubscriptionActions.signUpUser({ subscription, user }));
  }

  protected async updateNumberOfPeople(isMore: boolean): Promise<void> {
    // A tap during a running request is dropped, so the limit below is compared with a number that
    // is not about to change.
    if (this.isReserving()) return;
    const number = this.package().maxAmountOfPersons;
    // The limit counts only for adding. With a limit of 4 and 4 persons one more is refused; at 3
    // it is sent. A limit of 0 or none lets each addition through, and a missing number of persons
    // counts as 0.
    if (isMore && number && (this.reservation().numberOfPersons ?? 0) >= number) {
      this.changes.refuseMore(number);
      return;
    }
    // Set after the checks, so a refused tap marks no button, and cleared once sendOnce has
    // resolved.
    this.change.set(isMore ? 'add' : 'remove');
    await this.changes.sendOnce(this.provider.updateNumberOfPeople$(this.packageId(), isMore));
    this.change.set(undefined);
  }
}
