import { Address } from '../contract';

export const membershipAddresses: Address[] = [
  { at: 'GET /subscriptions/my', query: 'salesChannelKey', answer: () => [] },
];
