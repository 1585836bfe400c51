import { inject, Injectable } from '@angular/core';
import { FormlyFieldConfig } from '@ngx-formly/core';
import { EMPTY, filter, map, Observable, of, switchMap } from 'rxjs';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { whileLoading$ } from '../../core/overlay/while-loading';
import { Id } from '../../store/model/key';
import { Contact, SeatReservation } from '../../store/model/reservation';
import { User } from '../../store/model/user';
import { ContactChooser } from './contact-chooser';
import { ContactService } from './contact.service';
import { FilledForm, fillFromContact, fillFromUser, openContacts } from './filled-form';

export interface Ticket {
  /** The person whose ticket it is, if somebody with an account is named. */
  user?: Partial<User>;
  seatReservations?: Iterable<SeatReservation>;
  seatReservation?: SeatReservation;
  performanceId?: Id;
}

/** What a house wants to know of each visitor. It is kept as a contact of the customer. */
@Injectable({ providedIn: 'root' })
export class TicketData {
  private readonly contactService = inject(ContactService);
  private readonly contactChooser = inject(ContactChooser);
  private readonly loadingProvider = inject(LoadingProvider);

  /** Emits once something is known of the visitor. A new person begins with an empty form. */
  fill$(fields: FormlyFieldConfig[], ticket: Ticket): Observable<FilledForm> {
    const { user, seatReservations, seatReservation, performanceId } = ticket;
    return this.loadContacts$().pipe(
      switchMap((contacts) => {
        if (user) {
          const contact = contacts.find(({ userId }) => !!userId && userId === user.id);
          return of(fillFromUser(fields, user, contact));
        }
        const open = openContacts(contacts, seatReservations, seatReservation);
        if (!open.length) return EMPTY;
        return this.contactChooser.choose$(open, performanceId).pipe(
          filter((contact) => !!contact),
          map((contact) => fillFromContact(fields, contact)),
        );
      }),
    );
  }

  save$(model: FilledForm['model'], user?: Partial<User>): Observable<Contact> {
    const contact: Contact = user ? { ...model, userId: user.id } : model;
    return contact.id
      ? this.contactService.updateContact$(contact.id, contact)
      : this.contactService.create$(contact);
  }

  private loadContacts$(): Observable<Contact[]> {
    const contacts$ = this.contactService.getContacts$();
    return whileLoading$(this.loadingProvider, contacts$);
  }
}
