import { isApiError } from '../../store/model/api-error';

/** Somebody else was faster. */
export const isSeatTaken = (error: unknown): boolean =>
  isApiError(error) && error.error.errorStatusLabel === 'SEATNOTAVAILABLE';
