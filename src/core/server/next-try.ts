import { defer, firstValueFrom, retry } from 'rxjs';

/** The network may be gone when something is due that the app can't do without. */
export const NEXT_TRY = 2000;

export const askUntilThere = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  firstValueFrom(defer(ask).pipe(retry({ delay: NEXT_TRY })));

/** What the server says of a file. It fails where the network or the server does. */
export async function askForFile(url: string, options: RequestInit) {
  const response = await fetch(url, options);
  const { ok, status } = response;
  if (status >= 500) throw new Error(`${url}: ${status}`);
  return { ok, status, text: await response.text() };
}
