/*
 * Turns each action on an absence form into a new form and, where needed, a command whose answer
 * comes back as another action. Edits go through change and then check, which validates the whole
 * form, stores what a save would send as mutationPayload and asks for a projection when the days
 * call for one. The input of that request stays on the form as awaitedProjection, and an answer
 * counts only if it carries that very object. Much of the code relies on identity in this way: an
 * unchanged form is returned as the same object, so that callers can tell by comparing.
 */
import { RequestError } from '#/core/api/errors';
import { type AbsenceCreateInput, PositionScheduleMode } from '#/core/api/schema.generated';
import { AppCmd } from '#/core/store/appCmd';
import { commandOf, type Reduced, stateOf, withCommand } from '#/core/store/commandLoop/withCommand';
import { isDeepEqual } from '#/core/utils/createDeepEqualSelector';
import {
  GetProjectedAbsenceWithVacancies,
  type GetProjectedAbsenceWithVacanciesQuery,
} from '../../operations.generated';
import type { AbsenceFormContext } from '../AbsenceFormContext';
import type { AbsenceValidatedDay } from '../days/AbsenceValidatedDay';
import { absenceDaysAreEqual } from '../days/absenceDaysAreDirty';
import { absenceDaysHandleDateChange } from '../days/absenceDaysHandleDateChange';
import { absenceDaysReducer } from '../days/absenceDaysReducer';
import { emptyAbsenceDays } from '../days/emptyAbsenceDays';
import { followSavedDays } from '../days/followSavedDays';
import { getOriginalAbsenceDay } from '../days/getOriginalAbsenceDay';
import { leaveSettled } from '../days/sharedDates';
import { listKeptDates, listShifts, splitAbsence } from '../days/splitDates';
import { dateStr } from '../foundations/dateStr';
import { getOomEntry } from '../foundations/OneOrMany';
import { recordMapValues } from '../foundations/records';
import { reuseEqualParts } from '../foundations/reuseEqualParts';
import type { ParsedAbsence } from '../loading/parseAbsence';
import { unifyProjectedAbsence } from '../loading/unifyProjectedAbsence';
import { absenceVacancyHandleDateChange } from '../substitutes/absenceVacancyHandleDateChange';
import { absenceVacancyReducer } from '../substitutes/absenceVacancyReducer';
import { keepSavedShifts } from '../substitutes/keepSavedShifts';
import { keepShiftsOn } from '../substitutes/keepShiftsOn';
import { leaveRestOpen } from '../substitutes/leaveRestOpen';
import { updateAbsenceVacancyFromProjection } from '../substitutes/updateAbsenceVacancyFromProjection';
import { type AbsenceForm, AbsenceV2FormAction } from './AbsenceForm';
import { getAbsenceVacancyDataArg } from './AbsenceVacancyDataArg';
import { absenceFileAttachmentReducer, absenceFileAttachmentsInitialState } from './fileAttachmentReducers';
import { takeFileStep } from './fileTransfers';
import { followSavedVacancies } from './followSavedVacancies';
import { forgetDays } from './forgetDays';
import { getDaysContext } from './getDaysContext';
import { getPositionDefaultPayCodeId } from './getPositionDefaultPayCodeId';
import { hasDispute } from './hasDispute';
import { mapForProjection } from './mapForProjection';
import { validateDays } from './validateDays';
import { validateForMutation } from './validateForMutation';

const Action = AbsenceV2FormAction;
/**
 * Either a plain form or a form with a command; stateOf and commandOf take such a result apart.
 */
type FormLoop = Reduced<AbsenceForm, AbsenceV2FormAction>;

/** People tap several days in a row. */
const projectionDelayMs = 300;

/**
 * Has no mutationPayload, which refreshAbsenceForm reads as a form that nobody has changed. The
 * days are made from the same empty lists that the form gets, so the two agree from the start.
 */
export function emptyAbsenceForm(context: AbsenceFormContext): AbsenceForm {
  const dates = { addedDates: [], wipedDates: [] };
  return {
    ...dates,
    absenceDays: emptyAbsenceDays(getDaysContext(dates, context)),
    vacancies: {},
    fileAttachments: absenceFileAttachmentsInitialState,
  };
}

/**
 * The named cases deal with the projection, a discard or a new day and don't pass through check
 * here. Whatever else arrives is an edit or an answer: change applies it, and check compares the
 * result with the form as it was before.
 */
export function absenceFormReducer(
  form: AbsenceForm,
  action: AbsenceV2FormAction,
  context: AbsenceFormContext,
): FormLoop {
  switch (action.type) {
    case 'setProjectionTimeoutId':
      // Kept so that absenceFormCleanupCmd can clear the timer before another request or a
      // discard.
      return { ...form, projectionTimeoutId: action.payload };
    case 'setProjectionServerError':
      // An error that answers an earlier input is dropped, since a newer request has replaced
      // awaitedProjection by then.
      return action.input === form.awaitedProjection ? withProjectionError(form, action.payload) : form;
    case 'retryProjection': {
      // Both are needed: an input to send again and an error that ended the last attempt. The same
      // input object is sent, so its answer still matches awaitedProjection. Clearing the error
      // also makes a second retry do nothing while the first is under way.
      const { awaitedProjection, serverError } = form;
      return awaitedProjection && serverError
        ? withCommand({ ...form, serverError: undefined }, askForProjectionCmd(form, awaitedProjection, context))
        : form;
    }
    case 'discardChanges':
      // The timer is taken from the old form, as the new one no longer knows it. A request already
      // sent may still answer, but the new form awaits no input, so that answer is ignored.
      return withCommand({ ...emptyAbsenceForm(context), ...filesOf(form, context) }, absenceFormCleanupCmd(form));
    case 'newDayBegan':
      // catchUp gives back the same object when no day has settled since, and then nothing is
      // checked or asked for.
      return catchUp(form, context) === form ? form : refreshAbsenceForm(form, context, context);
    default: {
      // The command of the change is handed on to check, which may add a request for a projection
      // to it.
      const changed = change(form, action, context);
      // Only these two can change the dates or the days, so other edits of a form that was valid
      // before never ask for a projection.
      const isAboutDays = action.type === 'toggleDates' || action.type === 'daysAction';
      return check(stateOf(changed), context, { form, context, isAboutDays }, commandOf(changed));
    }
  }
}

/** The form after what it stands on has changed: the absence, the reasons, the schedule or the day. */
export function refreshAbsenceForm(
  form: AbsenceForm,
  before: AbsenceFormContext,
  context: AbsenceFormContext,
): FormLoop {
  // Without a mutationPayload the form was never checked, so it holds no edits to carry over and
  // starts anew from the new context. Work on files survives, as it does on a discard.
  if (!form.mutationPayload) return { ...emptyAbsenceForm(context), ...filesOf(form, context) };
  // Once disputed, the form stays so through later refreshes.
  const isDisputed = form.isDisputed || hasDispute(form, before, context);
  // The form is first brought up to the day within the old context, so that the edits are compared
  // with what they were made on. Only then do the vacancies move to the new context.
  const followed = followSavedVacancies({ ...catchUp(form, before), isDisputed }, before, context);
  // The days are followed with the projection that the vacancies have just been given, not with
  // the former one.
  const now = { ...getDaysContext(form, context), projectedAbsence: followed.projectedAbsence };
  const absenceDays = followSavedDays(followed.absenceDays, getDaysContext(form, before), now);
  // Compared with the old form in the old context, so a saved absence that has changed leads to a
  // new projection even where the input is equal.
  return check({ ...followed, absenceDays }, context, { form, context: before, isAboutDays: true });
}

/**
 * Checks a form that nobody has changed yet, and gives what a save would send. Done early, the first letter typed doesn't
 * wait for a whole leave.
 */
export const checkAhead = (form: AbsenceForm, context: AbsenceFormContext) =>
  stateOf(check(form, context, { form, context, isAboutDays: false })).mutationPayload;

/** Ends the wait of a projection that hasn't been asked for yet. */
export const absenceFormCleanupCmd = ({ projectionTimeoutId }: AbsenceForm): AppCmd<never> =>
  projectionTimeoutId === undefined ? AppCmd.none : AppCmd.clearTimeout(projectionTimeoutId);

/**
 * Leaves awaitedProjection in place on purpose: retryProjection needs it to send the same input
 * again.
 */
const withProjectionError = (form: AbsenceForm, serverError: unknown): AbsenceForm => ({
  ...form,
  projectionTimeoutId: undefined,
  serverError,
});

/** What was done to the files of things that exist is done, whatever becomes of the other changes. */
function filesOf(
  { fileAttachments, fileAttachmentError, fileTransfers, vacancies }: AbsenceForm,
  { originalAbsence }: AbsenceFormContext,
) {
  const kept = Object.entries(vacancies).flatMap(([positionId, entry]) => {
    // A position without a saved vacancy has no files that exist apart from the form, so its entry
    // goes with the other changes.
    if (!entry || !originalAbsence?.vacancies[positionId]) return [];
    const { fileAttachments, fileAttachmentError, fileTransfers } = entry;
    // An entry without any would soon count as a change again.
    if (fileAttachments === absenceFileAttachmentsInitialState && !fileTransfers) return [];
    // The entry is built anew from its file fields alone, which drops the other edits of the
    // vacancy.
    return [[positionId, { fileAttachments, fileAttachmentError, fileTransfers }]];
  });
  return { fileAttachments, fileAttachmentError, fileTransfers, vacancies: Object.fromEntries(kept) };
}

/**
 * The actions that absenceFormReducer handles itself are taken out, which lets the switch in
 * change do without a default case.
 */
type Change = Exclude<
  AbsenceV2FormAction,
  { type: 'setProjectionTimeoutId' | 'setProjectionServerError' | 'retryProjection' | 'discardChanges' | 'newDayBegan' }
>;

function change(last: AbsenceForm, action: Change, context: AbsenceFormContext): FormLoop {
  // Actions on days first leave the settled days behind. Otherwise a choice made for all days
  // would be applied to days that have begun in the meantime.
  const form = action.type === 'toggleDates' || action.type === 'daysAction' ? catchUp(last, context) : last;
  const { originalAbsence, employee } = context;
  switch (action.type) {
    case 'toggleDates':
      return toggleDates(form, action.payload, context);
    case 'daysAction': {
      // The reducer of the days also gets the projection, which getDaysContext doesn't take from
      // the form here.
      const daysContext = { ...getDaysContext(form, context), projectedAbsence: form.projectedAbsence };
      return { ...form, absenceDays: absenceDaysReducer(form.absenceDays, action.payload, daysContext) };
    }
    case 'vacancyAction': {
      const { positionId } = action;
      const vacancies = vacancyDataOf(form, context, positionId);
      // With neither a projected vacancy nor a saved one that still counts, there is nothing the
      // action could apply to.
      if (vacancies.type === 'none') return form;
      const changed = absenceVacancyReducer(form.vacancies[positionId], action.action, {
        orgId: employee.orgId,
        absenceId: originalAbsence?.id,
        canEditAccountingCodes: context.canEditAccountingCodes,
        defaultAllowSubToAcceptPart: context.defaultAllowSubToAcceptPart,
        vacancies,
        defaultPayCodeId: getPositionDefaultPayCodeId(employee, positionId),
      });
      // The vacancy's command answers with actions of its own. They are wrapped with the
      // positionId again, so that each answer finds its way back to the same entry.
      return withCommand(
        { ...form, vacancies: { ...form.vacancies, [positionId]: stateOf(changed) } },
        AppCmd.map(commandOf(changed), (answer) => Action.vacancyAction({ action: answer, positionId })),
      );
    }
    case 'fileAttachmentAction': {
      // The absenceId is undefined until the absence has been saved, and an upload then goes out
      // without an owner.
      const owner = { absenceId: originalAbsence?.id, orgId: employee.orgId };
      const outcome = absenceFileAttachmentReducer(form.fileAttachments, action.payload, owner);
      const { fileAttachments } = originalAbsence ?? {};
      // The file reducer only says how the step turned out; takeFileStep makes the next form and
      // command from that, with the saved files at hand.
      const next = takeFileStep(form, action.payload, outcome, { ...owner, fileAttachments });
      return withCommand(stateOf(next), AppCmd.map(commandOf(next), Action.fileAttachmentAction));
    }
    case 'setNotesToApprover':
      return { ...form, notesToApprover: action.payload };
    case 'setAdminNotes':
      return { ...form, adminNotes: action.payload };
    case 'setProjectedAbsence':
      // A projection for days that have changed since would overwrite newer ones, so only the
      // answer to the awaited input is taken.
      return action.input === form.awaitedProjection ? takeProjection(form, action.payload, context) : form;
  }
}

const vacancyDataOf = (
  { projectedAbsence }: AbsenceForm,
  { originalAbsence }: AbsenceFormContext,
  positionId: string,
) => getAbsenceVacancyDataArg(originalAbsence?.vacancies, projectedAbsence?.vacancies, positionId);

/**
 * Sorts the dates into three lists. With 4 saved, 5 added in the form and 6 new, toggling 4, 5 and
 * 6 wipes 4, takes 5 out of addedDates and puts 6 in, provided that the context allows the removal
 * and the addition.
 */
function toggleDates(form: AbsenceForm, dates: readonly string[], context: AbsenceFormContext): AbsenceForm {
  const { originalDays, currentDays } = getDaysContext(form, context);
  const current = new Set(currentDays);
  const removed = new Set<string>();
  const wiped: string[] = [];
  const added: string[] = [];
  for (const date of dates) {
    // Saved dates are looked at first, because they may be among the current days too and must end
    // up in wipedDates, not merely leave addedDates. One that may not be removed is skipped.
    const savedId = originalDays[date];
    if (savedId !== undefined) {
      if (context.canRemoveDetail(savedId)) wiped.push(date);
    } else if (current.has(date)) removed.add(date);
    else if (context.canAddDate) added.push(date);
  }
  // Nothing was allowed, so the same form comes back and neither days nor vacancies are rebuilt.
  if (removed.size + wiped.length + added.length === 0) return form;

  const lists = {
    addedDates: [...form.addedDates.filter((date) => !removed.has(date)), ...added],
    wipedDates: [...form.wipedDates, ...wiped],
  };
  // Made from the new lists, not from the form, so that days and vacancies are fitted to the dates
  // as they will be.
  const daysContext = getDaysContext(lists, context);
  return {
    ...form,
    ...lists,
    projectedAbsence: forgetDays(form.projectedAbsence, [...removed, ...wiped]),
    absenceDays: absenceDaysHandleDateChange(form.absenceDays, daysContext),
    vacancies: adaptVacancies(form, context, daysContext.currentDays, added),
  };
}

/** The form on a day that has begun since: what was chosen for all days is no longer meant for those that are settled by now. */
function catchUp(form: AbsenceForm, context: AbsenceFormContext): AbsenceForm {
  // The same object back means that there was nothing to leave behind, and the form keeps its
  // identity for the comparison in absenceFormReducer.
  const absenceDays = leaveSettled(form.absenceDays, getDaysContext(form, context));
  if (absenceDays === form.absenceDays) return form;
  // Only a form with one entry for all its days has projected days to forget here; with separate
  // entries the list stays empty.
  const settled = form.absenceDays.type === 'one' ? listKeptDates(getDaysContext(form, context)) : [];
  return { ...form, absenceDays, projectedAbsence: forgetDays(form.projectedAbsence, settled) };
}

/** Keeps the edits of positions that still have a day and a vacancy, and lists the positions of the new dates. */
function adaptVacancies(
  form: AbsenceForm,
  context: AbsenceFormContext,
  currentDays: string[],
  added: readonly string[],
): AbsenceForm['vacancies'] {
  // Whoever takes out the only day is about to choose another one.
  if (currentDays.length === 0) return form.vacancies;
  const { effectivePositions } = context.employee;
  const vacancies: AbsenceForm['vacancies'] = {};
  // An entry stays if its position is still among the employee's, has a vacancy by the projection
  // the form holds now, and covers at least one current day.
  for (const [positionId, entry] of Object.entries(form.vacancies)) {
    const position = effectivePositions.find(({ id }) => id === positionId);
    const data = vacancyDataOf(form, context, positionId);
    if (position && data.type !== 'none' && holdsSome(position, currentDays)) {
      vacancies[positionId] = absenceVacancyHandleDateChange(entry, currentDays, data);
    }
  }
  // Only the added dates count here, so a position whose entry was just dropped isn't listed again
  // because of older days.
  for (const position of effectivePositions) {
    const isListed =
      position.positionScheduleMode !== PositionScheduleMode.FlexibleNoSchedule && holdsSome(position, added);
    // The key without a value matters: takeProjection goes through the keys of this record and
    // fills in those that the projection has a vacancy for. A position that isn't listed gets no
    // entry from it.
    if (isListed && !form.vacancies[position.id]) vacancies[position.id] = undefined;
  }
  return vacancies;
}

const holdsSome = ({ startDate, endDate }: { startDate: string; endDate: string }, dates: readonly string[]) =>
  dates.some((date) => dateStr.isWithinInterval(date, { start: startDate, end: endDate }));

/**
 * Expects the answer to the awaited input; change has made sure of that. Vacancies are updated
 * against both the former projection and the new one, so the form must still hold the former when
 * this begins.
 */
function takeProjection(
  form: AbsenceForm,
  answer: GetProjectedAbsenceWithVacanciesQuery,
  context: AbsenceFormContext,
): AbsenceForm {
  const { originalAbsence, employee } = context;
  const answered = unifyProjectedAbsence(form.projectedAbsence, answer);
  // For a saved absence, untouched dates first get their saved shifts back, then leaveRestOpen
  // works on the result. reuseEqualParts comes last, since the steps before it may build new
  // objects, and what is remembered by vacancy would have to be made again.
  const projectedAbsence =
    answered && originalAbsence
      ? reuseEqualParts(
          form.projectedAbsence,
          leaveRestOpen(
            keepShiftsOn(answered, originalAbsence, listUntouchedDates(form, originalAbsence, context)),
            originalAbsence,
          ),
        )
      : answered;
  // The answer itself is tested too, as the former projection also went into what was made of it.
  // The form keeps its input, so the user can retry.
  if (!projectedAbsence || !answer.absence?.projectedAbsenceWithVacancies) {
    return withProjectionError(form, new RequestError('unreadable'));
  }
  // Entries whose position the projection lacks are dropped. Listed positions without a value pass
  // through as well, and get their entry here.
  const vacancies = Object.entries(form.vacancies).flatMap(([positionId, entry]) =>
    projectedAbsence.vacancies[positionId]
      ? [
          [
            positionId,
            updateAbsenceVacancyFromProjection(
              entry,
              projectedAbsence.vacancies,
              originalAbsence?.vacancies,
              positionId,
              getPositionDefaultPayCodeId(employee, positionId),
              !form.projectedAbsence,
              form.projectedAbsence?.vacancies,
            ),
          ],
        ]
      : [],
  );
  // Without an awaitedProjection, no further answer to this input is taken.
  const next: AbsenceForm = {
    ...form,
    projectionTimeoutId: undefined,
    awaitedProjection: undefined,
    projectedAbsence,
    vacancies: Object.fromEntries(vacancies),
  };
  // Done last, because it depends on the updated vacancies to tell which shifts were edited.
  return originalAbsence ? { ...next, projectedAbsence: withSavedShifts(next, originalAbsence) } : next;
}

/** The days that are settled, or whose shifts were timed by hand, and that last as long as they did. */
function listUntouchedDates(form: AbsenceForm, originalAbsence: ParsedAbsence, context: AbsenceFormContext) {
  const daysContext = getDaysContext(form, context);
  // An empty list makes flatMap leave the shift out, so this filters and picks the date in one go.
  const byHand = listShifts(originalAbsence).flatMap((shift) => (shift.userHasOverridenTimes ? shift.startDate : []));
  return [...new Set([...splitAbsence(originalAbsence).settled, ...byHand])].filter((date) => {
    const entry = getOomEntry(form.absenceDays, date);
    const saved = getOriginalAbsenceDay(date, daysContext);
    // A day without an entry counts as untouched. Reasons are taken out before comparing, as the
    // question here is how long the day lasts.
    const isSame = !entry || (saved && absenceDaysAreEqual(saved, { ...entry, reasons: undefined }));
    // The date must still be a saved day in the context of this form.
    return daysContext.originalDays[date] && isSame;
  });
}

/** Where shifts were edited, the edits know which saved ones they are. */
function withSavedShifts({ projectedAbsence, vacancies }: AbsenceForm, { vacancies: saved }: ParsedAbsence) {
  if (!projectedAbsence) return undefined;
  const kept = recordMapValues(projectedAbsence.vacancies, (vacancy, positionId) => {
    // An entry with detailInfo is treated as if nothing were saved for it, which leaves its
    // projected vacancy as it is.
    const original = vacancies[positionId]?.detailInfo ? undefined : saved[positionId];
    return original ? keepSavedShifts(vacancy, original) : vacancy;
  });
  return { ...projectedAbsence, vacancies: kept };
}

/**
 * What check compares with. The context differs from the current one only when the form is
 * refreshed.
 */
interface Before {
  form: AbsenceForm;
  context: AbsenceFormContext;
  /** Whether the change is one that the server may have to project. */
  isAboutDays: boolean;
}

/** Checks the whole form, makes what a save would send, and asks for a projection when the days call for a new one. */
function check(
  form: AbsenceForm,
  context: AbsenceFormContext,
  before: Before,
  cmd: AppCmd<AbsenceV2FormAction> = AppCmd.none,
): FormLoop {
  const days = validateDays(form, context);
  // Days that aren't valid can't be projected. The failure takes the place of the payload, and the
  // command of the change still runs.
  if (days.type === 'failure') return withCommand({ ...form, mutationPayload: days }, cmd);

  const input = inputToProject(form, context, days.value, before);
  // The input is put on the form before validateForMutation sees it, so that the validation knows
  // of a projection still to come. An old error goes, since a new attempt replaces it.
  const next = input ? { ...form, awaitedProjection: input, serverError: undefined } : form;
  const checked = { ...next, mutationPayload: validateForMutation(next, context, days.value) };
  return withCommand(checked, input ? AppCmd.list([cmd, askForProjectionCmd(form, input, context)]) : cmd);
}

/**
 * Gives the input to ask with, or undefined when the projection at hand or under way will do.
 */
function inputToProject(
  form: AbsenceForm,
  context: AbsenceFormContext,
  days: readonly AbsenceValidatedDay[],
  before: Before,
) {
  const daysBefore = validateDays(before.form, before.context);
  // Days that weren't valid before had no input to compare with, so the first valid form asks,
  // whatever kind of change made it so.
  if (daysBefore.type === 'failure') return mapForProjection(form, context, days);
  if (!before.isAboutDays) return undefined;
  const input = mapForProjection(form, context, days);
  // Somebody else may have given saved shifts other hours.
  const isOutdated = form.projectedAbsence && before.context.originalAbsence !== context.originalAbsence;
  // Compared by content, because each call makes a new input. The comparison is with the step just
  // before: adding a day and taking it out again changes the input twice and asks twice.
  const isSame = isDeepEqual(mapForProjection(before.form, before.context, daysBefore.value), input);
  return isSame && !isOutdated ? undefined : input;
}

/**
 * Clears the running timer before it starts another. Of two taps at 0 and 200 ms only the second
 * leads to a query, at 500 ms.
 */
const askForProjectionCmd = (
  form: AbsenceForm,
  absence: AbsenceCreateInput,
  { originalAbsence }: AbsenceFormContext,
): AppCmd<AbsenceV2FormAction> =>
  AppCmd.list([
    absenceFormCleanupCmd(form),
    AppCmd.setTimeout(
      AppCmd.queryOnce(GetProjectedAbsenceWithVacancies, {
        variables: { absence, ignoreAbsenceId: originalAbsence?.id },
        fetchPolicy: 'no-cache',
        // The input travels with the answer as the same object that was put on the form. A copy
        // would never equal awaitedProjection, and the answer would be dropped.
        successActionCreator: (data) => Action.setProjectedAbsence(data, absence),
        failActionCreator: (error) => Action.setProjectionServerError(error, absence),
      }),
      projectionDelayMs,
      { scheduledActionCreator: Action.setProjectionTimeoutId },
    ),
  ]);

/** The first day of a form that had none; nothing for any other change. */
export const getAddedFirstDay = (
  previous: AbsenceForm,
  action: AbsenceV2FormAction,
  next: AbsenceForm,
  context: AbsenceFormContext,
) =>
  action.type === 'toggleDates' && getDaysContext(previous, context).currentDays.length === 0
    ? getDaysContext(next, context).currentDays[0]
    : undefined;
