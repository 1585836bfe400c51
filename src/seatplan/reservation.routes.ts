import { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { PlanFailureEffects } from './data/plan-failure.effects';
import { SeatChoiceEffects } from './data/seat-choice.effects';
import { SeatplanEffects } from './data/seatplan.effects';
import { TakenSeatsEffects } from './data/taken-seats.effects';
import { DrawingEffects } from './drawing/drawing.effects';
import { HeldSeatsEffects } from './drawing/held-seats.effects';

/** Every route with a seat plan needs them. They bring the drawing library along. */
export const seatplanEffects = provideEffects(
  SeatplanEffects,
  PlanFailureEffects,
  TakenSeatsEffects,
  SeatChoiceEffects,
  DrawingEffects,
  HeldSeatsEffects,
);

export default [
  { path: '', pathMatch: 'full', redirectTo: '/app/home' },
  {
    path: 'seatplan/:eventId/:performanceId',
    providers: [seatplanEffects],
    loadComponent: () => import('./plan/seatplan.page'),
  },
  {
    path: 'bestseat/:eventId/:performanceId',
    loadComponent: () => import('./best-seat/best-seat.page'),
  },
] satisfies Routes;
