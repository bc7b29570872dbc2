import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import type { DayValues, VacancyForm } from './VacancyForm';
import { updateVacancyAction } from './vacancyReducer';

/** What the form says of one day, or of all days together, and a way to change it. Other days stay as they are. */
export function useDayValues(date?: string) {
  const store = useAppStore();
  const dispatch = useAppDispatch();
  const values = useAppSelector(({ vacancy }): DayValues | undefined => selectValues(vacancy.creatingVacancy, date));
  const change = (changed: DayValues) => {
    // One press may change something twice.
    const vacancy = store.getState().vacancy.creatingVacancy;
    dispatch(updateVacancyAction(changeValues(vacancy, date, changed)));
  };
  return { values, change };
}

const selectValues = (vacancy: VacancyForm, date: string | undefined) => (date ? vacancy.DATES?.[date] : vacancy);

function changeValues(vacancy: VacancyForm, date: string | undefined, changed: DayValues): VacancyForm {
  if (!date) return { ...vacancy, ...changed };
  const day = vacancy.DATES?.[date];
  return day ? { ...vacancy, DATES: { ...vacancy.DATES, [date]: { ...day, ...changed } } } : vacancy;
}
