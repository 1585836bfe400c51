/** A page of somebody else, open above the app. */
export interface BrowserWindow {
  close(): Promise<void>;
}
