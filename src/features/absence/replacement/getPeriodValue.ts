/*
 * Puts into words which periods need a substitute: a single one by its name, otherwise a count.
 */
import { NeedsReplacement } from '#/core/api/schema.generated';
import { t } from '#/core/text';
import { minutesFromMidnightToFormatString } from '#/core/time/minutesFromMidnight';
import type { AbsenceNeedsReplacementPositionEntry, ParsedSchedulePeriod } from '../machine';

type Period = Pick<ParsedSchedulePeriod, 'id' | 'name' | 'startTime' | 'endTime'>;

/**
 * An empty name counts as none. The times then take its place, as in 9:00 AM - 10:00 AM.
 */
export const getPeriodName = ({ name, startTime, endTime }: Omit<Period, 'id'>) =>
  name || [startTime, endTime].map(minutesFromMidnightToFormatString).join(' - ');

/** For which periods a substitute is needed; none where people can't choose among them. */
export function getPeriodValue(
  entry: AbsenceNeedsReplacementPositionEntry | undefined,
  periods: readonly Period[],
  role: 'admin' | 'employee',
  setting: NeedsReplacement | null | undefined,
) {
  const canChoose = role === 'admin' || setting === NeedsReplacement.Sometimes;
  // With fewer than two periods there is nothing to choose among, even for an administrator.
  if (!canChoose || periods.length < 2 || entry?.type !== 'periodByPeriod') return undefined;
  const [onlyId, ...others] = entry.periodIds;
  // An empty list has no first id and so ends here as '0 selected'.
  if (!onlyId || others.length > 0) return t('{{count}} selected', { count: entry.periodIds.length });
  const only = periods.find(({ id }) => id === onlyId);
  return only ? getPeriodName(only) : t('<Unknown>');
}
