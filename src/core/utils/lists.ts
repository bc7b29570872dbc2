export const getOnlyElement = <Item>(list: readonly Item[]): Item | undefined =>
  list.length === 1 ? list[0] : undefined;

/**
 * Sorts texts as the server does, by their letters' codes. Days, local times and ids of one form stand in their order.
 * The first `localeCompare` would hold up an old phone.
 */
export const compareTexts = (a?: string | null, b?: string | null) =>
  Number((a ?? '') > (b ?? '')) - Number((a ?? '') < (b ?? ''));
