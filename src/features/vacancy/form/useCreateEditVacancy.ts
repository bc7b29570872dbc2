import { format } from 'date-fns';
import { useAbsVacPermissions } from '#/core/access/useAbsVacPermissions';
import { log } from '#/core/log';
import { setVacancyInitialState, updateVacancyAction } from '#/core/store/actions';
import { useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { notify } from '#/ui/notify';
import { listJudgedDays } from '../days/listJudgedDays';
import { removeSubstitute, setSameForAllDays } from '../record/changes';
import { findDayWithoutHours, isSubmitDisabled } from '../record/isSubmitDisabled';
import { isUnchanged } from '../record/savedAnswers';
import type { VacancyForm } from '../record/VacancyForm';
import { useContractSchedule } from '../server/useContractSchedule';
import { useInitialParamsCreateVacancy } from '../server/useInitialParamsCreateVacancy';
import { useSaveVacancy } from '../server/useSaveVacancy';
import { useLoadedVacancy } from './useLoadedVacancy';
import { useProjectedVisibility } from './useProjectedVisibility';
import { useVacancyId } from './useVacancyId';

/** Everything that both looks of the vacancy form show and do. */
export function useCreateEditVacancy() {
  const openedId = useVacancyId();
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const orgId = useAppSelector(({ user }) => user.selectedOrgUser?.orgId);
  const vacancy = useAppSelector((state) => state.vacancy.creatingVacancy);
  const initialVacancy = useAppSelector((state) => state.vacancy.initialVacancy);
  // A new vacancy is a saved one as soon as it is created.
  const vacancyId = openedId ?? (vacancy.sent && vacancy.id);

  const initialParams = useInitialParamsCreateVacancy({ orgId, locationId: vacancy.LOCATION?.id });
  const loaded = useLoadedVacancy(vacancyId, initialParams);
  const { vacancyToEdit } = loaded;
  const { nonWorkingDates } = useContractSchedule({ vacancy });
  const { create, update, remove } = useSaveVacancy();

  const areVacanciesEqual = vacancy.id !== undefined && isUnchanged(vacancy, initialVacancy);
  /** Nothing is left to save of the vacancy that was created here: the next step is another one. */
  const isCreated = !openedId && areVacanciesEqual;
  const canBeSent = !isSubmitDisabled(false, vacancy);
  const projected = useProjectedVisibility(vacancy, orgId, canBeSent && !areVacanciesEqual);
  const isVisible = areVacanciesEqual && vacancyToEdit ? vacancyToEdit.isApprovedForSubJobSearch === true : projected;

  // Named one by one: what doesn't depend on the title isn't worked out again for each of its letters.
  const { DATES, SAME_FOR_ALL_DAYS, START_TIME } = vacancy;
  const details = listJudgedDays({ DATES, SAME_FOR_ALL_DAYS, START_TIME });
  const rights = useAbsVacPermissions(
    vacancyToEdit || openedId ? vacancyToEdit : { isApprovedForSubJobSearch: isVisible, isClosed: false, details },
    'vacancy',
  );

  /** Of the vacancy as it is by now: one press may change something twice. */
  const change = (by: (present: VacancyForm) => VacancyForm) =>
    dispatch(updateVacancyAction(by(store.getState().vacancy.creatingVacancy)));

  const onSubmit = () => {
    const day = findDayWithoutHours(vacancy);
    if (day) {
      const title = t('Please choose the hours for {{day}}', { day: format(readDate(day), 'EEE, MMM d') });
      notify({ alertType: 'error', title });
    } else if (vacancyId) {
      update(vacancyId);
    } else if (orgId) {
      create(orgId);
    } else {
      log.error('src/page/AdminCreateEditVacancy/hook/useCreateEditVacancy');
    }
  };

  return {
    ...rights,
    vacancy,
    vacancyId,
    /** The saved vacancy that the form changes. */
    editedId: isCreated ? undefined : vacancyId,
    orgId,
    initialParams,
    queries: openedId ? [initialParams.query, loaded.query] : [initialParams.query],
    isHeld: loaded.isHeld,
    isMissing: loaded.isMissing,
    disabledDates: nonWorkingDates,
    change,
    toggleSameForAll: (isOn: boolean) => change((present) => setSameForAllDays(present, isOn)),
    canSwitchSameForAllDays:
      rights.editAllDateTimesPermitted &&
      (vacancy.SAME_FOR_ALL_DAYS
        ? rights.editAllPayCodesPermitted && rights.editAllReasonsPermitted && rights.editAllAccountingCodesPermitted
        : rights.editAnyPayCode || rights.editAnyReasons || rights.editAnyAccountingCode),
    canAssignSub: vacancyId ? rights.assignPermitted : rights.prearrangePermitted,
    visibilityPending: !isVisible,
    onSave: isCreated ? () => dispatch(setVacancyInitialState()) : onSubmit,
    submitDisabled: isSubmitDisabled(vacancy.underWay !== undefined, vacancy),
    areVacanciesEqual,
    deleteVacancy: () => vacancyId && void remove(vacancyId),
    /** What the last save made, or changed to what it is now. */
    createdVacancyId: areVacanciesEqual ? vacancy.createdVacancyId : undefined,
    assignment: vacancyToEdit?.details?.[0]?.assignment ?? undefined,
    onSubstituteRemoved: () => change(removeSubstitute),
  };
}
