import { Pipe, PipeTransform } from '@angular/core';
import { Fee } from '../model/price';

@Pipe({ name: 'sumFees' })
export class SumFeesPipe implements PipeTransform {
  transform(fees: readonly Fee[] | null | undefined): number {
    return (fees ?? []).reduce((sum, { value }) => sum + value, 0);
  }
}
