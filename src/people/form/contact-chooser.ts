/*
 * Opens an alert with a radio button for each given contact and turns the visitor's answer into an
 * Observable. Removing somebody deletes them on the server first, then in the alert's list, and
 * last in the store when a performance is known. The list belongs to one opened alert: the
 * caller's array is never changed, so it still holds whoever was removed.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { defer, finalize, from, Observable, ReplaySubject } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { PerformanceReservationActions } from '../../store/actions/performance-reservation.actions';
import { Id, toKey } from '../../store/model/key';
import { Contact } from '../../store/model/reservation';
import { toName } from '../person/to-name';
import { ContactService } from './contact.service';

const TEXTS = 'cart-configuration.user.popup';

/** Offers the people that the customer bought tickets for before. */
@Injectable({ providedIn: 'root' })
export class ContactChooser {
  private readonly contactService = inject(ContactService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /** Emits undefined for a new person. It stays open while people are removed from it. */
  choose$(contacts: Contact[], performanceId?: Id): Observable<Contact | undefined> {
    // Nothing opens before somebody subscribes. The signal has to be replayed: choose listens for
    // it only after the alert is shown, and would miss a caller who unsubscribed while the alert
    // was still being created.
    return defer(() => {
      const left$ = new ReplaySubject<void>();
      return from(this.choose(contacts, performanceId, left$)).pipe(finalize(() => left$.next()));
    });
  }

  private async choose(
    contacts: Contact[],
    performanceId: Id | undefined,
    until$: Observable<unknown>,
  ): Promise<Contact | undefined> {
    const texts: Record<string, string> = this.translate.instant(TEXTS);
    const alerts = await this.overlays.alert();
    let people = contacts;
    let isRemoving = false;
    const toInputs = () =>
      people.map((contact) => ({
        type: 'radio' as const,
        label: toName(contact) || contact.email || '–',
        value: toKey(contact.id ?? ''),
      }));
    const removePerson = (id?: string) => {
      if (!id) {
        this.tell('notSelected');
        return;
      }
      // A second tap during a running request is dropped. Success and failure both clear the flag.
      if (isRemoving) return;
      isRemoving = true;
      const request$ = this.contactService.delete$(id).pipe(finalize(() => (isRemoving = false)));
      request$.subscribe({
        next: () => {
          // The alert hands back text, so the contact with id 34 is found by its key '34'.
          people = people.filter((contact) => toKey(contact.id ?? '') !== id);
          alert.inputs = toInputs();
          if (performanceId === undefined) return;
          this.store.dispatch(
            PerformanceReservationActions.removeContact({ performanceId, contactId: id }),
          );
        },
        error: () => this.tell('notRemovable'),
      });
    };
    const alert = await alerts.create({
      header: texts['title'],
      subHeader: texts['subtitle'],
      inputs: toInputs(),
      buttons: [
        {
          text: texts['delete'],
          handler: (id?: string) => {
            removePerson(id);
            // False keeps the alert open, whatever becomes of the request.
            return false;
          },
        },
        { text: texts['new'], role: 'cancel' },
        { text: texts['choose'], role: 'chosen' },
      ],
    });
    // Asked for before the alert is shown, so that even a very quick answer is caught.
    const ending = alert.onWillDismiss<{ values?: string }>();
    await alert.present();
    const leaving = until$.subscribe(() => void alert.dismiss());
    const { role, data } = await ending;
    leaving.unsubscribe();
    // Other roles, as from the button for a new person or a tap beside the alert, give no contact.
    return role === 'chosen'
      ? people.find(({ id }) => toKey(id ?? '') === data?.values)
      : undefined;
  }

  private tell(text: 'notSelected' | 'notRemovable'): void {
    void this.overlays.tell({ message: `${TEXTS}.${text}`, duration: 4000 });
  }
}
