/*
 * Lists the days of a vacancy as rows, where a press opens the page of that one day with its date
 * as route parameter. One component draws the rows; the other filters the days that keep their own
 * values, sums them up in a single row and unfolds the first component below it, fed with a record
 * that holds just those days. Both read the form and write nothing to it.
 */
import { format } from 'date-fns';
import { useState } from 'react';
import { ADMIN_CREATE_VACANCY_EDIT_DAY } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { nameDays } from '#/core/time/intervals';
import { FormOption } from '#/ui/forms/FormOption';
import type { VacancyForm } from '../record/VacancyForm';
import { keepsItsValues } from '../record/valuesOn';

/** The days that are over have their own pages also while the others share one set of values. */
export const SettledDays = ({ vacancy }: Pick<Props, 'vacancy'>) => {
  const [isOpen, setIsOpen] = useState(false);
  const days = Object.entries(vacancy.DATES ?? {}).filter(([, day]) => keepsItsValues(day));
  // Without such a day the summary row is left out as well. The state hook has to stay above this
  // return.
  if (days.length === 0) return null;
  return (
    <>
      <FormOption
        label={t('Already over')}
        value={nameDays(days.map(([date]) => date))}
        onPress={() => setIsOpen(!isOpen)}
        isExpanded={isOpen}
      />
      <Days visible={isOpen} vacancy={{ DATES: Object.fromEntries(days) }} />
    </>
  );
};

type Props = { visible: boolean; vacancy: VacancyForm };

/** The days of a vacancy, each with its own reason and hours. */
export const Days = ({ visible, vacancy }: Props) => {
  const { navigate } = useTypedNavigation();
  if (!visible) return null;
  // A day with the reason "Illness" and the time "Full Day" reads "Illness, Full Day". If one name
  // is missing the other stands alone, without a comma, and with neither the row invites to edit.
  return Object.entries(vacancy.DATES ?? {}).map(([currentDate, { REASON, TIME }]) => (
    <FormOption
      key={currentDate}
      label={format(readDate(currentDate), 'EEE, MMM d')}
      value={[REASON?.name, TIME?.name].filter(Boolean).join(', ') || t('edit')}
      valueLines={2}
      onPress={() => navigate(ADMIN_CREATE_VACANCY_EDIT_DAY, { currentDate })}
    />
  ));
};
