/** A server that doesn't answer must not hold the visitor back for longer. */
export const ANSWER_TIMEOUT = 30_000;
