import { SpecialSeatType } from '../../src/store/model/seat.enums';

/** A hall as it stands there. Who sits in it on which evening is the box office's business. */
export interface Hall {
  /** In the units of the picture, in which a seat has the radius RADIUS. */
  width: number;
  height: number;
  /** What lies below the seats: the stage, walls, names. */
  picture: string;
  places: Place[];
  /** Galleries with a picture of their own, the lowest first. Every place then names its level. */
  levels?: Level[];
  /** Too many seats to send at once: they come sector by sector. */
  isLayered?: boolean;
}

export interface Level {
  id: string;
  name: string;
  picture: string;
}

export interface Place {
  id: string;
  x: number;
  y: number;
  sectorId: number;
  sector: string;
  row: string;
  seat: number;
  /** From 0, the best places, to 4, the cheapest. */
  rank: number;
  level?: string;
  /** The row is a box. */
  isBox?: boolean;
  type?: SpecialSeatType;
}

export const RADIUS = 10;
