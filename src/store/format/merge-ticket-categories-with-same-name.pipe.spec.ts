/*
 * Checks the merged price range and the order of the lines.
 */
import { MergeTicketCategoriesWithSameNamePipe } from './merge-ticket-categories-with-same-name.pipe';

it('shows one line for each ticket category, the dearest first', () => {
  const prices = [
    { ticketCategory: 'A', price: 30 },
    { ticketCategory: 'B', price: 50 },
    { ticketCategory: 'A', price: 20 },
    { ticketCategory: 'A', price: 25 },
  ].map((entry, ticketCategoryId) => ({ ...entry, ticketCategoryId, currency: 'EUR' }));
  // A holds 30, 20 and 25 and keeps the fields of its first entry. B comes first, as 50 is above
  // A's lowest price of 20.
  expect(new MergeTicketCategoriesWithSameNamePipe().transform(prices)).toEqual([
    prices[1],
    { ...prices[0], minPrice: 20, maxPrice: 30 },
  ]);
});
