/*
 * Gives templates the sentence for an error. Nothing is reported unless `skipRollbar` is false,
 * the reverse of the provider's default; an omitted context becomes GENERIC there.
 */
import { inject, Pipe, PipeTransform } from '@angular/core';
import { ErrorContext } from '../../store/model/api-error';
import { ErrorProvider } from './error.provider';

@Pipe({ name: 'getErrorMessage' })
export class GetErrorMessagePipe implements PipeTransform {
  private readonly errorProvider = inject(ErrorProvider);

  transform(
    error: unknown,
    context?: ErrorContext,
    translateParams?: object,
    skipRollbar = true,
  ): string {
    return this.errorProvider.getErrorMessage(error, context, translateParams, skipRollbar);
  }
}
