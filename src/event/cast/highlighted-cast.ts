import { CastMember } from '../../store/model/event';

const FIRST = 5;

/** Those whom the house points out. Where it does not, the first ones of the cast. */
export function findHighlightedCast(cast: readonly CastMember[]): CastMember[] {
  const highlighted = cast.filter((member) => member.highlighted);
  return highlighted.length ? highlighted : cast.slice(0, FIRST);
}
