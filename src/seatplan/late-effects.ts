import { provideEffects } from '@ngrx/effects';
import { PlanFailureEffects } from './data/plan-failure.effects';
import { SeatChoiceEffects } from './data/seat-choice.effects';
import { SeatplanEffects } from './data/seatplan.effects';
import { TakenSeatsEffects } from './data/taken-seats.effects';
import { DrawingEffects } from './drawing/drawing.effects';
import { HeldSeatsEffects } from './drawing/held-seats.effects';

/** For every route with a seat plan. They bring the drawing library along. */
export const lateSeatplanEffects = provideEffects(
  DrawingEffects,
  HeldSeatsEffects,
  PlanFailureEffects,
  SeatChoiceEffects,
  SeatplanEffects,
  TakenSeatsEffects,
);
