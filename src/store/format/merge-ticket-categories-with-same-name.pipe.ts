/*
 * Groups prices by category name in a map, widening the first entry of a name with each later
 * price.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { TicketCategoryPrice, TicketPrice } from '../model/price';

/** One line for each ticket category, with the range of its prices, the dearest first. */
@Pipe({ name: 'mergeTicketCategoriesWithSameName' })
export class MergeTicketCategoriesWithSameNamePipe implements PipeTransform {
  transform(prices: readonly TicketPrice[] | null | undefined): TicketCategoryPrice[] {
    const categories = new Map<string | undefined, TicketCategoryPrice>();
    for (const entry of prices ?? []) {
      const first = categories.get(entry.ticketCategory);
      // A category with a single price stays as it came, without minPrice and maxPrice.
      categories.set(entry.ticketCategory, first ? widened(first, entry.price) : entry);
    }
    // The lowest price of each line decides the order, not the highest.
    return [...categories.values()].sort((a, b) => lowest(b) - lowest(a));
  }
}

const lowest = ({ minPrice, price }: TicketCategoryPrice) => minPrice ?? price;

/**
 * Builds a copy, so the given prices stay unchanged. From 30, a price of 20 makes the range 20 to
 * 30, and 25 then leaves it so.
 */
const widened = (category: TicketCategoryPrice, price: number): TicketCategoryPrice => ({
  ...category,
  minPrice: Math.min(lowest(category), price),
  maxPrice: Math.max(category.maxPrice ?? category.price, price),
});
