import { t } from '#/core/text';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import { roundToHundredths } from '#/core/utils/roundToHundredths';
import type { AccCodeRow, VacancyForm } from '../record/VacancyForm';

/** The accounting-code picker's first row: the cost is split over several codes. */
export const MULTIPLE_ACC_CODES_OPTION = { name: t('Multiple allocations'), id: 'MULTIPLE_ACC_CODES' } as const;

/** A row of such a split before a code is chosen. */
export const BLANK_ACCOUNTING_CODE = { id: null, name: null, allocation: 0 } as const;

const isComplete = ({ id, allocation }: AccCodeRow) => Boolean(id) && Number(allocation) > 0;
const isBlank = ({ id, allocation }: AccCodeRow) => !id && (allocation === 0 || allocation === '');

/** The rows' percentages together: 28.4, 35.8 and 35.8 are 100. */
export const sumAllocations = (rows: readonly AccCodeRow[]) =>
  roundToHundredths(rows.reduce((sum, { allocation }) => sum + (Number(allocation) || 0), 0));

/** What is wrong with a split, the first fault alone; nothing when it is right, or one blank row. */
export function findAllocationFault(rows: readonly AccCodeRow[]) {
  if (rows.length <= 1 && rows.every(isBlank)) return undefined;
  if (!rows.every(isComplete)) return t('Accounting code allocations not complete');
  if (new Set(rows.map(({ id }) => id)).size < rows.length) return t('Duplicate Accounting Codes provided');
  if (sumAllocations(rows) !== 100) return t('Accounting code allocations do not total 100%');
  return undefined;
}

const listSplits = ({ SAME_FOR_ALL_DAYS, ACCOUNTING_CODE, DATES = {} }: VacancyForm) =>
  SAME_FOR_ALL_DAYS
    ? [{ date: undefined, rows: ACCOUNTING_CODE ?? [] }]
    : Object.entries(DATES).map(([date, day]) => ({ date, rows: day.ACCOUNTING_CODE ?? [] }));

/**
 * The first split that was begun here and isn't right: a notification leads out of its page before the rows make a whole.
 * What the server has may stay as it is.
 */
export function findUnfinishedSplit(vacancy: VacancyForm, saved: VacancyForm) {
  const known = listSplits(saved);
  for (const { date, rows } of listSplits(vacancy)) {
    const fault = findAllocationFault(rows);
    if (fault && !known.some((split) => isDeepEqual(split.rows, rows))) return { date, fault };
  }
  return undefined;
}

/** What a form's row says of several codes. */
export const countAllocations = (rows: readonly AccCodeRow[]) => t('Allocated {{count}} codes', { count: rows.length });
