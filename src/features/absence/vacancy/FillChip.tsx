/*
 * Works out whether a shift has its substitute and shows the answer as a chip, with variant and
 * text taken from one table.
 */
import { t } from '#/core/text';
import { AbsenceChip } from '#/ui/redesign/AbsenceChip';

const looks = {
  filled: { variant: 'success', text: 'Filled' },
  unfilled: { variant: 'error', text: 'Unfilled' },
  noSubNeeded: { variant: 'disabled', text: 'No sub needed' },
} as const;

export type Fill = keyof typeof looks;

export function getFill(needsSub: boolean, isTaken: boolean): Fill {
  // Comes first, so a shift that needs no substitute reads that way even when taken.
  if (!needsSub) return 'noSubNeeded';
  return isTaken ? 'filled' : 'unfilled';
}

/** Whether a shift has found its substitute. */
export const FillChip = ({ fill }: { fill: Fill }) => (
  <AbsenceChip variant={looks[fill].variant}>{t(looks[fill].text)}</AbsenceChip>
);
