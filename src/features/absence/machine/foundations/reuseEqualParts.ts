type Parts = Record<string, unknown>;

/** Plain records and lists: the content of a date, say, is not in its parts. */
const isParts = (value: unknown): value is Parts =>
  typeof value === 'object' && value !== null && (Array.isArray(value) || value.constructor === Object);

/**
 * The new value, in which every part that is equal to the old one is the old one itself. What was made from such a
 * part needs not be made again.
 */
export function reuseEqualParts<Value>(previous: unknown, next: Value): Value {
  if (!isParts(previous) || !isParts(next) || previous === next) return next;
  if (Array.isArray(previous) !== Array.isArray(next)) return next;

  const keys = Object.keys(next);
  const parts = keys.map((key) => reuseEqualParts(previous[key], next[key]));
  const isSame =
    keys.length === Object.keys(previous).length &&
    keys.every((key, index) => parts[index] === previous[key] && (parts[index] !== undefined || key in previous));
  if (isSame) return previous as Value;
  return (Array.isArray(next) ? parts : Object.fromEntries(keys.map((key, index) => [key, parts[index]]))) as Value;
}
