import { Type } from '@angular/core';
import { environment } from '../start/environment';

export type Screens = { default: Type<unknown> } & Partial<Record<string, Type<unknown>>>;

/** The screen of this edition, where a bundle has one of its own; else the one for all. */
export const editionScreen =
  (load: () => Promise<Screens>, edition = environment.SALESCHANNEL) =>
  async (): Promise<Type<unknown>> => {
    const screens = await load();
    return screens[edition] ?? screens.default;
  };
