import { Observable } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { ContactForm } from '../../store/model/reservation';
import type { PersonalInformationResult } from './personal-information-form.page';
import { Ticket } from './ticket-data';

/** Asks for the data that a house wants. Undefined when the sheet was closed from outside. */
export async function openPersonalInformationForm(
  overlays: Overlays,
  form: Ticket & { contactForm: ContactForm },
  until$?: Observable<unknown>,
): Promise<PersonalInformationResult | undefined> {
  const { data } = await overlays.openSheet<PersonalInformationResult>({
    component: import('./personal-information-form.page').then(
      ({ PersonalInformationFormPage }) => PersonalInformationFormPage,
    ),
    componentProps: form,
    until$,
  });
  return data;
}
