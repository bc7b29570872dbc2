/** A whole number that follows from a text. Texts that differ little give numbers that differ much. */
export function numberFrom(text) {
  let hash = 0x811c9dc5;
  for (let index = 0; index < text.length; index++) hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39);
  return (hash ^ (hash >>> 15)) >>> 0;
}

/**
 * Chances that fall the same way each time they start from the same seed. The seed names what is decided and
 * for which record: with a generator for many records, one more draw would change all that come after it.
 */
export function createChance(...seed) {
  let state = numberFrom(seed.join(' '));
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const from = (low, high) => low + Math.floor(next() * (high - low + 1));
  return { happens: (share) => next() < share, from, oneOf: (list) => list[from(0, list.length - 1)] };
}
