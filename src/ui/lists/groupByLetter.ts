/** The sections of a `LetterList`. Capital and small letters are apart, and everybody keeps their place. */
export function groupByLetter<Item extends { lastName: string | null }>(items: readonly Item[]) {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const letter = item.lastName?.[0] ?? '';
    const group = groups.get(letter);
    if (group) group.push(item);
    else groups.set(letter, [item]);
  }
  return [...groups].map(([title, data]) => ({ title, data }));
}
