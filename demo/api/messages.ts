import { Address } from '../contract';
import { toList } from './list';

export const messageAddresses: Address[] = [
  {
    at: 'GET /messages/count',
    type: 'appticketprice',
    query: 'clicked minimal types salesChannelKey',
    answer: () => ({ resultsCount: 0 }),
  },
  {
    at: 'GET /messages',
    type: 'appticketprice',
    query: 'fromDate types archived salesChannelKey',
    answer: ({ query }) => toList([], query),
  },
  {
    at: 'GET /messages',
    type: 'appticketprice',
    query: 'pageIndex pageSize types archived salesChannelKey',
    answer: ({ query }) => toList([], query),
  },
];
