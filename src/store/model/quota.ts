import { SeatState } from './event.enums';
import { Id } from './key';
import { Subscription } from './subscription';

/** In place of a quota's id: the seats that are open to everybody. */
export const REGULAR_TICKETS = -1;

/** A contingent of seats, open to some visitors only. */
export interface Quota {
  id: number;
  quotaId?: number;
  label: string;
  name?: string;
  description?: string;
  ctaLabel?: string;
  eligible?: boolean;
  priority?: number;
  seatState?: SeatState;
  subscription?: Subscription;
}

/** The chosen quota as the new list has it; a quota that is gone gives way to the first one. */
export const getUpdateSelectedQuota = (
  selected: Quota | undefined,
  quotas: readonly Quota[] = [],
): Quota | undefined =>
  selected && quotas.length ? (quotas.find(({ id }) => id === selected.id) ?? quotas[0]) : selected;

export interface QuotaAnswer {
  items?: Quota[];
}

/** The regular seats have no quota that the server knows: their id is never sent. */
export const toServerQuotaId = (quotaId: Id | undefined): Id | undefined =>
  Number(quotaId) > 0 ? quotaId : undefined;

export const isSameQuota = (a: Id | undefined, b: Id | undefined): boolean =>
  String(toServerQuotaId(a)) === String(toServerQuotaId(b));
