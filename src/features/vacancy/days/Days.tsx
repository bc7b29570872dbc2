import { format } from 'date-fns';
import { ADMIN_CREATE_VACANCY_EDIT_DAY } from '#/core/routes/routeNames';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { FormOption } from '#/ui/forms/FormOption';
import type { VacancyForm } from '../record/VacancyForm';

type Props = { visible: boolean; vacancy: VacancyForm };

/** The days of a vacancy, each with its own reason and hours. */
export const Days = ({ visible, vacancy }: Props) => {
  const { navigate } = useTypedNavigation();
  if (!visible) return null;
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
