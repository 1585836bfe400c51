import { Observable } from 'rxjs';

/** A page of somebody else, open above the app. */
export interface BrowserWindow {
  close(): Promise<void>;
}

/** One that the app shows itself. */
export interface InAppBrowser extends BrowserWindow {
  /** Where the visitor has closed it. */
  readonly exit$: Observable<{ url?: string }>;
  /** Not before that it is there. */
  show(): Promise<void>;
}
