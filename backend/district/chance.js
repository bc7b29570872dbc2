/** Chances that fall the same way each time they start from the same seed. */
export function createChance(seed) {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const from = (low, high) => low + Math.floor(next() * (high - low + 1));
  return { happens: (share) => next() < share, from, oneOf: (list) => list[from(0, list.length - 1)] };
}
