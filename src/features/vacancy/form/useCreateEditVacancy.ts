/*
 * Joins the vacancy draft in the store with the server's copy, the user's rights and the save
 * calls, and hands the form one object to draw from and act on. The id decides the path: without
 * one the draft is created, with one the loaded vacancy is updated. Edits go through `change`,
 * which writes to the store, and the selectors then tell whether anything is unsaved and whether
 * it can be sent. Submitting checks hours first, then splits, then asks about the other days
 * before anything is sent.
 */
import { format } from 'date-fns';
import { DetailAction } from '#/core/access/absenceRules';
import { isSettled, listMeantDays } from '#/core/access/isSettled';
import { useAbsVacPermissions } from '#/core/access/useAbsVacPermissions';
import { useSelectedOrgId } from '#/core/access/useCanDo';
import { log } from '#/core/log';
import { setVacancyInitialState } from '#/core/store/actions';
import { type RootState, useAppDispatch, useAppSelector, useAppStore } from '#/core/store/rootState';
import { t } from '#/core/text';
import { readDate } from '#/core/time/dates';
import { notify } from '#/ui/notify';
import { askToLeave, useAskToLeave } from '#/ui/page/useAskToLeave';
import { findUnfinishedSplit } from '../codes/allocations';
import { listJudgedDays } from '../days/listJudgedDays';
import { setSameForAllDays } from '../record/changes';
import { findDayWithoutHours, isSubmitDisabled } from '../record/isSubmitDisabled';
import { areAlikeButForTitle, hasUnsavedVacancy, isUnchanged } from '../record/savedAnswers';
import type { SavedDay, VacancyForm } from '../record/VacancyForm';
import { updateVacancyAction } from '../record/vacancyReducer';
import { useContractSchedule } from '../server/useContractSchedule';
import { useInitialParamsCreateVacancy } from '../server/useInitialParamsCreateVacancy';
import { useKnownVacancies } from '../server/useKnownVacancies';
import { useSaveVacancy } from '../server/useSaveVacancy';
import { askAboutOtherDays } from './askAboutOtherDays';
import { confirmLosses } from './confirmLosses';
import { useLoadedVacancy } from './useLoadedVacancy';
import { useProjectedVisibility } from './useProjectedVisibility';
import { useVacancyId } from './useVacancyId';

const selectVacancy = ({ vacancy }: RootState) => vacancy.creatingVacancy;
/**
 * A draft without an id never counts as unchanged, so a blank new form isn't taken for a saved
 * one.
 */
const selectIsUnchanged = ({ vacancy: { creatingVacancy, initialVacancy } }: RootState) =>
  creatingVacancy.id !== undefined && isUnchanged(creatingVacancy, initialVacancy);
/**
 * It yields a plain boolean, so typing redraws the form only when the answer flips.
 */
const selectCanBeSent = (state: RootState) => !isSubmitDisabled(false, selectVacancy(state));

/**
 * 5 March 2024 comes out as "Tue, Mar 5".
 */
const nameDay = (date: string) => format(readDate(date), 'EEE, MMM d');

/**
 * Everything that both looks of the vacancy form show and do. Nothing here is worked out again while the title is typed:
 * whatever depends on the title asks the store.
 */
export function useCreateEditVacancy() {
  const openedId = useVacancyId();
  const dispatch = useAppDispatch();
  const store = useAppStore();
  const orgId = useSelectedOrgId();
  // The comparison passes over the title, so the title in this copy can lag behind the store. Code
  // that needs the latest one has to read the store, as `change` does.
  const vacancy = useAppSelector(selectVacancy, areAlikeButForTitle);
  const areVacanciesEqual = useAppSelector(selectIsUnchanged);
  const canBeSent = useAppSelector(selectCanBeSent);
  useAskToLeave(useAppSelector(hasUnsavedVacancy), (leave) =>
    askToLeave(() => {
      // The draft is emptied before the navigation goes on.
      dispatch(setVacancyInitialState());
      leave();
    }),
  );
  // A new vacancy is a saved one as soon as it is created.
  const vacancyId = openedId ?? (vacancy.sent && vacancy.id);

  const initialParams = useInitialParamsCreateVacancy({ orgId, locationId: vacancy.LOCATION?.id });
  const loaded = useLoadedVacancy(vacancyId, initialParams);
  const { vacancyToEdit } = loaded;
  const contractSchedule = useContractSchedule({ vacancy });
  const { create, update, remove, removeFromToday } = useSaveVacancy(useKnownVacancies(orgId, vacancy));

  // The server is asked only about a draft that can be sent and has something unsaved. Otherwise
  // this is true, so an incomplete form isn't shown as pending.
  const projected = useProjectedVisibility(orgId, canBeSent && !areVacanciesEqual);
  // An untouched saved vacancy goes by its stored approval, where null or undefined counts as not
  // visible.
  const isVisible = areVacanciesEqual && vacancyToEdit ? vacancyToEdit.isApprovedForSubJobSearch === true : projected;

  const { DATES, SAME_FOR_ALL_DAYS, START_TIME } = vacancy;
  const details = listJudgedDays({ DATES, SAME_FOR_ALL_DAYS, START_TIME });
  const savedDays = vacancyToEdit?.details?.filter((day) => day !== null) ?? [];
  // Three cases: a loaded vacancy is judged by its saved days, one still loading passes undefined,
  // and a new one is judged by a makeshift record built from the draft's days.
  const rights = useAbsVacPermissions(
    vacancyToEdit || openedId
      ? vacancyToEdit && { ...vacancyToEdit, details: listMeantDays(savedDays) }
      : { isApprovedForSubJobSearch: isVisible, isClosed: false, details },
    'vacancy',
  );
  // Asked again with the vacancy as the server gave it: the rights above see only the days that
  // `listMeantDays` picks, while deleting concerns the details as a whole.
  const { deletePermitted: canDeleteAllDays, canTakeAction } = useAbsVacPermissions(vacancyToEdit, 'vacancy');
  // A day is kept only if it is settled and the user may not remove it. Either condition alone
  // isn't enough.
  const keptDays = savedDays.filter((day) => isSettled(day) && !canTakeAction(DetailAction.RemoveDate, day.id));

  /** Of the vacancy as it is by now: one press may change something twice. */
  const change = (by: (present: VacancyForm) => VacancyForm) =>
    dispatch(updateVacancyAction(by(selectVacancy(store.getState()))));

  const send = () => {
    // The id is checked first, so a second press after creating updates that vacancy instead of
    // creating another. Without an id or an organization nothing is sent.
    if (vacancyId) update(vacancyId, orgId, confirmLosses);
    else if (orgId) create(orgId);
    else log.error('src/page/AdminCreateEditVacancy/hook/useCreateEditVacancy');
  };
  const onSubmit = () => {
    // Only the first problem is reported: a day without hours hides an unfinished split until the
    // hours are chosen.
    const day = findDayWithoutHours(vacancy);
    const split = findUnfinishedSplit(vacancy, store.getState().vacancy.initialVacancy);
    if (day) {
      notify({ alertType: 'error', title: t('Please choose the hours for {{day}}', { day: nameDay(day) }) });
    } else if (split) {
      notify({ alertType: 'error', title: split.fault, description: split.date && nameDay(split.date) });
    } else {
      askAboutOtherDays(vacancy, {
        keep: () => {
          // The switch must be off in the store before sending starts. The dispatch is
          // synchronous, so `send` begins with the changed draft.
          change((present) => setSameForAllDays(present, false));
          send();
        },
        change: send,
      });
    }
  };

  return {
    ...rights,
    vacancy,
    vacancyId,
    vacancyToEdit,
    orgId,
    initialParams,
    queries: openedId ? [initialParams.query, loaded.query] : [initialParams.query],
    isHeld: loaded.isHeld,
    isMissing: loaded.isMissing,
    contractSchedule,
    keptDates: keptDays.flatMap(({ startDate }) => startDate ?? []),
    change,
    toggleSameForAll: (isOn: boolean) => change((present) => setSameForAllDays(present, isOn)),
    canSwitchSameForAllDays:
      rights.editAllDateTimesPermitted &&
      (vacancy.SAME_FOR_ALL_DAYS
        ? rights.editAllPayCodesPermitted && rights.editAllReasonsPermitted && rights.editAllAccountingCodesPermitted
        : rights.editAnyPayCode || rights.editAnyReasons || rights.editAnyAccountingCode),
    /** For these days of a saved vacancy. */
    canAssignSub: (days: readonly SavedDay[] = []) =>
      vacancyToEdit
        ? days.every(({ id }) => rights.canTakeAction(DetailAction.AssignSub, id))
        : rights.prearrangePermitted,
    visibilityPending: !isVisible,
    onSubmit,
    /** Nothing is left to save of the vacancy that was created here: the next step is another one. */
    isCreate: !openedId && areVacanciesEqual,
    onCreateNewTap: () => dispatch(setVacancyInitialState()),
    submitDisabled: vacancy.underWay !== undefined || !canBeSent,
    areVacanciesEqual,
    // Does nothing while there is no id, as with a new draft.
    deleteVacancy: () => vacancyId && void remove(vacancyId),
    deleteFromToday: () => vacancyId && void removeFromToday(vacancyId),
    canDeleteAllDays,
    /** What the last save made, or changed to what it is now. */
    createdVacancyId: areVacanciesEqual ? vacancy.createdVacancyId : undefined,
  };
}
