import { t } from '#/core/text';

/** What a filter's row says of the schools, for one, that are ticked; none means all. */
export const countSelected = (ids: readonly unknown[] = []) => (ids.length > 0 ? `${ids.length} selected` : t('All'));

/** What a list says of its filters, given of each whether it narrows the list. */
export function countFilters(...areApplied: unknown[]) {
  const count = areApplied.filter(Boolean).length;
  return `${count || 'No'} filter${count === 1 ? '' : 's'} applied`;
}
