import { Address } from '../contract';
import { toList } from './list';

export const contentAddresses: Address[] = [
  {
    at: 'GET /queryitem/client',
    query: 'groupId regionId salesChannelKey',
    answer: ({ query }) => toList([], query),
  },
];
