import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { Id } from '../../store/model/key';
import { Contact, ContactForm, SeatReservation } from '../../store/model/reservation';
import { User } from '../../store/model/user';

/** What the form closes with. */
export interface PersonalInformationResult {
  canContinue: boolean;
  /** The saved contact of one ticket. */
  model?: Contact;
  refuse: boolean;
}

/** The personal data that a house asks for: once for an order, or for each ticket. */
@Component({
  selector: 'nv-personal-information-form-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonalInformationFormPage {
  readonly contactForm = input.required<ContactForm>();
  /** The person whose ticket it is. */
  readonly user = input<User>();
  /** All seats of the booking, and the one that the form is for. */
  readonly seatReservations = input<Iterable<SeatReservation>>();
  readonly seatReservation = input<SeatReservation>();
  readonly performanceId = input<Id>();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected close(result: Partial<PersonalInformationResult> = {}): void {
    void this.host.closest('ion-modal')?.dismiss({
      canContinue: false,
      refuse: false,
      ...result,
    } satisfies PersonalInformationResult);
  }
}
