import { Observable } from 'rxjs';

/** A page of somebody else, open above the app. */
export interface BrowserWindow {
  close(): Promise<void>;
}

/** "loadstop": it is there. "exit": the visitor has closed it. */
export type PageEvent = 'loadstop' | 'exit';

/** One that tells what happens in it. */
export interface InAppBrowser extends BrowserWindow {
  on$(event: PageEvent): Observable<{ url?: string }>;
}
