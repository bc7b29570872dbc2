/** One slow round, in which the computer had something else to do, changes nothing. */
export const median = (times) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)];
