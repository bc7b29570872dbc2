import { t } from '#/core/text';
import { notBuiltYet } from '#/ui/page/notBuiltYet';

// The timesheet of one pay period. The first-generation clock holds it, too.

export const TimesheetsByPeriod = notBuiltYet(t('Timesheets'));
export const TimesheetsSummary = notBuiltYet(t('Timesheets'));
export const TimesheetsDay = notBuiltYet(t('Timesheets'));
