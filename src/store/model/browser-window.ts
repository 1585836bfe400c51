import { Observable } from 'rxjs';

/** A page of somebody else, open above the app. */
export interface BrowserWindow {
  close(): Promise<void>;
}

/** One that tells what happens in it. It is loaded before anybody sees it. */
export interface InAppBrowser extends BrowserWindow {
  show(): void;
  /** "exit": the visitor has closed it. */
  on$(event: 'loadstop' | 'exit'): Observable<{ url?: string }>;
}
