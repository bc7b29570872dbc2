import type { DateStr } from '../foundations/dateStr';
import { recordEntries, recordFromEntries } from '../foundations/records';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';

/** A projection without what it says of days that have become others since: it was about what they were. */
export const forgetDays = (projection: ProjectedAbsence | undefined, dates: readonly DateStr[]) =>
  projection && dates.some((date) => projection.details[date])
    ? {
        ...projection,
        details: recordFromEntries(recordEntries(projection.details).filter(([date]) => !dates.includes(date))),
      }
    : projection;
