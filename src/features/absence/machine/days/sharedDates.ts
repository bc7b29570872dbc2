import type { DateStr } from '../foundations/dateStr';
import { isShared, OneOrMany } from '../foundations/OneOrMany';
import { recordEntries, recordFromEntries } from '../foundations/records';
import type { AbsenceDayEntry, AbsenceDays } from './AbsenceDayEntry';
import type { AbsenceDaysContext } from './AbsenceDaysContext';
import { emptyAbsenceDays } from './emptyAbsenceDays';
import { listKeptDates } from './splitDates';

/** The days that one entry stands for. */
export const listSharedDates = (days: AbsenceDays, { currentDays }: Pick<AbsenceDaysContext, 'currentDays'>) =>
  currentDays.filter((date) => isShared(days, date));

/** Only the days that have an entry. */
export const listEdited = (entries: Readonly<Record<DateStr, AbsenceDayEntry | undefined>>) =>
  recordFromEntries(recordEntries(entries).flatMap(([date, entry]) => (entry ? [[date, entry] as const] : [])));

/** Takes saved days out of those that one entry stands for. Each goes on with what `entryOf` gives for it. */
export function setApart(
  days: AbsenceDays,
  dates: readonly DateStr[],
  context: AbsenceDaysContext,
  entryOf: (date: DateStr) => AbsenceDayEntry | undefined = () => undefined,
): AbsenceDays {
  if (days.type === 'many') return days;
  const apart = recordFromEntries(
    [...recordEntries(days.apart ?? {}), ...dates.map((date) => [date, entryOf(date)] as const)].filter(
      ([date]) => context.originalDays[date],
    ),
  );
  const { currentDays } = context;
  if (currentDays.length === 0 || currentDays.some((date) => !(date in apart))) return OneOrMany.one(days.value, apart);
  const edited = listEdited(apart);
  const [entry] = Object.values(edited);
  if (!entry) return emptyAbsenceDays(context);
  return currentDays.length === 1 ? OneOrMany.one(entry) : OneOrMany.many(edited);
}

/** What has been settled since is no longer meant with the others: only an edit of its own changes it. */
export function leaveSettled(days: AbsenceDays, context: AbsenceDaysContext): AbsenceDays {
  const settled = listKeptDates(context).filter((date) => isShared(days, date));
  return settled.length > 0 ? setApart(days, settled, context) : days;
}
