import { Route } from '@angular/router';
import { Screens } from './edition-screen';

export const loadPlain = () =>
  import('../../ui/plain/plain.page').then(({ PlainPage }) => PlainPage);

/** A screen that is not built yet: its address works already. */
export const plain: Pick<Route, 'loadComponent'> = { loadComponent: loadPlain };

export const plainScreens: Screens = { default: loadPlain };
