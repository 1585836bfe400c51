import { Pipe, PipeTransform } from '@angular/core';
import { AppliedCredit } from '../model/credit';
import { Values, valuesOf } from './values';

@Pipe({ name: 'sumRemainingCredits' })
export class SumRemainingCreditsPipe implements PipeTransform {
  transform(credits: Values<Pick<AppliedCredit, 'remaining'>> | null | undefined): number {
    return valuesOf(credits).reduce((sum, { remaining }) => sum + remaining, 0);
  }
}
