import { format } from 'date-fns';
import type { SchoolYearDays } from '#/core/organisation/schoolYearDays';
import { t } from '#/core/text';

type Year = Pick<SchoolYearDays, 'startDate' | 'endDate'>;

/** "2026-2027" */
export const labelSchoolYear = ({ startDate, endDate }: Year) =>
  `${format(startDate, 'yyyy')}-${format(endDate, 'yyyy')}`;

/** What stands for no choice among the pay periods of a school year. */
export const labelAllPeriods = (year?: Year) =>
  year ? t('All {{schoolYear}} periods', { schoolYear: labelSchoolYear(year) }) : '';
