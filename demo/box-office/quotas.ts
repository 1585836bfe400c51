/*
 * Keeps some tickets back for certain visitors. The booking of an evening decides whether it has
 * both quotas, the one for friends or none; quotasOf lists them with the visitor's eligibility,
 * and isInContingent tells by row which places belong to one. Both functions test the same booking
 * values, so a new kind has to be added to both.
 */
import { Quota } from '../../src/store/model/quota';
import { Place } from '../halls/hall';
import { Booking, Language } from '../season/programme';

const UNDER_THIRTY = 31;
const FRIENDS = 32;

/** Tickets that are kept for some visitors: one quota is open to everybody, the other to friends. */
export const quotasOf = (
  booking: Booking | undefined,
  language: Language,
  isFriend = false,
): Quota[] =>
  booking === 'quotas' || booking === 'friends'
    ? QUOTAS[language]
        .filter(({ id }) => booking === 'quotas' || id === FRIENDS)
        .map((quota) => ({ ...quota, eligible: quota.id === UNDER_THIRTY || isFriend }))
    : [];

/**
 * The ids must agree in both languages, as filtering and eligibility go by them. Eligibility is
 * set on copies and never stored here.
 */
const QUOTAS: Record<Language, Quota[]> = {
  de: [
    {
      id: UNDER_THIRTY,
      name: 'Unter 30',
      label: 'Karten für alle unter 30',
      description: '<p>Ausweis am Einlass genügt.</p>',
      priority: 5,
    },
    {
      id: FRIENDS,
      name: 'Freundeskreis',
      label: 'Karten für den Freundeskreis',
      description: '<p>Für Mitglieder des Freundeskreises.</p>',
      ctaLabel: 'Mitglied werden',
      priority: 3,
      subscription: { id: 81, label: 'Freundeskreis' },
    },
  ],
  en: [
    {
      id: UNDER_THIRTY,
      name: 'Under 30',
      label: 'Tickets for everyone under 30',
      description: '<p>Show your ID at the door.</p>',
      priority: 5,
    },
    {
      id: FRIENDS,
      name: 'Friends',
      label: 'Tickets for the Friends',
      description: '<p>For members of the Friends.</p>',
      ctaLabel: 'Become a member',
      priority: 3,
      subscription: { id: 81, label: 'Friends' },
    },
  ],
};

/** Every third row belongs to the quotas; where there are two, they take turns. */
export function isInContingent(
  booking: Booking | undefined,
  { row }: Place,
  quotaId: number,
): boolean {
  if (booking !== 'quotas' && booking !== 'friends') return true;
  // With both quotas, row 3 is for those under thirty, row 6 for friends, row 9 for those under
  // thirty again.
  const isForFriends = booking === 'friends' || Number(row) % 2 === 0;
  // Rows such as 1, 2 and 4 have quota 0, so asking with 0 finds the places outside the quotas.
  const quota = Number(row) % 3 ? 0 : isForFriends ? FRIENDS : UNDER_THIRTY;
  return quota === quotaId;
}
