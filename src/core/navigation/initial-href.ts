/** Where the app begins. */
export const INITIAL_HREF = 'app/home';

/** Starts the app anew: whatever this run held in memory is gone. */
export const reloadApp = (): void => window.location.assign(INITIAL_HREF);
