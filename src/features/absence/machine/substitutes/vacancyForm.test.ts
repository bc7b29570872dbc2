/*
 * Exercises the vacancy form as one pipeline: shift tuples become a projected or a saved vacancy,
 * actions are folded through the real reducer, and the resulting form goes to validation, the
 * dirty check, the projection input, the date change handler or the projection update. The form
 * holds only edits, so it is passed on together with the vacancy data it was built against. An
 * undefined form stands for "nothing edited yet". The last table covers the substitute search
 * filters, which have a reducer of their own.
 */
import { stateOf } from '#/core/store/commandLoop/withCommand';
import { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import { absenceVacancyFileAttachmentsInitialState } from '../form/fileAttachmentReducers';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsenceVacancy } from '../loading/unifyProjectedAbsence';
import { AllocationsById } from '../reasons/AllocationsById';
import {
  type AbsenceAssignmentFilters,
  AbsenceAssignmentFiltersAction,
  initialAssignmentFilters,
} from './AbsenceAssignmentFilters';
import { AbsencePrearrangeAction } from './AbsencePrearrangeState';
import {
  AbsenceVacancyDetailAction,
  AbsenceVacancyDetailEntryAction,
  AbsenceVacancyDetailId,
} from './AbsenceVacancyDetailInfo';
import { type AbsenceVacancyForm, AbsenceVacancyAction as Action } from './AbsenceVacancyForm';
import { absenceAssignmentFiltersReducer } from './absenceAssignmentFiltersReducer';
import { absenceVacancyHandleDateChange } from './absenceVacancyHandleDateChange';
import { absenceVacancyIsDirty } from './absenceVacancyIsDirty';
import { absenceVacancyReducer } from './absenceVacancyReducer';
import { assignmentFiltersToServerFilters } from './assignmentFiltersToServerFilters';
import { toProjectionVacancyInput } from './toProjectionVacancyInput';
import { unifyAbsenceVacancyDetails } from './unifyAbsenceVacancyDetails';
import { updateAbsenceVacancyFromProjection } from './updateAbsenceVacancyFromProjection';
import { validateAbsenceVacancy } from './validateAbsenceVacancy';

const monday = '2027-03-08';
const tuesday = '2027-03-09';

/** A shift such as ['a', monday, '08:00', '12:00']. */
type Shift = [id: string, date: string, from: string, to: string];
/**
 * Both times get the start date, even when the shift runs past midnight. A shift from 22:00 to
 * 02:00 therefore ends before it starts, and validation has to read that as an end on the next
 * day.
 */
const toDetail = ([id, startDate, from, to]: Shift) => ({
  id,
  startDate,
  startTimeLocal: `${startDate}T${from}:00`,
  endTimeLocal: `${startDate}T${to}:00`,
  accountingCodeAllocations: [],
  userHasOverridenTimes: false,
});
/**
 * Details are keyed by shift id, so two shifts with the same id would collapse into one. The cast
 * is needed because nothing but the details is filled in.
 */
const project = (...shifts: Shift[]) =>
  ({
    details: Object.fromEntries(shifts.map((shift) => [shift[0], toDetail(shift)])),
  }) as unknown as ProjectedAbsenceVacancy;
const createOf = (...shifts: Shift[]) => AbsenceVacancyDataArg.create({ projected: project(...shifts) });
/**
 * Unlike a projection, a saved vacancy holds its details as a list. The given fields are spread
 * last and so win over the defaults.
 */
const editOf = (fields: object, ...shifts: Shift[]) =>
  AbsenceVacancyDataArg.cleanEdit({
    original: { id: 'v', details: shifts.map(toDetail), ...fields } as unknown as ParsedAbsenceVacancy,
  });

/**
 * Runs the actions in order, each on the state left by the one before. Without a form the reducer
 * starts from undefined, and with no actions either, undefined comes back despite the cast.
 */
const change = (
  vacancies: AbsenceVacancyDataArg,
  actions: Action[],
  form?: AbsenceVacancyForm,
  defaultAllowSubToAcceptPart = false,
) => {
  const context = { vacancies, orgId: '1', canEditAccountingCodes: true, defaultAllowSubToAcceptPart };
  return actions.reduce<AbsenceVacancyForm | undefined>(
    (last, action) => stateOf(absenceVacancyReducer(last, action, context)),
    form,
  ) as AbsenceVacancyForm;
};

/**
 * Validation does not merge edits itself, so the rows are first rebuilt from the form's detail
 * edits and the vacancy data. Pass the same vacancies that the form was changed with.
 */
const validate = (form: AbsenceVacancyForm | undefined, vacancies: AbsenceVacancyDataArg) =>
  validateAbsenceVacancy(form, '7', [], unifyAbsenceVacancyDetails(form?.detailInfo, vacancies), vacancies, true);

const { toggleAllowSubToAcceptPart, toggleHoldForManualFill, setNotesToSubstitute } = Action;

test.each([
  [
    'held back by the saved vacancy',
    { holdForManualFill: true },
    toggleHoldForManualFill,
    { holdForManualFill: false },
  ],
  ['shared by default', {}, toggleAllowSubToAcceptPart, { allowSubToAcceptPart: false }],
  ['not to be shared', { allowSubToAcceptPart: false }, toggleAllowSubToAcceptPart, { allowSubToAcceptPart: true }],
])('a switch turns what is in force: a job %s', (_, saved, toggle, expected) => {
  // No form exists before the toggle, so the reducer must find the current value elsewhere: in the
  // saved vacancy, or else in the default, which is true here. With nothing saved, true becomes
  // false; with false saved, it becomes true.
  expect(change(editOf(saved), [toggle()], undefined, true)).toMatchObject(expected);
});

// Emptied notes count as a change from 'Hi'. A switch set to true does not, since the saved null
// falls back to the default of true. Detail edits make the form dirty by being present, even when
// both of their maps are empty.
test.each([
  ['the saved notes', { notesToSubstitute: 'Hi' }, false],
  ['other notes', { notesToSubstitute: '' }, true],
  ['the switch as it was', { allowSubToAcceptPart: true }, false],
  ['an edit of a shift', { detailInfo: { fromServer: {}, localOnly: {} } }, true],
])('a form with %s would change the vacancy: %s', (_, fields, isDirty) => {
  const form = { fileAttachments: absenceVacancyFileAttachmentsInitialState, ...fields };
  const vacancy = { notesToReplacement: 'Hi', allowSubToAcceptPart: null, holdForManualFill: null };
  expect(absenceVacancyIsDirty(form, { defaultAllowSubToAcceptPart: true, vacancy })).toBe(isDirty);
});

// Touching shifts pass because the comparison is strict: an end at 43,200 seconds is not after a
// start at 43,200, whereas 12:01 gives 43,260 and overlaps. The second case lists 'b' first, yet
// the error must still name 'a' as the first detail, so the order in the error does not depend on
// the order given.
test.each<[string, Shift[], boolean]>([
  [
    'touch',
    [
      ['a', monday, '08:00', '12:00'],
      ['b', monday, '12:00', '15:00'],
    ],
    false,
  ],
  [
    'share a minute',
    [
      ['b', monday, '12:00', '15:00'],
      ['a', monday, '08:00', '12:01'],
    ],
    true,
  ],
  [
    'meet after midnight',
    [
      ['a', monday, '22:00', '02:00'],
      ['b', tuesday, '01:00', '03:00'],
    ],
    true,
  ],
  [
    'are a day apart',
    [
      ['a', monday, '08:00', '12:00'],
      ['b', tuesday, '08:00', '12:00'],
    ],
    false,
  ],
])('shifts that %s can not both be worked: %3$s', (_, shifts, areInConflict) => {
  const result = validate(undefined, createOf(...shifts));
  expect(result.type).toBe(areInConflict ? 'failure' : 'success');
  // Also narrows the type, so that the error can be read below.
  if (result.type === 'success') return;
  const idOf = (serverId: string) => ({ detailId: AbsenceVacancyDetailId.fromServer({ serverId }) });
  expect(result.error).toMatchObject({ payload: { timeConflict: { detail1: idOf('a'), detail2: idOf('b') } } });
});

// The saved notes are one character over the limit of 1500 and no form exists, so the length check
// must cover saved values too. Both problems have to arrive in a single payload instead of the
// first one hiding the second.
test('notes and accounting codes are both found wrong at once, also notes that were saved so', () => {
  const vacancies = editOf({ notesToReplacement: 'n'.repeat(1501) }, ['a', monday, '08:00', '12:00']);
  const [row] = unifyAbsenceVacancyDetails(undefined, vacancies);
  // An allocation with no fields makes the code incomplete. It is set on the row directly, which
  // is why this row is handed to the validator instead of going through the helper.
  if (row) row.detail.accountingCode = AllocationsById.multiple({ allocations: [{}] });
  const result = validateAbsenceVacancy(undefined, '7', [], row ? [row] : [], vacancies, true);
  expect(result).toMatchObject({
    error: { payload: { notesToReplacement: 'tooLong', details: [{ type: 'incompleteAccountingCodes' }] } },
  });
  // Exactly 1500 characters are still allowed, and notes in the form take precedence over the
  // saved ones. The helper builds fresh rows, so the incomplete code set above plays no part here.
  const shorter = change(vacancies, [setNotesToSubstitute('n'.repeat(1500))]);
  expect(validate(shorter, vacancies).type).toBe('success');
});

const { detailAction, prearrangeAction } = Action;
const detailId = (serverId: string) => AbsenceVacancyDetailId.fromServer({ serverId });
/**
 * Takes whole hours, while the action wants minutes from midnight and the validated input holds
 * seconds: 9 becomes 540, then 32,400.
 */
const setStart = (id: string, hours: number) =>
  detailAction(
    AbsenceVacancyDetailAction.updateEntry({
      detailId: detailId(id),
      action: AbsenceVacancyDetailEntryAction.setFromTime({ minutesFromMidnight: hours * 60 }),
    }),
  );

test('a saved shift is saved under its id when its times change, so that its substitute keeps it', () => {
  const vacancies = editOf({}, ['a', monday, '08:00', '12:00']);
  // The fixture starts with userHasOverridenTimes false, so true here comes from the edit alone.
  expect(validate(change(vacancies, [setStart('a', 9)]), vacancies)).toMatchObject({
    value: { details: [{ id: 'a', startTime: 32_400, userHasOverridenTimes: true }] },
  });
});

test('a day that was added after an edit of times gets its shifts from the server', () => {
  const vacancies = createOf(['a', monday, '08:00', '12:00']);
  const form = change(vacancies, [setStart('a', 9)]);
  // Only days that need a replacement matter. Monday has an edited shift, and a Tuesday without
  // need leaves that edit in the request. Once Tuesday needs one but has no shift yet, the details
  // are sent empty, so that the edited Monday does not stand for the whole absence.
  const need = (date: string, needsReplacement = true) => ({ date, needsReplacement });
  const ask = (...needs: ReturnType<typeof need>[]) =>
    toProjectionVacancyInput(form, '7', needs, vacancies, true).details;
  expect(ask(need(monday), need(tuesday, false))).toHaveLength(1);
  expect(ask(need(monday), need(tuesday))).toEqual([]);
});

test('a day that was split before follows its hours, also after an edit of its pay code', () => {
  const vacancies = editOf({}, ['a', monday, '08:00', '12:00'], ['b', monday, '12:00', '15:00']);
  // The fixture marks times as not overridden, so the flag is set by hand to imitate a split that
  // was saved earlier. Neither that flag nor a pay code edit counts as a change of times in this
  // form, and therefore no details are sent.
  for (const shift of vacancies.original.details) shift.userHasOverridenTimes = true;
  const setPayCode = AbsenceVacancyDetailEntryAction.setPayCodeId('code');
  const edit = AbsenceVacancyDetailAction.updateEntry({ detailId: detailId('a'), action: setPayCode });
  const form = change(vacancies, [detailAction(edit)]);
  const needs = [{ date: monday, needsReplacement: true }];
  expect(toProjectionVacancyInput(form, '7', needs, vacancies, true).details).toEqual([]);
});

test('edits leave with their day, and only they', () => {
  const vacancies = createOf(['a', monday, '08:00', '12:00'], ['b', tuesday, '08:00', '12:00']);
  const substitute = { id: 's', firstName: 'Sue', lastName: 'Hill' };
  const add = (id: string) => detailAction(AbsenceVacancyDetailAction.addEntry({ basedOn: detailId(id) }));
  const prearrange = prearrangeAction(AbsencePrearrangeAction.prearrangeAll({ substitute }));
  // Each day gets an edited shift, an added one and a substitute, so that Monday leaves something
  // to drop in all three places. The substitute comes last, when the added shifts already exist.
  const form = change(vacancies, [setStart('a', 9), setStart('b', 9), add('a'), add('b'), prearrange]);
  // The list names the days that remain, not those that were removed.
  const left = absenceVacancyHandleDateChange(form, [tuesday], vacancies);
  expect(Object.keys(left?.detailInfo?.fromServer ?? {})).toEqual(['b']);
  // Added shifts have generated ids, so they are compared by date.
  expect(Object.values(left?.detailInfo?.localOnly ?? {}).map(({ date }) => date)).toEqual([tuesday]);
  expect(Object.keys(left?.prearrange?.assignments ?? {})).toEqual([tuesday]);
});

describe('a substitute chosen beforehand', () => {
  const shifts: Shift[] = [
    ['a', monday, '08:00', '10:00'],
    ['b', monday, '10:00', '12:00'],
    ['c', monday, '12:00', '15:00'],
    ['d', tuesday, '08:00', '15:00'],
  ];
  const vacancies = createOf(...shifts);
  const sue = { id: 'sue', firstName: 'Sue', lastName: 'Hill' };
  const tim = { id: 'tim', firstName: 'Tim', lastName: 'Reed' };
  const { prearrangeAll, prearrangeOne, removeAll, removeOne } = AbsencePrearrangeAction;
  const all = prearrangeAction(prearrangeAll({ substitute: tim }));
  // The date is fixed to Monday, so this fits 'a', 'b' and 'c' but not 'd'.
  const one = (id: string, substitute = sue) =>
    prearrangeAction(prearrangeOne({ substitute, date: monday, id: detailId(id) }));

  /** Whom the server is told for each shift. */
  const sent = (form: AbsenceVacancyForm | undefined, data: AbsenceVacancyDataArg = vacancies) => {
    const result = validate(form, data);
    // A failure is returned whole, so a failed expectation shows the validation error instead of
    // an empty string.
    return result.type === 'success'
      ? result.value.details.map((detail) => detail.prearrangedReplacementEmployeeId ?? '-').join(' ')
      : result;
  };

  // The third column reads in shift order, a to d, with '-' for nobody. The index in removeOne
  // counts from zero within its day, so 1 is 'b'. A start of 11:00 keeps 'b' between its
  // neighbours and free of conflicts.
  test.each<[string, Action[], sent: string, known: string[]]>([
    ['for all', [all], 'tim tim tim tim', ['tim']],
    ['for one after all', [all, one('b')], 'tim sue tim tim', ['tim', 'sue']],
    ['for one alone', [one('b')], '- sue - -', ['sue']],
    ['again, moves to the end', [one('a'), one('b', tim), one('c')], 'sue tim sue -', ['tim', 'sue']],
    ['and replaced, is forgotten', [one('b'), one('b', tim)], '- tim - -', ['tim']],
    [
      'and taken back for one',
      [all, prearrangeAction(removeOne({ date: monday, index: 1 }))],
      'tim - tim tim',
      ['tim'],
    ],
    ['and taken back for all', [all, prearrangeAction(removeAll())], '- - - -', []],
    ['stays with a shift whose times change', [one('b'), setStart('b', 11)], '- sue - -', ['sue']],
  ])('%s', (_, actions, expected, known) => {
    const form = change(vacancies, actions);
    expect(sent(form)).toBe(expected);
    // Object.keys gives ids like these in insertion order, so this also checks who was chosen
    // last: Sue, picked for 'a' and again for 'c', ends up behind Tim.
    expect(Object.keys(form.prearrange?.substitutes ?? {})).toEqual(known);
  });

  test('for all is not given a shift that is added later', () => {
    const add = AbsenceVacancyDetailAction.addEntry({ basedOn: detailId('c') });
    const later = AbsenceVacancyDetailEntryAction.setFromTime({ minutesFromMidnight: 15 * 60 });
    const until = AbsenceVacancyDetailEntryAction.setToTime({ minutesFromMidnight: 16 * 60 });
    // The action carries the new id before the reducer runs, which lets the later edits address
    // the shift.
    const added = AbsenceVacancyDetailId.localOnly({ uniqueId: add.newIdSuffix });
    const edits = [later, until].map((action) => AbsenceVacancyDetailAction.updateEntry({ detailId: added, action }));
    // Running from 15:00 to 16:00, the new shift only touches 'c' and validation succeeds. It
    // sorts as Monday's fourth shift, ahead of 'd', hence the '-' in fourth place.
    expect(sent(change(vacancies, [all, ...[add, ...edits].map((edit) => detailAction(edit))]))).toBe(
      'tim tim tim - tim',
    );
  });

  test('for a new shift is not given to the one that it was copied from', () => {
    const add = AbsenceVacancyDetailAction.addEntry({ basedOn: detailId('d') });
    const id = AbsenceVacancyDetailId.localOnly({ uniqueId: add.newIdSuffix });
    const action = AbsenceVacancyDetailEntryAction.setFromTime({ minutesFromMidnight: 15 * 60 });
    const until = AbsenceVacancyDetailEntryAction.setToTime({ minutesFromMidnight: 18 * 60 });
    // Sue is assigned before the new shift gets its own hours, so the assignment has to survive
    // both edits. The final hours start at 15:00, just as 'd' ends.
    const form = change(vacancies, [
      detailAction(add),
      prearrangeAction(prearrangeOne({ substitute: sue, date: tuesday, id })),
      detailAction(AbsenceVacancyDetailAction.updateEntry({ detailId: id, action })),
      detailAction(AbsenceVacancyDetailAction.updateEntry({ detailId: id, action: until })),
    ]);
    expect(sent(form)).toBe('- - - - sue');
  });

  test('follows the shift into a projection with other times, and leaves with its last shift', () => {
    const next: Shift[] = [
      ['a', monday, '08:00', '10:00'],
      ['b', monday, '10:00', '11:30'],
    ];
    // Sue replaces Tim on 'b' only. In the next projection 'b' ends at 11:30 instead of 12:00 and
    // must keep her, while 'c' and Tuesday's 'd' are gone.
    const form = change(vacancies, [all, one('b')]);
    const before = { 7: project(...shifts) };
    const updated = updateAbsenceVacancyFromProjection(
      form,
      { 7: project(...next) },
      {},
      '7',
      undefined,
      false,
      before,
    );
    // The updated form is read against the new projection, because the rows come from there.
    expect(sent(updated, createOf(...next))).toBe('tim sue');
    expect(Object.keys(updated?.prearrange?.assignments ?? {})).toEqual([monday]);
  });
});

// A name search drops the other filters, even their defaults, while an emptied name brings them
// back. toStrictEqual matters here: a key present with the value undefined would fail the
// comparison.
test.each<[string, AbsenceAssignmentFiltersAction[], object]>([
  [
    'nothing yet',
    [],
    {
      qualified: ['FULLY', 'MINIMALLY'],
      available: ['YES', 'MINOR_CONFLICT'],
      favoritesOnly: false,
      excludeOverworkedSubs: true,
    },
  ],
  [
    'a name among the substitutes',
    [AbsenceAssignmentFiltersAction.updateName('Sue'), AbsenceAssignmentFiltersAction.updateShow('subs')],
    { name: 'Sue', subsOrCoverSubs: true },
  ],
  [
    'favourites of one organisation, after an emptied name',
    [
      AbsenceAssignmentFiltersAction.updateName(''),
      AbsenceAssignmentFiltersAction.updateShow('favs'),
      AbsenceAssignmentFiltersAction.updateQualified('highly'),
      AbsenceAssignmentFiltersAction.updateAvailable('no'),
      AbsenceAssignmentFiltersAction.updateSourceOrgId('3'),
    ],
    { qualified: ['FULLY'], available: ['NO'], favoritesOnly: true, excludeOverworkedSubs: true, subSourceOrgId: '3' },
  ],
])('a search for %s', (_, actions, expected) => {
  // With no actions the fold yields undefined, and the initial filters step in.
  const filters = actions.reduce<AbsenceAssignmentFilters | undefined>(absenceAssignmentFiltersReducer, undefined);
  expect(assignmentFiltersToServerFilters(filters ?? initialAssignmentFilters, false)).toStrictEqual(expected);
});
