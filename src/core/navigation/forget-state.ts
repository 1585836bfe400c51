import { Location } from '@angular/common';

/** For what the page before has handed over for one use: the browser keeps its history over a reload. */
export function forgetState(location: Location, key: string): void {
  const rest = { ...(location.getState() as Record<string, unknown> | null) };
  delete rest[key];
  location.replaceState(location.path(true), '', rest);
}
