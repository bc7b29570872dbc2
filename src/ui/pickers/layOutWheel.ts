const USUAL_SIZE = 21;
const SMALL_SIZE = 17;
/** How wide letters are on average, as a part of their size; and more of it where lines end between words. */
const LETTER = 0.5;
const WRAPPED_LETTER = 0.55;
/** Left and right of the labels. */
const MARGINS = 80;
const MOST_LINES = 3;

/** The size of a wheel's labels, and the lines that the longest needs: many differ only at their end. */
export function layOutWheel(labels: readonly string[], width: number) {
  const longest = Math.max(0, ...labels.map(({ length }) => length));
  const room = width - MARGINS;
  if (longest * USUAL_SIZE * LETTER <= room) return { fontSize: USUAL_SIZE, lines: 1 };
  return {
    fontSize: SMALL_SIZE,
    lines: Math.min(MOST_LINES, Math.ceil((longest * SMALL_SIZE * WRAPPED_LETTER) / room)),
  };
}
