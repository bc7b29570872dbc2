const LONGEST_ANSWER_MS = 60_000;

/** Ends a request whose answer doesn't come: by itself the phone would wait for ever when a network falls silent. */
export const timeLimit = (longestMs = LONGEST_ANSWER_MS) => AbortSignal.timeout(longestMs);
