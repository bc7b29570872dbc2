import type { ParsedPosition } from '../machine';

/** Where a position's planned hours are worked: at the place that was chosen, else at its first one. */
export function getLocationName({ locations }: Pick<ParsedPosition, 'locations'>, chosenId: string | undefined) {
  const known = (locations ?? []).filter((location) => location !== null);
  return (known.find(({ id }) => id === chosenId) ?? known[0])?.name;
}
