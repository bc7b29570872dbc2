/** Taken for a row's height while none has been seen. */
const USUAL_HEIGHT = 80;
/** A screenful: enough to know how high the others are. */
const SAMPLE = 10;

/**
 * Where each row of a list stands: by its own height once it has been seen, till then by that of the first rows. A list
 * that is told of no heights ends, when flung, after the rows that exist.
 */
export function createRowHeights() {
  const heights = new Map<string, number>();
  let usual = USUAL_HEIGHT;
  let places: { keys: readonly string[]; tops: number[] } | undefined;

  const findTops = (keys: readonly string[]) => {
    if (places?.keys === keys) return places.tops;
    const tops = [0];
    for (const key of keys) tops.push((tops.at(-1) ?? 0) + (heights.get(key) ?? usual));
    places = { keys, tops };
    return tops;
  };

  return {
    measured(key: string, height: number) {
      const expected = heights.get(key) ?? usual;
      heights.set(key, height);
      // Later it stays as it is: what stands above the rows in sight must not change its height.
      if (heights.size <= SAMPLE) usual = [...heights.values()].reduce((sum, one) => sum + one, 0) / heights.size;
      // To place thousands of rows anew takes its time.
      if (height !== expected || heights.size <= SAMPLE) places = undefined;
    },
    find(keys: readonly string[], index: number) {
      const tops = findTops(keys);
      const offset = tops[index] ?? 0;
      return { index, offset, length: (tops[index + 1] ?? offset) - offset };
    },
  };
}
