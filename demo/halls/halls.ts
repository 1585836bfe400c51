/*
 * Builds the halls once, when the module loads, and hands them out by the house's id.
 */
import { buildArena } from './arena';
import { buildAuditorium } from './auditorium';
import { buildConcertHall } from './concert-hall';
import { Hall } from './hall';
import { buildTheatre } from './theatre';

/**
 * Houses 1 and 2 share this one object, so changing a place of one would change the other too.
 */
const theatre = buildTheatre();

/** By the id of the house. */
const HALLS: Record<number, Hall> = {
  1: theatre,
  2: theatre,
  3: buildAuditorium(18, 22),
  4: buildAuditorium(9, 10),
  5: buildAuditorium(15, 20),
  6: buildAuditorium(6, 13),
  7: buildConcertHall(),
  8: buildAuditorium(14, 18),
  9: buildAuditorium(20, 20),
  10: buildAuditorium(12, 18),
  11: buildAuditorium(25, 24),
  12: buildAuditorium(9, 11),
  13: buildArena(),
  14: buildAuditorium(5, 8),
};

export const hallOf = (houseId: number): Hall => HALLS[houseId];
