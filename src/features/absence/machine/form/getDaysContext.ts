import { rememberLast } from '#/core/utils/remember';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceDaysContext } from '../days/AbsenceDaysContext';
import { getOriginalAbsenceDates } from '../schedules/getOriginalAbsenceDates';
import type { AbsenceForm } from './AbsenceForm';
import { getDateLists } from './getDateLists';

const makeDaysContext = rememberLast(
  (context: AbsenceFormContext, addedDates: string[], wipedDates: string[]): AbsenceDaysContext => {
    const dateLists = getDateLists(context.originalAbsence, wipedDates, addedDates);
    return {
      ...context,
      ...dateLists,
      defaultTrackingType: context.getDefaultTrackingType(dateLists.currentDays),
      keptOriginalAbsenceDetails: getOriginalAbsenceDates(context.originalAbsence, wipedDates),
    };
  },
);

/** The form's context with the days that the form covers. */
export const getDaysContext = (
  { addedDates, wipedDates }: Pick<AbsenceForm, 'addedDates' | 'wipedDates'>,
  context: AbsenceFormContext,
) => makeDaysContext(context, addedDates, wipedDates);
