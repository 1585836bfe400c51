/** What the live-update service answers; the app reads `available` only. */
export interface AppUpdate {
  available: boolean;
  [field: string]: unknown;
}

export type AppUpdateConfig = Record<string, unknown>;
