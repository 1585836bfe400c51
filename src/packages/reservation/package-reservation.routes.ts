import { Routes } from '@angular/router';
import { lateSeatplanEffects } from '../../seatplan/late-effects';

export default [
  {
    path: '',
    // The seats of a slot are chosen on the plan, too.
    providers: [lateSeatplanEffects],
    loadComponent: () => import('./package-reservation-container.page'),
  },
] satisfies Routes;
