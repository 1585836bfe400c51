import { Address } from '../contract';
import { toList } from './list';

export const orderAddresses: Address[] = [
  {
    at: 'GET /order/mytickets',
    query: 'archive offset? limit? salesChannelKey',
    answer: ({ query }) => toList([], query),
  },
];
