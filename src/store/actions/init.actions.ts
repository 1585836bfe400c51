import { createAction } from '@ngrx/store';

/** Everything the device has stored, key by key: the first action of every run. */
export const initAction = createAction('INIT', (stored: Record<string, unknown>) => ({
  ...stored,
}));
