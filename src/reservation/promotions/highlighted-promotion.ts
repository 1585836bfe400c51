import { Id, toKey } from '../../store/model/key';
import { Promotion } from '../../store/model/promotion';

/** Whose seats stand out on the plan: of several promotions the most important, of equals the last. */
export const findHighlighted = (promotions: readonly Promotion[] = []): Promotion | undefined =>
  promotions
    .filter(({ highlightSeats }) => highlightSeats)
    .reduce<Promotion | undefined>(
      (best, next) => (best && (best.priority ?? 0) > (next.priority ?? 0) ? best : next),
      undefined,
    );

/** Quotas have promotions of their own; the regular seats have those without a quota. */
export const isForQuota = ({ quotaIds = [] }: Promotion, quotaId: Id): boolean =>
  toKey(quotaId) === '-1' ? !quotaIds.length : quotaIds.map(toKey).includes(toKey(quotaId));
