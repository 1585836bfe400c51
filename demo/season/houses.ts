/*
 * Gathers the house records into one typed array, so a reader imports a single list instead of
 * fourteen modules. Nothing is computed or filtered here.
 */
import { arenaAmGleis } from './houses/arena-am-gleis';
import { buehneAmDeich } from './houses/buehne-am-deich';
import { clubKolonnade } from './houses/club-kolonnade';
import { clubeMare } from './houses/clube-mare';
import { fleetoper } from './houses/fleetoper';
import { hausDerKinder } from './houses/haus-der-kinder';
import { kajuete } from './houses/kajuete';
import { kleineBuehne } from './houses/kleine-buehne';
import { konzerthalleSued } from './houses/konzerthalle-sued';
import { lichthaus } from './houses/lichthaus';
import { operAmWall } from './houses/oper-am-wall';
import { saalVierzehn } from './houses/saal-vierzehn';
import { tanzhausNord } from './houses/tanzhaus-nord';
import { theaterAmKran } from './houses/theater-am-kran';
import { House } from './programme';

/**
 * The imports run alphabetically, this list does not: `clubKolonnade` stands fourth with id 4,
 * `fleetoper` ninth with id 9. Append a new house to keep that pattern.
 */
export const houses: House[] = [
  operAmWall,
  lichthaus,
  theaterAmKran,
  clubKolonnade,
  tanzhausNord,
  kleineBuehne,
  konzerthalleSued,
  hausDerKinder,
  fleetoper,
  buehneAmDeich,
  saalVierzehn,
  kajuete,
  arenaAmGleis,
  clubeMare,
];
