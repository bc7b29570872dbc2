/*
 * Checks the offsets and lengths that `createRowHeights` computes from a few measured rows and an
 * average for the others.
 */
import { createRowHeights } from './rowHeights';

const keys = Array.from({ length: 2000 }, (_, index) => String(index));

test('places rows that nobody has seen after the height of those on the first screen', () => {
  const heights = createRowHeights();
  for (const key of keys.slice(0, 10)) heights.measured(key, Number(key) % 2 ? 90 : 110);
  // Even rows are 110 high and odd ones 90, so row 3 begins at 110 + 90 + 110 = 310. The average
  // is 100, which puts row 1999 at 1999 × 100.
  expect(heights.find(keys, 3)).toEqual({ index: 3, offset: 310, length: 90 });
  expect(heights.find(keys, 1999)).toEqual({ index: 1999, offset: 199_900, length: 100 });

  // Somebody was flung to the end: what is seen there moves nothing above it.
  heights.measured('1990', 150);
  expect(heights.find(keys, 1990)).toEqual({ index: 1990, offset: 199_000, length: 150 });
  expect(heights.find(keys, 1991).offset).toBe(199_150);
});

test('a search leaves each row its height', () => {
  const heights = createRowHeights();
  heights.measured('0', 100);
  heights.measured('7', 140);
  // Row 7 is now first and keeps its 140; row 8 was never measured and gets the average of 100 and
  // 140.
  expect(heights.find(['7', '8'], 1)).toEqual({ index: 1, offset: 140, length: 120 });
});
