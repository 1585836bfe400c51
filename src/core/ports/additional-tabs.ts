import { InjectionToken, Type } from '@angular/core';

/** Loads when it is first asked for, and is undefined until then. */
interface AdditionalTab {
  component: () => Type<unknown> | undefined;
  inputs: Record<string, unknown>;
}

/** What an edition can set beside its home tab, by the names that its configuration has for it. */
export const ADDITIONAL_TABS = new InjectionToken<Partial<Record<string, AdditionalTab>>>(
  'ADDITIONAL_TABS',
);
