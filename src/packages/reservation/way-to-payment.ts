import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, firstValueFrom, map, merge, skip, tap } from 'rxjs';
import { injectMovingOn } from '../../core/navigation/moving-on';
import { Overlays } from '../../core/overlay/overlays';
import { openPersonalInformationForm } from '../../people/form/open-personal-information-form';
import { PaymentActions } from '../../store/actions/payment.actions';
import { SeatplanActions } from '../../store/actions/seatplan.actions';
import { Id } from '../../store/model/key';
import { countPersons, Package, PackageReservation } from '../../store/model/package';
import { ApprovalStatus, PackageReservationStatus } from '../../store/model/package.enums';
import { ContactForm } from '../../store/model/reservation';
import { ProgressIndicatorSelectors } from '../../store/selectors/progress-indicator.selectors';
import { RootState } from '../../store/state/root.state';
import { PackageReservationProvider } from '../data/package-reservation.provider';
import { Changes } from './changes';
import { PackageStep } from './package-step';

const { BOOKABLE, COMPLETED, INCOMPLETE, INVALID_DUE_TO_RESTRICTION, READYFORRESERVATION } =
  PackageReservationStatus;
const TEXTS = 'package.select-slots.booking-state';

/** Finds out whether a package can be paid, and says what is missing. */
@Injectable()
export class WayToPayment {
  private readonly store = inject<Store<RootState>>(Store);
  private readonly actions$ = inject(Actions);
  private readonly provider = inject(PackageReservationProvider);
  private readonly changes = inject(Changes);
  private readonly overlays = inject(Overlays);
  /** To another page, or back to the people. */
  private readonly leaving$ = merge(
    injectMovingOn(),
    this.store.select(ProgressIndicatorSelectors.selectActiveIndex).pipe(skip(1)),
  );
  private isChecking = false;

  /** The step to go to. Undefined: the visitor stays. */
  async findStep(pkg: Package): Promise<PackageStep | undefined> {
    if (this.isChecking) return undefined;
    this.isChecking = true;
    try {
      return (await this.fillCustomerForm(pkg)) ? await this.check(pkg) : undefined;
    } finally {
      this.isChecking = false;
    }
  }

  private async fillCustomerForm({ customerForm }: Package): Promise<boolean> {
    if (!customerForm || !Object.keys(customerForm).length) return true;
    const contactForm = customerForm as ContactForm;
    const answer = await openPersonalInformationForm(this.overlays, { contactForm }, this.leaving$);
    return !!answer?.canContinue;
  }

  private async check(pkg: Package): Promise<PackageStep | undefined> {
    let hasLeft = false;
    const leaving = this.leaving$.subscribe(() => (hasLeft = true));
    const reservation = await firstValueFrom(this.provider.isBookable$(pkg.id));
    leaving.unsubscribe();
    this.provider.trackIsBookable(reservation, pkg);
    if (hasLeft) return undefined;
    switch (reservation?.status) {
      case BOOKABLE:
        return this.loadCheckout(reservation);
      case INCOMPLETE:
      case READYFORRESERVATION:
        return this.explainWhatIsMissing(pkg, reservation);
      case INVALID_DUE_TO_RESTRICTION:
        return this.explain(INVALID_DUE_TO_RESTRICTION, pkg.commentEvent);
      case COMPLETED:
        await this.explain(COMPLETED);
        // Whoever wants it once more begins anew, with the people. The server has a fresh one by now.
        void this.changes.send(this.provider.fetchReservation$(pkg.id));
        return PackageStep.PERSONS;
      default:
        return this.explain('BROKEN');
    }
  }

  private async loadCheckout(reservation: PackageReservation): Promise<PackageStep | undefined> {
    const eventItems = (reservation.selectedItems ?? []).flatMap(
      ({ performance }) => performance ?? [],
    );
    const ticketCount = countPersons(reservation);
    this.store.dispatch(SeatplanActions.selectedTickets({ eventItems, ticketCount }));
    const answer = firstValueFrom(
      merge(
        this.actions$.pipe(
          ofType(PaymentActions.isBookableSuccess),
          // A check that leads to another page is not ours.
          filter(({ redirectUrl }) => !redirectUrl),
          map(({ paymentInfo }) => paymentInfo ?? null),
        ),
        merge(
          this.actions$.pipe(ofType(PaymentActions.isBookableError)),
          this.leaving$.pipe(tap(() => this.store.dispatch(PaymentActions.isBookableCancel()))),
        ).pipe(map(() => undefined)),
      ),
    );
    // Houses differ in what they want to know of a customer.
    const partnerIds = eventItems.map(
      ({ additionalEventInfo, basicEventInfo }): Id | undefined =>
        additionalEventInfo?.partnerInformation?.id ?? basicEventInfo.partnerId,
    );
    const partnerId = partnerIds.find((id) => id !== undefined && id !== null) ?? '';
    this.store.dispatch(PaymentActions.isBookable({ partnerId, redirectUrl: null }));
    const cart = await answer;
    return cart === null ? this.explain('BROKEN') : cart && PackageStep.PAYMENT;
  }

  private async explainWhatIsMissing(
    { namedTicketAssignments }: Package,
    { ticketAssignedPersons }: PackageReservation,
  ): Promise<PackageStep | undefined> {
    const areApproved = ticketAssignedPersons?.every(
      ({ status }) => status === ApprovalStatus.APPROVED,
    );
    if (!namedTicketAssignments || areApproved) return this.explain(INCOMPLETE);
    await this.explain(INCOMPLETE, 'package.select-people.toast.missingrequirements');
    return PackageStep.PERSONS;
  }

  private async explain(state: string, message = `${TEXTS}.${state}.message`): Promise<undefined> {
    await this.overlays.ask({
      header: `${TEXTS}.${state}.title`,
      message,
      buttons: ['OK'],
      until$: this.leaving$,
    });
  }
}
