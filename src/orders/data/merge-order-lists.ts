import { uniqueBy } from '../../store/model/collection';
import { OrderItem, performanceTime } from '../../store/model/order';

/** Both lists without repeats, the latest performance first. A stored order wins over a new one. */
export const mergeOrderLists = (
  stored: readonly OrderItem[],
  received: readonly OrderItem[],
): OrderItem[] =>
  uniqueBy([...stored, ...received], 'id').sort((a, b) => performanceTime(b) - performanceTime(a));
