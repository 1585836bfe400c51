import { SeatState } from './event.enums';
import { Subscription } from './subscription';

/** A contingent of seats, open to some visitors only. -1 stands for the regular seats. */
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
