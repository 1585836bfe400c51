import { EPreOrderStatus } from '../../store/model/event.enums';

/** What an entry in the lottery means for whoever made it. */
export type PreOrderGroup = 'new' | 'waiting' | 'completed' | 'failed';

const { Completed, InProgress, New, WaitingForUser } = EPreOrderStatus;
const GROUPS: Partial<Record<EPreOrderStatus, PreOrderGroup>> = {
  [New]: 'new',
  [InProgress]: 'new',
  [WaitingForUser]: 'waiting',
  [Completed]: 'completed',
};

export const groupOf = (status: EPreOrderStatus): PreOrderGroup => GROUPS[status] ?? 'failed';
