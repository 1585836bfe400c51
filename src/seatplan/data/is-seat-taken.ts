import { hasStatusLabel } from '../../store/model/api-error';

/** Somebody else was faster. */
export const isSeatTaken = (error: unknown): boolean => hasStatusLabel(error, 'SEATNOTAVAILABLE');
