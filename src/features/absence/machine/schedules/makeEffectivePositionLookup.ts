import { rememberEach } from '#/core/utils/remember';
import { type DateStr, dateStr } from '../foundations/dateStr';
import type { ParsedEmployee, ParsedPosition } from '../loading/parseEmployee';

export type EffectivePositionLookup = (date: DateStr) => ParsedPosition[];

const intervalOf = ({ startDate, endDate }: ParsedPosition) => ({ start: startDate, end: endDate });

/** The positions that are in effect on a day. The same employee gives the same function, and a day the same list. */
export const makeEffectivePositionLookup = rememberEach(({ effectivePositions }: ParsedEmployee) => {
  const byDate = new Map<DateStr, ParsedPosition[]>();
  const lookup: EffectivePositionLookup = (date) => {
    const positions =
      byDate.get(date) ?? effectivePositions.filter((position) => dateStr.isWithinInterval(date, intervalOf(position)));
    byDate.set(date, positions);
    return positions;
  };
  return lookup;
});
