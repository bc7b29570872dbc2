let count = 0;

/** A name that nothing else made on this phone has. It is no number: those would come first in a record. */
export function newId() {
  count += 1;
  return `new-${count}`;
}
