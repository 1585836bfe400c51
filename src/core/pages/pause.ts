interface Scheduler {
  yield?: () => Promise<void>;
}

/** Between two pieces of work: the browser answers a touch, and paints. */
export const pause = (): Promise<void> =>
  (globalThis as { scheduler?: Scheduler }).scheduler?.yield?.() ??
  new Promise((resolve) => setTimeout(resolve));
