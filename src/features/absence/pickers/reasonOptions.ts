import { t } from '#/core/text';
import type { AbsenceReasonAllocations, ParsedReason } from '../machine';

/** The row that chooses nothing. */
export const noneOption = { title: '', id: 'none' };
export const multipleOptionMolecule = { title: t('Multiple reasons'), id: 'multiple' };

export const singleId = (reasonId: string) => `single:${reasonId}`;
export const reasonIdOf = (optionId: string) => optionId.slice(optionId.indexOf(':') + 1);

/** By category and name, those without a category at the end. */
const byCategory = (a: ParsedReason, b: ParsedReason) =>
  Number(!a.category) - Number(!b.category) ||
  (a.category?.name ?? '').localeCompare(b.category?.name ?? '') ||
  a.name.localeCompare(b.name);

const toOption = ({ id, name, category }: ParsedReason) => ({
  id: singleId(id),
  title: category ? `${name} (${category.name})` : name,
});

interface Given {
  reasons: readonly ParsedReason[];
  /** Those of the day as they are now. */
  chosen: AbsenceReasonAllocations;
  /** Which one of several reasons is chosen; without it the reason of the whole day. */
  allocationIndex?: number;
  offersMultiple: boolean;
}

export function getReasonOptions({ reasons, chosen, allocationIndex, offersMultiple }: Given) {
  const sorted = [...reasons].sort(byCategory);
  if (allocationIndex === undefined) {
    return [noneOption, ...sorted.map(toOption), ...(offersMultiple ? [multipleOptionMolecule] : [])];
  }
  const usedElsewhere =
    chosen.type === 'multiple'
      ? chosen.allocations.filter((_, index) => index !== allocationIndex).map(({ id }) => id)
      : [];
  return [noneOption, ...sorted.filter(({ id }) => !usedElsewhere.includes(id)).map(toOption)];
}

export function getChosenOptionId(chosen: AbsenceReasonAllocations, allocationIndex?: number) {
  if (allocationIndex === undefined) return chosen.type === 'single' ? singleId(chosen.id) : chosen.type;
  const id = chosen.type === 'multiple' ? chosen.allocations[allocationIndex]?.id : undefined;
  return id ? singleId(id) : noneOption.id;
}
