import { OrderItem } from '../../store/model/order';

/** A line without tickets has none left, either. */
export const isCancelled = ({ tickets }: Partial<Pick<OrderItem, 'tickets'>>): boolean =>
  !!tickets?.every(({ cancelled }) => cancelled);
