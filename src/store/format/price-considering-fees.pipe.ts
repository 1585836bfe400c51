import { Pipe, PipeTransform } from '@angular/core';
import { Fee } from '../model/price';

/** What is paid in the end: the price and every fee that it doesn't hold yet. */
@Pipe({ name: 'priceConsideringFees' })
export class PriceConsideringFeesPipe implements PipeTransform {
  transform(
    fees: readonly Fee[] | null | undefined,
    price: number | undefined,
  ): number | undefined {
    if (price === undefined) return undefined;
    return (fees ?? []).reduce(
      (sum, { inclusive, value }) => (inclusive ? sum : sum + value),
      price,
    );
  }
}
