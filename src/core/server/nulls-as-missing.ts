/**
 * The server sends null for what it doesn't have, and default values only stand in for undefined.
 * The fields themselves stay: records are laid over older ones, which would show through a gap.
 */
export function nullsAsMissing<Answer>(answer: Answer): Answer {
  if (answer === null) return undefined as Answer;
  if (Array.isArray(answer)) return answer.map(nullsAsMissing) as Answer;
  if (typeof answer !== 'object') return answer;
  const fields = Object.entries(answer as object);
  return Object.fromEntries(fields.map(([name, value]) => [name, nullsAsMissing(value)])) as Answer;
}
