/*
 * Loads the search page on demand, with lateSearchEffects provided at its route.
 */
import { Routes } from '@angular/router';
import { lateSearchEffects } from '../late-effects';

export default [
  {
    path: '',
    providers: [lateSearchEffects],
    loadComponent: () => import('./search.page'),
  },
] satisfies Routes;
