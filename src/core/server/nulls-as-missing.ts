/**
 * The server sends null for what it doesn't have, and default values only stand in for undefined.
 * The fields themselves stay: records are laid over older ones, which would show through a gap.
 * In a list, null is an entry that isn't there.
 */
export function nullsAsMissing<Answer>(answer: Answer): Answer {
  if (answer === null) return undefined as Answer;
  if (Array.isArray(answer))
    return answer.filter((entry) => entry !== null).map(nullsAsMissing) as Answer;
  // In place, as a hall has thousands of seats: nobody else holds the answer yet.
  if (typeof answer === 'object')
    for (const name in answer) answer[name] = nullsAsMissing(answer[name]);
  return answer;
}
