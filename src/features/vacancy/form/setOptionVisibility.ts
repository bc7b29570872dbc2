import { DayPart } from '#/core/api/schema.generated';
import { CREATE_VACANCY_PICKER_TYPES, type VacancyForm, type VacancyPicker } from '../record/VacancyForm';

const Type = CREATE_VACANCY_PICKER_TYPES;

/**
 * Whether the form has come as far as this row. The substitute's row is there from the start: for it a yes means that
 * nobody can be chosen yet.
 */
export function setOptionVisibility(vacancy: VacancyForm, type: VacancyPicker) {
  const { SAME_FOR_ALL_DAYS, TIME, DATES, LOCATION } = vacancy;
  switch (type) {
    case Type.CONTRACT:
    case Type.LOCATION:
    case Type.BELL_SCHEDULE:
      return Boolean(vacancy.POSITION_TYPE);
    case Type.DATES:
      return Boolean(vacancy.CONTRACT);
    case Type.PAY_CODE:
    case Type.ACCOUNTING_CODE:
    case Type.REASON:
    case Type.TIME:
      return SAME_FOR_ALL_DAYS === true;
    case Type.START_TIME:
    case Type.END_TIME:
      return SAME_FOR_ALL_DAYS === true && TIME?.id === DayPart.Hourly;
    case Type.SUBSTITUTE:
      return !LOCATION || Object.keys(DATES ?? {}).length === 0;
    default:
      return false;
  }
}
