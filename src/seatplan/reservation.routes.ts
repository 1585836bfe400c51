import { Routes } from '@angular/router';
import { lateSeatplanEffects } from './late-effects';

export default [
  { path: '', pathMatch: 'full', redirectTo: '/app/home' },
  {
    path: 'seatplan/:eventId/:performanceId',
    providers: [lateSeatplanEffects],
    loadComponent: () => import('./plan/seatplan.page'),
  },
  {
    path: 'bestseat/:eventId/:performanceId',
    loadComponent: () => import('./best-seat/best-seat.page'),
  },
] satisfies Routes;
