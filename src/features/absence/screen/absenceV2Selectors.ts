/*
 * Derives what the pages of an absence read from the root state. Plain selectors pick parts out of
 * the loaded absence state (server data, form, ui), and `createSelector` combines them into values
 * such as the current dates, the dirty flag and the vacancies by position. The exported record
 * gathers them, and the selectors for a day, a position or a shift build on it. Reading through
 * `loadedState` isn't checked, so `isAbsenceV2LoadedRoot` has to hold first. `today` is among the
 * inputs of the permission selectors so that their values are worked out again with the first new
 * state of another day.
 */
import { FeatureFlag } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import type { OrgPermissions } from '#/core/session/person';
import type { RootState } from '#/core/store/rootState';
import { t } from '#/core/text';
import {
  absenceFormIsDirty,
  dateStr,
  formContextOf,
  fullDataStates,
  getAllowedActions,
  getCanTakeAction,
  getDateLists,
  getDaysContext,
  getDeletable,
  getOriginalAbsenceDates,
  type LoadedAbsenceV2State,
  listSharedDates,
  makeEffectivePositionLookup,
  makeGetDefaultTrackingType,
  type ReadyToClearAbsenceV2State,
  Result,
  type SavingAbsenceV2State,
  validateDays,
} from '../machine';
import { createSelector } from './createSelector';
import { getPermissions } from './getPermissions';
import { getVacancyViews } from './getVacancyViews';

/** Whether there is a form to show. The selectors below may be used only then. */
export const isAbsenceV2LoadedRoot = ({ absenceV2 }: RootState) =>
  fullDataStates.some((type) => type === absenceV2?.type);

/**
 * The cast checks nothing. While `absenceV2` is undefined, reading `serverData`, `form` or `ui` of
 * it throws.
 */
const loadedState = (state: RootState) =>
  state.absenceV2 as LoadedAbsenceV2State | SavingAbsenceV2State | ReadyToClearAbsenceV2State;

/**
 * These hand out parts of the state as they are, without copying. A part that an update leaves
 * alone thus stays the same input for `createSelector`, and what was made from it is kept.
 */
const serverData = (state: RootState) => loadedState(state).serverData;
const form = (state: RootState) => loadedState(state).form;
const ui = (state: RootState) => loadedState(state).ui;
const originalAbsence = (state: RootState) => serverData(state).absence;
/**
 * Undefined when there is no saved absence, which `getVacancyViews` takes as the sign of a create.
 */
const originalVacancies = (state: RootState) => originalAbsence(state)?.vacancies;
const absenceDays = (state: RootState) => form(state).absenceDays;
const addedDates = (state: RootState) => form(state).addedDates;
const wipedDates = (state: RootState) => form(state).wipedDates;
const projectedAbsence = (state: RootState) => form(state).projectedAbsence;
const scheduleDateLookup = (state: RootState) => ui(state).scheduleDateLookup;
const orgId = (state: RootState) => serverData(state).orgId;
const employee = (state: RootState) => serverData(state).employee;

/** What may be done depends on the day. */
const today = () => dateStr.serialize(new Date());
const interfaceType = ({ user }: RootState) => user.interfaceType;
/**
 * One constant for users without access data. A record written in place would be a new input with
 * each state, and the selectors made from `userAccess` would be worked out again each time.
 */
const noAccess = { permissionsByOrg: [] as OrgPermissions[], isSysAdmin: false };
const userAccess = ({ user }: RootState) => user.userAccess ?? noAccess;
/**
 * Two roles only: each interface type other than `ADMIN_TYPE` counts as employee.
 */
const role = (state: RootState) => (interfaceType(state) === UserInterfaceType.ADMIN_TYPE ? 'admin' : 'employee');

const orgUsers = ({ user }: RootState) => user.user?.orgUsers;
/**
 * Flags come from the organization that the absence belongs to, not from others that the user is
 * in. Where the user has no entry for it or the config is missing, the list is empty and each flag
 * reads as off.
 */
const featureFlags = createSelector(
  [orgUsers, orgId],
  (all, id) => all?.find((one) => one?.orgId === id)?.organization?.config?.featureFlags ?? [],
);
const hasFlag = (flag: FeatureFlag) => (state: RootState) => featureFlags(state).includes(flag);
const showAllowSubToAcceptPart = hasFlag(FeatureFlag.AllowPartialAssignment);
/**
 * The default counts only where partial assignment is allowed at all: with
 * `DefaultPartialAssignmentOn` alone this is false.
 */
const defaultAllowSubToAcceptPart = (state: RootState) =>
  showAllowSubToAcceptPart(state) && hasFlag(FeatureFlag.DefaultPartialAssignmentOn)(state);

/** The same record that the machine works with: what it has checked is not checked again for the screens. */
const formContext = (state: RootState) =>
  formContextOf(loadedState(state), {
    interfaceType: interfaceType(state),
    user: state.user,
    userAccess: userAccess(state),
    timestamp: new Date(),
  });
/**
 * `formContext` isn't remembered here and passes a new timestamp on each call. Whether this value
 * can be kept therefore depends on `formContextOf` giving back the same record.
 */
const daysContext = createSelector([form, formContext], getDaysContext);

const originalAbsenceDates = createSelector([originalAbsence, wipedDates], getOriginalAbsenceDates);
/**
 * Takes the saved absence and the two date lists instead of the whole form, so an edit that leaves
 * those alone keeps the same list of days.
 */
const dates = createSelector(
  [originalAbsence, wipedDates, addedDates],
  (absence, wiped, added) => getDateLists(absence, wiped, added).currentDays,
);

/** The days that one entry stands for. */
const sharedDates = createSelector([absenceDays, dates], (days, currentDays) => listSharedDates(days, { currentDays }));

const isCreate = (state: RootState) => originalAbsence(state) === undefined;
const isDirty = createSelector([form, daysContext, originalVacancies, defaultAllowSubToAcceptPart], absenceFormIsDirty);

/** What the form offers to do with itself. */
export type AbsenceSaveButtonsState =
  { type: 'create'; disabled: boolean } | { type: 'cleanEdit' } | { type: 'dirtyEdit'; disabled: boolean };

/**
 * A create has its button from the start, though disabled until it can be saved. An edit has a
 * button to save only once it is dirty and a payload exists.
 */
const mutationPayload = createSelector(
  [isCreate, isDirty, (state: RootState) => form(state).mutationPayload],
  (creates, dirty, payload): AbsenceSaveButtonsState => {
    // A missing payload disables as well, since `undefined` isn't 'success': nothing can be saved
    // before the form was checked.
    const disabled = !dirty || payload?.type !== 'success';
    if (creates) return { type: 'create', disabled };
    // A dirty edit with a failed payload gives `dirtyEdit` with `disabled: true`; the same edit
    // without a payload still gives `cleanEdit`.
    return dirty && payload ? { type: 'dirtyEdit', disabled } : { type: 'cleanEdit' };
  },
);

/** What is wrong, field by field, once the form could be checked. */
const formErrors = (state: RootState) => {
  // A failure of another type than 'fullForm' yields undefined, just like a success or a missing
  // payload, so the errors of days, notes and vacancies are then all missing.
  const { mutationPayload: payload } = form(state);
  return payload?.type === 'failure' && payload.error.type === 'fullForm' ? payload.error : undefined;
};

/**
 * Checks the days by themselves, whatever `mutationPayload` says. The errors become one flat list
 * in the order of `dates`: with errors on the third and the first day, those of the first come
 * first.
 */
const validatedDays = createSelector([form, formContext, dates], (current, context, days) => {
  // Without days this is a success with an empty list, and `validateDays` isn't asked.
  if (days.length === 0) return Result.success([]);
  const checked = validateDays(current, context);
  if (checked.type === 'success') return checked;
  // Any other type of error leaves `errors` undefined, and the result is a failure with an empty
  // list. Readers have to go by the result's type, not by the length of the list.
  const errors = checked.error.type === 'fullForm' ? checked.error.details : undefined;
  return Result.failure(days.flatMap((date) => errors?.[date] ?? []));
});

/**
 * A picker that isn't set reads as closed, so readers can go by `type` without checking for
 * undefined.
 */
const picker = createSelector([(state: RootState) => ui(state).picker], (open) => open ?? { type: 'closed' as const });

/** All that the pages of an absence show of it. They read it through `useLoadedAbsenceV2Selector`. */
export const absenceV2SelectorsMolecule = {
  isCreate,
  isDirty,
  // A create can be dirty too, which its button depends on, but it gets no header.
  showUnsavedChangesHeader: (state: RootState) => !isCreate(state) && isDirty(state),
  mutationPayload,
  createNoSubVacancyDetails: hasFlag(FeatureFlag.CreateNoSubVacancyDetails),
  showAllowSubToAcceptPart,
  // This flag and the next one take something away: where they are missing, several reasons and
  // several accounting codes are offered.
  showMultipleReasons: (state: RootState) => !hasFlag(FeatureFlag.SingleAbsenceReasonsOnly)(state),
  showMultipleAccountingCodes: (state: RootState) => !hasFlag(FeatureFlag.DisableAccountingCodeMultiAllocations)(state),
  loadedState,
  daysContext,
  originalAbsence,
  form,
  ui,
  absenceDays,
  /** The saved days that weren't removed, by date. */
  originalAbsenceDates,
  scheduleDateLookup,
  /** The days of the absence as it is now, in their order. */
  dates,
  sharedDates,
  orgId,
  employee,
  employeeName: (state: RootState) => `${employee(state).firstName} ${employee(state).lastName}`,
  rolePermissions: createSelector(
    [userAccess, orgId, role],
    ({ permissionsByOrg }, id, ownRole) =>
      permissionsByOrg.find((entry) => entry.orgId === id)?.permissionsByRole.find((entry) => entry.role === ownRole)
        ?.permissions,
  ),
  contextPermissions: createSelector([userAccess, orgId, role, today], (access, id, ownRole) =>
    getPermissions({ ...access, orgId: id, role: ownRole }),
  ),
  effectivePositionLookup: createSelector([employee], makeEffectivePositionLookup),
  effectiveAbsenceReasons: (state: RootState) => serverData(state).effectiveAbsenceReasons,
  absenceReasonBalances: (state: RootState) => serverData(state).absenceReasonBalances,
  defaultTrackingType: createSelector([employee, dates], (one, days) => makeGetDefaultTrackingType(one)(days)),
  picker,
  /** Whether one entry stands for every day that is meant with the absence. */
  hasSameAbsenceDetails: (state: RootState) => absenceDays(state).type === 'one',
  role,
  pickerIsOpen: (state: RootState) => picker(state).type !== 'closed',
  allowedActions: createSelector([originalAbsence, orgId, userAccess, interfaceType, today], getAllowedActions),
  deletable: createSelector([originalAbsence, orgId, userAccess, interfaceType, today], getDeletable),
  canTakeAction: createSelector([originalAbsence, orgId, userAccess, interfaceType, today], getCanTakeAction),
  originalVacancies,
  /** By date. */
  dayErrors: (state: RootState) => formErrors(state)?.details,
  noteErrors: (state: RootState) => formErrors(state)?.notesToApprover,
  projectedAbsence,
  needsReplacementLabel: (state: RootState) =>
    role(state) === 'admin' ? t('Requires substitute') : t('Do you need a sub?'),
  validatedDays,
  vacanciesByPositionId: createSelector(
    [
      originalVacancies,
      (state: RootState) => projectedAbsence(state)?.vacancies,
      employee,
      (state: RootState) => form(state).vacancies,
      defaultAllowSubToAcceptPart,
      (state: RootState) => formErrors(state)?.vacancies,
    ],
    getVacancyViews,
  ),
};
