import { isSameDay } from 'date-fns';
import { DetailAction } from '#/core/access/absenceRules';
import { listDetails } from '#/core/access/allowedActions';
import { useAbsVacPermissions } from '#/core/access/useAbsVacPermissions';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import {
  ADMIN_CREATE_VACANCY_EDIT_ACC_CODES,
  ADMIN_CREATE_VACANCY_EDIT_DAY,
  PREARRANGE_SUB_FOR_VACANCY_ROUTE,
} from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useTypedNavigation } from '#/core/routes/useTypedNavigation';
import { useAppSelector } from '#/core/store/rootState';
import { readDate } from '#/core/time/dates';
import { useDayValues } from '../record/useDayValues';
import { keepsItsValues } from '../record/valuesOn';
import { useInitialParamsCreateVacancy } from '../server/useInitialParamsCreateVacancy';
import { listJudgedDays } from './listJudgedDays';

/** One day of a vacancy whose days differ. Each change counts at once. */
export function useEditVacancyDay() {
  const { currentDate } = useRouteParams(ADMIN_CREATE_VACANCY_EDIT_DAY);
  const navigation = useTypedNavigation();
  const { values, change } = useDayValues(currentDate);
  const vacancy = useAppSelector((state) => state.vacancy.creatingVacancy);
  const orgId = useSelectedOrgId();
  const initialParams = useInitialParamsCreateVacancy({ orgId });

  const judged = { ...vacancy, details: listJudgedDays(vacancy) };
  const { canTakeDetailAction } = useAbsVacPermissions(judged, 'vacancy');
  const day = listDetails(judged, 'vacancy').find(
    ({ startTimeLocal }) => startTimeLocal && isSameDay(startTimeLocal, readDate(currentDate)),
  );
  // This page shows the first shift of a day; those of several are changed in the web app.
  const hasShifts = vacancy.DATES?.[currentDate]?.otherShifts !== undefined;
  // A day that was added to a saved vacancy is nobody's yet.
  const may = (action: DetailAction) => !hasShifts && (!day || canTakeDetailAction(action, day));
  const rights = {
    canEditTime: may(DetailAction.EditDateTimes),
    canEditReason: may(DetailAction.EditReason),
    canEditAccountingCode: may(DetailAction.EditAccountingCode),
    canEditPayCode: may(DetailAction.EditPayCode),
  };
  // While a vacancy goes on, whoever is chosen for it gets the days to come: who worked on one that is over is said here.
  const worked = keepsItsValues(vacancy.DATES?.[currentDate]) && !hasShifts && day?.id ? day : undefined;
  const employee = vacancy.details?.find(({ id }) => id === worked?.id)?.assignment?.employee;
  return {
    worker: worked && {
      name: employee && `${employee.firstName} ${employee.lastName}`,
      canChange: canTakeDetailAction(DetailAction.AssignSub, worked),
      onChange: () =>
        navigation.navigate(PREARRANGE_SUB_FOR_VACANCY_ROUTE, { vacancyId: vacancy.id, dayId: worked.id }),
    },
    currentDate,
    thisDate: values ?? {},
    change,
    initialParams,
    ...rights,
    canSave: Object.values(rights).includes(true),
    isSaved: vacancy.id !== undefined,
    openCodes: () => navigation.navigate(ADMIN_CREATE_VACANCY_EDIT_ACC_CODES, { date: currentDate }),
  };
}
