import { FormlyFieldConfig } from '@ngx-formly/core';
import { Contact, SeatReservation } from '../../store/model/reservation';
import { User } from '../../store/model/user';

/** The fields that the server asks for, and what is in them before the visitor writes anything. */
export interface FilledForm {
  fields: FormlyFieldConfig[];
  model: Record<string, unknown>;
}

/** Undefined when there is no form, or nobody can read it. The form builder changes its fields: each form gets its own. */
export function parseFields(form: string | undefined): FormlyFieldConfig[] | undefined {
  try {
    const fields: unknown = JSON.parse(form ?? '');
    return Array.isArray(fields) ? fields : undefined;
  } catch {
    return undefined;
  }
}

/** The customer's own data, all to be changed. */
export function fillFromProfile(fields: FormlyFieldConfig[], user: User): FilledForm {
  const { model } = fillFromContact(fields, { ...user });
  const address = model['address'] as { stateCode?: string } | undefined;
  // "XX" stands for a country without states.
  if (address?.stateCode === 'XX') model['address'] = { ...address, stateCode: '' };
  return { fields, model };
}

export function fillFromContact(fields: FormlyFieldConfig[], contact: object): FilledForm {
  const known = new Map(Object.entries(contact));
  const keys = fields.map(({ key }) => key).filter((key) => typeof key === 'string');
  return {
    fields,
    model: Object.fromEntries(
      // What is typed into the form must not reach the record that it came from.
      keys.filter((key) => known.has(key)).map((key) => [key, structuredClone(known.get(key))]),
    ),
  };
}

/**
 * The data of a person with an account. Only the owner changes them, except for the phone; what the
 * account lacks comes from the contact, or the visitor fills it in.
 */
export function fillFromUser(
  fields: FormlyFieldConfig[],
  user: Partial<User>,
  contact: Contact = {},
): FilledForm {
  const isKnown = ([key, value]: [string, unknown]) =>
    key !== 'id' && value != null && value !== '';
  const owned = Object.fromEntries(Object.entries(user).filter(isKnown));
  const { model } = fillFromContact(fields, { ...contact, ...owned });
  return {
    model,
    fields: fields.map((field) => {
      const { key, props = field.templateOptions } = field;
      const isOwned = typeof key === 'string' && key in owned && key !== 'phone';
      return isOwned && props
        ? { ...field, props: { ...props, readonly: true, label: `${props.label ?? ''} ¹` } }
        : field;
    }),
  };
}

/** Whom the visitor can choose for a seat: nobody who has another one. */
export function openContacts(
  contacts: Contact[],
  seats: Iterable<SeatReservation> | undefined,
  seat: SeatReservation | undefined,
): Contact[] {
  const others = [...(seats ?? [])];
  const people = others.map(({ assignedUser }) => assignedUser?.user?.id);
  const taken = others
    .filter(({ externalId }) => externalId !== seat?.externalId)
    .map(({ contact }) => contact?.id);
  return contacts.filter(
    ({ id, userId }) => !taken.includes(id) && !(userId && people.includes(userId)),
  );
}
