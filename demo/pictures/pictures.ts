import { facade, streetMap } from './places';
import { portrait } from './portraits';
import { Genre, GENRES, poster } from './posters';

/** The address of a picture. It says what is drawn, so it never changes. */
export const pictureOf = (kind: Genre | 'house' | 'map', seed: number) => ({
  src: `/pictures/${kind}-${seed}.svg`,
});

/** Not everybody has a picture. */
export const portraitOf = (name = '') =>
  portrait(name) === undefined ? undefined : { src: `/pictures/person-${name}.svg` };

/** The SVG text of such an address; undefined when nothing is drawn there. */
export function drawPicture(path: string): string | undefined {
  const [, person] = /^\/pictures\/person-([a-z]+)\.svg$/.exec(path) ?? [];
  if (person) return portrait(person);
  const [, kind, digits] = /^\/pictures\/([a-z]+)-(\d{1,9})\.svg$/.exec(path) ?? [];
  const seed = Number(digits);
  if (kind === 'house') return facade(seed);
  if (kind === 'map') return streetMap(seed);
  const genre = GENRES.find((name) => name === kind);
  return genre && poster(seed, genre);
}
