import { isApiError } from '../../store/model/api-error';

/** A lost connection, for instance, comes without a sentence for the visitor: it gets one of ours. */
export const withSentence = (error: unknown) =>
  isApiError(error) ? error : { cause: error, error: { errorStatusLabel: 'UNKNOWN' } };
