import { Pipe, PipeTransform } from '@angular/core';
import { AppliedCredit } from '../model/credit';
import { Values, valuesOf } from './values';

@Pipe({ name: 'sumSelectedCreditAmount' })
export class SumSelectedCreditAmountPipe implements PipeTransform {
  transform(credits: Values<Pick<AppliedCredit, 'amount'>> | null | undefined): number {
    return valuesOf(credits).reduce((sum, { amount }) => sum + amount, 0);
  }
}
