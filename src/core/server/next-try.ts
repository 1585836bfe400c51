import { defer, firstValueFrom, retry } from 'rxjs';

/** The network may be gone when something is due that the app can't do without. */
export const NEXT_TRY = 2000;

export const askUntilThere = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  firstValueFrom(defer(ask).pipe(retry({ delay: NEXT_TRY })));
