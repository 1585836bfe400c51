import { Type } from '@angular/core';
import { environment } from '../start/environment';

type Load = () => Promise<Type<unknown>>;
/** One screen in the looks it has. Each loads for itself: nobody waits for that of another house. */
export type Screens = { default: Load } & Partial<Record<string, Load>>;

/** The screen of this edition, where it has one of its own; else the one for all. */
export const editionScreen = (screens: Screens, edition = environment.SALESCHANNEL): Load =>
  screens[edition] ?? screens.default;
