/*
 * Holds the state of a sign-up page: who is signed up, the offer as the server sees it for that
 * person, the chosen document type and the request under way. Every check goes through one
 * subject, waits for a user, asks the server and ends in use(), which either publishes the offer
 * or tells the visitor why there is none and leaves. A request for membership ends in polling, in
 * a refusal that closes the page, or in a kept closure that can send it again. The page has to
 * report its visits through enter() and leave(), because alerts and dismissals happen only while
 * isShown is true.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, finalize, Subject, switchMap, take, timeout } from 'rxjs';
import { ErrorProvider } from '../../core/errors/error.provider';
import { Overlays } from '../../core/overlay/overlays';
import { filterNonNull } from '../../core/pages/stream';
import { isRefusal } from '../../core/server/refusal';
import { SubscriptionActions } from '../../store/actions/subscription.actions';
import { ErrorContext, hasStatusLabel } from '../../store/model/api-error';
import { SubscriptionMembershipState, VerificationMode } from '../../store/model/membership.enums';
import { IDDocument, IDDocumentType, Subscription } from '../../store/model/subscription';
import { User } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { RootState } from '../../store/state/root.state';
import { SubscriptionProvider } from '../data/subscription.provider';
import { canAskFor } from '../identity/document-capture';
import { SignUpExit } from './sign-up-exit';

/**
 * These three states count as registered. Others, such as PENDING_MANUAL or FAILED, leave the
 * sign-up open.
 */
const { ACTIVE, INACTIVE, REJECTED } = SubscriptionMembershipState;
/** Photos take their time on the way. */
const UPLOAD_TIMEOUT = 60_000;

/** One person's sign-up for one programme, until the server has the request. */
@Injectable()
export class SignUpStore {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly subscriptionProvider = inject(SubscriptionProvider);
  private readonly exit = inject(SignUpExit);
  private readonly overlays = inject(Overlays);
  private readonly errorProvider = inject(ErrorProvider);
  private readonly translate = inject(TranslateService);
  /**
   * requestMembership() runs outside the injection context, where takeUntilDestroyed() has to be
   * handed its DestroyRef.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly authUser = this.store.selectSignal(AuthSelectors.selectUser);
  private readonly other = signal(this.exit.arrival.user);
  private readonly checks$ = new Subject<void>();
  readonly left$ = this.exit.left$;
  /**
   * Gate for the alerts: answers can still arrive after the visitor has moved on, since leaving a
   * page does not destroy it.
   */
  isShown = false;
  /** Sends what may not have reached the server once more. */
  private resend?: () => void;

  /** Who is signed up. */
  readonly user = computed<User | undefined>(() => this.other() ?? this.authUser() ?? undefined);
  private readonly user$ = toObservable(this.user);
  readonly isAuthUser = computed(() => this.user()?.email === this.authUser()?.email);
  /** The offer with that person's membership. */
  readonly subscription = signal<Subscription | undefined>(undefined);
  readonly userIsAlreadyRegistered = signal(false);
  readonly authUserCannotRegisterAgain = signal(false);
  /**
   * Kept as an id, not as an object, so the choice still matches after a new check has replaced
   * the whole offer.
   */
  private readonly chosenTypeId = signal<number | undefined>(undefined);
  readonly documentTypes = computed(() =>
    (this.subscription()?.validIDDocuments ?? []).filter(canAskFor),
  );
  /** Where there is one only, nobody has to choose. */
  readonly selectedDocumentType = computed(() => {
    // A single type is selected by itself, but not for somebody already registered. With several,
    // an id that is no longer on offer gives undefined.
    const types = this.documentTypes();
    if (types.length === 1) return this.userIsAlreadyRegistered() ? undefined : types[0];
    return types.find(({ id }) => id === this.chosenTypeId());
  });
  readonly showSheerId = signal(false);
  /**
   * With several types the form waits for showSheerId; a single SheerID type shows it at once.
   */
  readonly isSheerIdShown = computed(
    () =>
      this.selectedDocumentType()?.verificationMode === VerificationMode.SHEER_ID &&
      (this.showSheerId() || this.documentTypes().length === 1),
  );
  /** A photo, a code, a form or the request itself: one tap asks for one membership. */
  readonly isLoading = signal(false);

  constructor() {
    // A new check cancels the one before it, so a late answer can't overwrite a newer one. Without
    // a user it waits until there is one. Because of take(1), a later change of user starts no
    // check by itself; checks$ has to emit again.
    this.checks$
      .pipe(
        switchMap(() =>
          this.user$.pipe(
            filterNonNull(),
            take(1),
            switchMap(({ id }) => this.check$(id)),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((subscription) => this.use(subscription));
  }

  enter(): void {
    this.isShown = true;
  }

  /** Nothing may open over the page that comes next. */
  leave(): void {
    // Set before stopWaiting(), so whatever that sets off already finds the page hidden.
    this.isShown = false;
    this.exit.stopWaiting();
  }

  checkSubscriptionMembershipStatus(): void {
    this.checks$.next();
  }

  onDocumentTypeChange({ id }: IDDocumentType): void {
    this.chosenTypeId.set(id);
  }

  /** Without a person it is the visitor's own turn again. */
  register(person?: User): void {
    // The closure would call requestMembership(), which reads the user at that moment, and so send
    // one person's documents in another's name.
    this.resend = undefined;
    this.other.set(person);
    // Without an offer no document type is left to select, and a failed check is reported instead
    // of being passed over in favour of the old form.
    this.subscription.set(undefined);
    this.checkSubscriptionMembershipStatus();
  }

  /** The documents go to the server, and nowhere else. */
  requestMembership(documents: IDDocument[] = [], onSuccess: () => void): void {
    // Without a user nothing is sent and onSuccess is not called.
    const user = this.user();
    if (!user) return;
    const { subscriptionId } = this.exit.arrival;
    this.resend = undefined;
    // finalize() takes this back on success, error, timeout and destruction alike. Leaving the
    // page does not stop the upload; only destroying it does.
    this.isLoading.set(true);
    this.subscriptionProvider
      .addSubscriptionMembership$(subscriptionId, documents, user.id)
      .pipe(
        timeout(UPLOAD_TIMEOUT),
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: () => {
          // Dispatched before onSuccess(), with the ids the request was sent with, even if another
          // user has been chosen since.
          this.store.dispatch(
            SubscriptionActions.startPolling({ subscriptionId, userId: user.id }),
          );
          onSuccess();
        },
        error: (error) => {
          // A refusal is final: it is told and the page closes. Other errors, a timeout among
          // them, leave open whether the request arrived, so the documents are kept in the closure
          // for another try.
          if (isRefusal(error)) return void this.tellAndDismiss(error);
          this.resend = () => this.requestMembership(documents, onSuccess);
          void this.offerToResend();
        },
      });
  }

  get isUnsent(): boolean {
    return !!this.resend;
  }

  /** Nobody has to fill in the form or take the photos twice. Who is elsewhere is asked on return. */
  async offerToResend(): Promise<void> {
    const { resend } = this;
    if (!resend || !this.isShown) return;
    const { role } = await this.overlays.ask({
      header: 'subscription.signup.unsent.title',
      message: 'subscription.signup.unsent.text',
      buttons: [
        { text: 'button.cancel', role: 'discard' },
        { text: 'subscription.signup.unsent.resend', role: 'confirm' },
      ],
      backdropDismiss: false,
      until$: this.left$,
    });
    // Who goes back, or to another page, has not answered.
    if (role !== 'discard' && role !== 'confirm') return;
    // Cleared for both answers. "discard" lets go of the documents the closure holds; "confirm"
    // runs the local copy, and another failure sets the field anew.
    this.resend = undefined;
    if (role === 'confirm') resend();
  }

  /**
   * The error is caught inside the inner stream. If it reached checks$, that subscription would
   * end and no later check would run.
   */
  private check$(userId: number) {
    return this.subscriptionProvider
      .checkSubscriptionMembershipStatus$(this.exit.arrival.subscriptionId, userId)
      .pipe(
        catchError((error) => {
          // Who comes back to a form keeps it, also without a connection.
          if (isRefusal(error) || !this.subscription()) void this.tellAndDismiss(error);
          return EMPTY;
        }),
      );
  }

  private use(subscription: Subscription | null): void {
    if (!subscription) return void this.tellAndDismiss(undefined);
    const { subscriptionMembership, requestAmountExhausted, label, validIDDocuments } =
      subscription;
    const state = subscriptionMembership?.subscriptionState;
    // Example: FAILED alone gives false, so the person may try again; FAILED with
    // requestAmountExhausted gives true.
    const isRegistered =
      !!requestAmountExhausted || (!!state && [ACTIVE, REJECTED, INACTIVE].includes(state));
    const canProve = !!validIDDocuments?.some(canAskFor);
    // Who is registered may see the page even when no proof can be asked for. The early return
    // leaves the signals below as they were.
    if (subscription.subscriptionState !== 'ACTIVE' || !(isRegistered || canProve)) {
      const params = { subname: label };
      const message = this.translate.instant('subscription.signup.not-available', params);
      return void this.askAndDismiss({ message });
    }
    // Touched only when the check was for the logged-in user, so the answer about that user
    // survives a check for somebody else.
    if (this.isAuthUser()) this.authUserCannotRegisterAgain.set(isRegistered);
    this.userIsAlreadyRegistered.set(isRegistered);
    this.subscription.set(subscription);
  }

  private tellAndDismiss(error: unknown): Promise<void> {
    const sentence = this.errorProvider.getErrorMessage(error, ErrorContext.SUBSCRIPTION);
    // Being a member already is told like an error but handed on as ACTIVE, so the exit can treat
    // it as the wanted result.
    const isActive = hasStatusLabel(error, 'ALREADACTIVE');
    const subHeader = sentence || 'generic.error.message';
    return this.askAndDismiss({ subHeader }, isActive ? ACTIVE : undefined);
  }

  /** However the alert is closed, the page has nothing more to offer. */
  private async askAndDismiss(
    words: { subHeader?: string; message?: string },
    state?: SubscriptionMembershipState,
  ): Promise<void> {
    if (!this.isShown) return;
    const buttons = [{ text: 'Ok', role: 'cancel' }];
    const { role } = await this.overlays.ask({ ...words, buttons, until$: this.left$ });
    // An empty role, or a page left while the alert was open, must not dismiss anything.
    if (role && this.isShown) await this.exit.dismiss(state);
  }
}
