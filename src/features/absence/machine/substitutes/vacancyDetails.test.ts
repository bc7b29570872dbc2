/*
 * Follows the edits of a vacancy's shifts through their whole course: the reducer makes them,
 * unifyAbsenceVacancyDetails lays them over the server's shifts, validation and the projection
 * input turn them into what is sent, and an update fits them to the next projection. Small
 * builders make vacancies for one position, with the key 7, out of tuples of id, date and hours.
 * Most tests compare what is shown afterwards or which saved shift each entry is tied to, because
 * that tie decides whose substitute a shift keeps.
 */
import type { MinutesFromMidnight } from '#/core/time/minutesFromMidnight';
import { AbsenceVacancyDataArg } from '../form/AbsenceVacancyDataArg';
import { Result } from '../foundations/Result';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ProjectedAbsenceVacancy } from '../loading/unifyProjectedAbsence';
import { AllocationsAction, AllocationsById } from '../reasons/AllocationsById';
import {
  AbsenceVacancyDetailId,
  type AbsenceVacancyDetailInfo,
  AbsenceVacancyDetailAction as Action,
  AbsenceVacancyDetailEntryAction as Edit,
  AbsenceVacancyDetailEntryState as Entry,
} from './AbsenceVacancyDetailInfo';
import { AbsenceVacancyDetailError } from './AbsenceVacancyError';
import { absenceVacancyDetailReducer } from './absenceVacancyDetailReducer';
import { toProjectionVacancyDetailInputs } from './toVacancyDetailInputs';
import { unifyAbsenceVacancyDetails } from './unifyAbsenceVacancyDetails';
import { updateAbsenceVacancyDetailsFromProjection } from './updateAbsenceVacancyDetailsFromProjection';
import { validateAbsenceVacancyDetails } from './validateAbsenceVacancyDetails';

const monday = '2027-03-08';
const tuesday = '2027-03-09';
const { fromServer, localOnly } = AbsenceVacancyDetailId;
const server = (serverId: string) => fromServer({ serverId });
const hour = (hours: number): MinutesFromMidnight => ({ minutesFromMidnight: hours * 60 });
/**
 * Knows whole and half hours only: 12.5 becomes 12:30:00, and any other fraction would become half
 * past as well.
 */
const clock = (hours: number) => `${String(Math.floor(hours)).padStart(2, '0')}:${hours % 1 ? '30' : '00'}:00`;

/** A shift as the server sends it, such as ['s1', monday, 8, 12]. */
type Shift = [id: string, date: string, from: number, to: number, more?: object];
/**
 * The last element of the tuple is spread at the end, so it can replace any of these defaults,
 * such as the pay code of null.
 */
const toDetail = ([id, startDate, from, to, more]: Shift) => ({
  id,
  startDate,
  startTimeLocal: `${startDate}T${clock(from)}`,
  endTimeLocal: `${startDate}T${clock(to)}`,
  locationId: 'hall',
  payCodeId: null,
  accountingCodeAllocations: [],
  needsReplacement: true,
  userHasOverridenTimes: false,
  ...more,
});
/**
 * Projected details are a record by id, saved ones a list. The cast is needed because just the
 * fields that these tests read are filled in.
 */
const project = (...shifts: Shift[]) => ({
  7: {
    details: Object.fromEntries(shifts.map((shift) => [shift[0], toDetail(shift)])),
  } as unknown as ProjectedAbsenceVacancy,
});
const save = (...shifts: Shift[]) => ({ 7: { details: shifts.map(toDetail) } as unknown as ParsedAbsenceVacancy });

const createOf = (projected: ReturnType<typeof project>) => AbsenceVacancyDataArg.create({ projected: projected[7] });
const editOf = (original: ReturnType<typeof save>) => AbsenceVacancyDataArg.cleanEdit({ original: original[7] });

/**
 * Each action sees the state that the one before it left, but the same vacancies. Without actions
 * the result is undefined, as for a form that nobody touched.
 */
const edit = (vacancies: AbsenceVacancyDataArg, ...actions: Action[]) =>
  actions.reduce<AbsenceVacancyDetailInfo | undefined>(
    (info, action) => absenceVacancyDetailReducer(info, action, { vacancies, canEditAccountingCodes: true }),
    undefined,
  );
const change = (id: string, action: Edit) => Action.updateEntry({ detailId: server(id), action });

/** The shifts in short, such as "2027-03-08 8-12 hall". */
const show = (info: AbsenceVacancyDetailInfo | undefined, vacancies: AbsenceVacancyDataArg) =>
  unifyAbsenceVacancyDetails(info, vacancies).map(({ date, detail: { times, locationId } }) =>
    [date, `${times.from.minutesFromMidnight / 60}-${times.to.minutesFromMidnight / 60}`, locationId].join(' '),
  );

describe('a value that nobody edited is read from the saved shift, then from the settings, then from the projection', () => {
  // The saved shift keeps the pay code of null from toDetail here, so the one of its period is
  // next in line and still wins over that of the position.
  const schoolPay = { positionSchedulePeriod: { workDaySchedulePeriod: { defaultPayCodeId: 'period' } } };
  test.each([
    ['a new shift', undefined, { payCodeId: 'server' }, undefined, 'server'],
    ['a new shift of a position with a pay code', undefined, { payCodeId: 'server' }, 'position', 'position'],
    ['a saved shift', { payCodeId: 'saved' }, { payCodeId: 'server' }, 'position', 'saved'],
    ['a saved shift whose period has a pay code', schoolPay, { payCodeId: 'server' }, 'position', 'period'],
    ['a shift without any', undefined, {}, undefined, null],
  ])('%s', (_, saved, projected, defaultPayCodeId, expected) => {
    // Both projected shifts belong to the saved s: p through its entry, s through its own id. That
    // covers both ways of finding the saved one.
    const now = project(['p', monday, 8, 12, projected], ['s', monday, 12, 15, projected]);
    const vacancies = saved
      ? AbsenceVacancyDataArg.projectedEdit({ original: save(['s', monday, 7, 12, saved])[7], projected: now[7] })
      : createOf(now);
    // One that was edited once is known by its original, any other bears its id.
    const info = saved && { fromServer: { p: Entry.clean({ originalDetailId: 's' }) }, localOnly: {} };
    const rows = unifyAbsenceVacancyDetails(info, vacancies, defaultPayCodeId);
    // The saved shift begins at 7, the projected ones at 8 and 12. The times must therefore come
    // from the projection even where the pay code comes from the saved shift.
    expect(rows.map(({ detail }) => [detail.payCodeId, detail.times.from])).toEqual([
      [expected, hour(8)],
      [expected, hour(12)],
    ]);
  });
});

test('a changed shift holds all of its values, a new one those of the one it was added to, and a removed one is gone', () => {
  const vacancies = createOf(project(['a', monday, 8, 12], ['b', monday, 12, 15]));
  // The action carries the new id, so the test can address the added shift before the reducer has
  // run.
  const add = Action.addEntry({ basedOn: server('a') });
  const added = localOnly({ uniqueId: add.newIdSuffix });
  // The order matters: the copy is made after the move to the gym and takes it along, and the last
  // change meets a shift that is already removed and must do nothing.
  const info = edit(
    vacancies,
    change('a', Edit.setLocationId('gym')),
    add,
    Action.updateEntry({ detailId: added, action: Edit.setToTime(hour(10)) }),
    Action.removeEntry({ detailId: server('b') }),
    change('b', Edit.setLocationId('pool')),
  );
  expect(show(info, vacancies)).toEqual([`${monday} 8-12 gym`, `${monday} 8-10 gym`]);
  expect(info?.fromServer.b).toEqual(Entry.removed());
  // An added shift leaves no mark when it is removed, since the server never had it and can't send
  // it again.
  expect(edit(vacancies, add, Action.removeEntry({ detailId: added }))?.localOnly).toEqual({});
});

test('shares are percent on the phone and fractions for the server, which gets them only from those who may save them', () => {
  // In floating point 0.07 times 100 is slightly more than 7, so these shares also show that the
  // percent are rounded clean.
  const share = (accountingCodeId: string, allocation: number) => ({ accountingCodeId, allocation });
  const shares = [share('x', 0.07), share('y', 0.93)];
  // The first shift runs from 22:00 to 2:00 of the next day. Its end is sent as 7200 seconds,
  // which is less than its start.
  const vacancies = editOf(
    save(
      ['a', monday, 22, 26 - 24, { accountingCodeAllocations: shares, payCodeId: 'night' }],
      ['b', tuesday, 8, 12, { accountingCodeAllocations: [share('x', 0.5)] }],
    ),
  );
  const rows = unifyAbsenceVacancyDetails(undefined, vacancies);
  const allocations = [
    { id: 'x', allocation: 7 },
    { id: 'y', allocation: 93 },
  ];
  expect(rows[0]?.detail.accountingCode).toEqual(AllocationsById.multiple({ allocations }));
  const inputs = (canEdit: boolean) =>
    (validateAbsenceVacancyDetails(rows, undefined, canEdit) as { value: { input: object }[] }).value.map(
      ({ input }) => input,
    );
  // A single code becomes a whole on the way: the 0.5 that the server had for x is sent back as 1.
  expect(inputs(true)).toMatchObject([
    { startTime: 79_200, endTime: 7200, accountingCodeAllocations: shares, payCodeId: 'night' },
    { accountingCodeAllocations: [share('x', 1)] },
  ]);
  expect(inputs(false)[0]).toMatchObject({ accountingCodeAllocations: undefined });

  // Without the right to edit, the reducer must leave the codes alone, so setting none still shows
  // both shares.
  const context = { vacancies, canEditAccountingCodes: false };
  const info = absenceVacancyDetailReducer(
    undefined,
    change('a', Edit.accountingCodeAction(AllocationsAction.setNone())),
    context,
  );
  expect(unifyAbsenceVacancyDetails(info, vacancies)[0]?.detail.accountingCode.type).toBe('multiple');
});

const { incompleteAccountingCodes, wrongAccountingCodeAllocationSum } = AbsenceVacancyDetailError;
// Thirds have no exact binary form, so the sum is compared with some tolerance, but 99.99 is still
// too little. The last case sums to 100 and fails for its empty share instead.
test.each([
  ['thirds in cents', [33.33, 33.33, 33.34], undefined],
  ['thirds', [100 / 3, 100 / 3, 100 / 3], undefined],
  ['tenths of a percent', [0.1, 0.2, 99.7], undefined],
  ['a cent too little', [33.33, 33.33, 33.33], wrongAccountingCodeAllocationSum],
  ['nothing', [], wrongAccountingCodeAllocationSum],
  ['a share of nothing', [100, 0], incompleteAccountingCodes],
])('%s make a whole, or it is said why not', (_, amounts, error) => {
  const allocations = amounts.map((allocation) => ({ id: 'x', allocation }));
  const vacancies = createOf(project(['a', monday, 8, 12], ['b', tuesday, 8, 12]));
  const rows = unifyAbsenceVacancyDetails(undefined, vacancies).map((row) => ({
    ...row,
    detail: { ...row.detail, accountingCode: AllocationsById.multiple({ allocations }) },
  }));
  const result = validateAbsenceVacancyDetails(rows, undefined, true);
  // Both shifts get the same allocations, so a failure must name each of them, in the order of the
  // rows.
  const errors = rows.map(({ id: detailId }) => error?.({ detailId }));
  expect(error ? result : result.type).toEqual(error ? Result.failure(errors) : 'success');
});

describe('a new projection', () => {
  const two: Shift[] = [
    ['a', monday, 8, 12],
    ['b', monday, 12, 15],
  ];
  const before = project(...two);
  // A day without edits, which has to come through next to the edited one.
  const later: Shift = ['t', tuesday, 8, 15];
  /** What is shown once this has been edited and the server has answered. */
  const answer = (info: AbsenceVacancyDetailInfo | undefined, ...shifts: Shift[]) => {
    const next = project(...shifts);
    // No saved vacancy is given, so this is one that is being created. The edits were made on the
    // shifts in before, which need not share ids with the answer.
    const updated = updateAbsenceVacancyDetailsFromProjection(info, next, undefined, '7', undefined, false, before);
    return { updated, shown: show(updated, createOf(next)), vacancies: createOf(next) };
  };
  const gym = change('b', Edit.setLocationId('gym'));
  const late = change('b', Edit.setFromTime(hour(13)));
  const add = Action.addEntry({ basedOn: server('b') });
  const addedId = localOnly({ uniqueId: add.newIdSuffix });
  const evening = [
    add,
    Action.updateEntry({ detailId: addedId, action: Edit.setFromTime(hour(15)) }),
    Action.updateEntry({ detailId: addedId, action: Edit.setToTime(hour(18)) }),
    Action.updateEntry({ detailId: addedId, action: Edit.setLocationId('pool') }),
  ];
  const remove = Action.removeEntry({ detailId: server('b') });

  // Each case gives its name, the edits, the shifts of the answer and what Monday must show.
  // Tuesday is checked apart from that.
  test.each<[string, Action[], Shift[], string[]]>([
    [
      'keeps an edit under new ids',
      [gym],
      [['x', monday, 8, 12], ['y', monday, 12, 15], later],
      ['8-12 hall', '12-15 gym'],
    ],
    [
      'lets times that nobody set follow',
      [gym],
      [
        ['a', monday, 8, 10],
        ['b', monday, 12, 14],
      ],
      ['8-10 hall', '12-14 gym'],
    ],
    ['keeps times that were set', [late], [...two, later], ['8-12 hall', '13-15 hall']],
    [
      'takes an added shift for its own',
      evening,
      [...two, ['c', monday, 15, 18]],
      ['8-12 hall', '12-15 hall', '15-18 pool'],
    ],
    ['keeps one that was added while it was made', evening, two, ['8-12 hall', '12-15 hall', '15-18 pool']],
    ['keeps a fresh copy beside its original', [add], two, ['8-12 hall', '12-15 hall', '12-15 hall']],
    ['does not bring a removed shift back', [remove], [...two, later], ['8-12 hall']],
  ])('%s', (_, actions, shifts, expected) => {
    // Both sides are sorted because added shifts come after those of the server, and an edit can
    // move from one group to the other.
    const { shown } = answer(edit(createOf(before), ...actions), ...shifts);
    const expectedTuesday = shifts.includes(later) ? [`${tuesday} 8-15 hall`] : [];
    expect(shown.sort()).toEqual([...expected.map((text) => `${monday} ${text}`), ...expectedTuesday].sort());
  });

  // With b removed, a counts as set by hand, so it is sent with its start at 8:00, or 28,800
  // seconds. A new place alone sets no times and sends nothing.
  test('tells the server of a removal each time, also after it has left the shift out', () => {
    const ask = (info: AbsenceVacancyDetailInfo | undefined, vacancies: AbsenceVacancyDataArg) =>
      toProjectionVacancyDetailInputs(info, vacancies, undefined, false).map(({ date, startTime }) => [
        date,
        startTime,
      ]);
    const info = edit(createOf(before), remove);
    expect(ask(info, createOf(before))).toEqual([[monday, 28_800]]);
    // The answer no longer has b, so its removal must now be remembered by date and times for the
    // next question to be the same.
    const { updated, vacancies } = answer(info, ['a', monday, 8, 12]);
    expect(ask(updated, vacancies)).toEqual([[monday, 28_800]]);
    expect(ask(edit(createOf(before), gym), createOf(before))).toEqual([]);
  });

  // The saved Monday shift comes back in two parts. The one from 8 to 12 keeps its id and
  // substitute, and the one from 12 to 15 must get neither.
  test('of a saved vacancy keeps whose shift is whose, and gives no saved shift away twice', () => {
    const saved = save(['1', monday, 8, 15, { assignment: { id: 'sub' } }], ['2', tuesday, 8, 15]);
    const next = project(['x', monday, 8, 12], ['y', monday, 12, 15], ['z', tuesday, 8, 15]);
    // These edits precede the first projection, so they stand under the saved id 2 and have to
    // find their way to z.
    const info = edit(editOf(saved), change('2', Edit.setLocationId('gym')));
    const updated = updateAbsenceVacancyDetailsFromProjection(info, next, saved, '7', undefined, true);
    const vacancies = AbsenceVacancyDataArg.projectedEdit({ original: saved[7], projected: next[7] });
    const rows = unifyAbsenceVacancyDetails(updated, vacancies);
    expect(rows.map((row) => row.form?.originalDetailId)).toEqual(['1', undefined, '2']);
    expect(rows.map(({ detail }) => detail.assignment?.id)).toEqual(['sub', undefined, undefined]);
    expect(rows[2]?.detail.locationId).toBe('gym');
  });

  test('leaves the substitute on a saved shift that was set by hand, also when it knows no such shift', () => {
    const saved = save(['1', monday, 8, 15, { assignment: { id: 'sub' } }]);
    const next = project(['x', monday, 12, 15]);
    // Set to 8 to 11 by hand, the saved shift has no match in an answer from 12 to 15. It is kept
    // as a local shift tied to the saved 1.
    const info = edit(editOf(saved), change('1', Edit.setToTime(hour(11))));
    const updated = updateAbsenceVacancyDetailsFromProjection(info, next, saved, '7', undefined, true);
    const vacancies = AbsenceVacancyDataArg.projectedEdit({ original: saved[7], projected: next[7] });
    const rows = unifyAbsenceVacancyDetails(updated, vacancies);
    // The projected shift comes first and has nobody. The kept one follows, with its substitute.
    expect(rows.map(({ detail }) => detail.assignment?.id)).toEqual([undefined, 'sub']);
  });

  const sub = { assignment: { id: 'sub' } };
  // Each case gives the saved shift, the projection that the edits were made on and the one that
  // answers them.
  test.each<[string, Shift, Shift, Shift]>([
    [
      'keeps its substitute when it is made anew after an edit of another day',
      ['1', monday, 8, 15, sub],
      ['1', monday, 8, 12],
      ['x', monday, 8, 12],
    ],
    [
      'has its substitute again after other hours',
      ['1', monday, 8, 15, sub],
      ['x', monday, 12, 15],
      ['y', monday, 8, 11],
    ],
  ])('of a saved shift %s, and follows what others change on it', (_, shift, projected, next) => {
    const other: Shift = ['2', tuesday, 8, 15];
    const saved = save(shift, other);
    const [before, now] = [project(projected, other), project(next, other)];
    const vacancies = AbsenceVacancyDataArg.projectedEdit({ original: saved[7], projected: before[7] });
    // Only Tuesday is edited, so the Monday shift reaches the update as a row without a form.
    const info = edit(vacancies, change('2', Edit.setLocationId('gym')));
    const updated = updateAbsenceVacancyDetailsFromProjection(info, now, saved, '7', undefined, false, before);
    // A clean entry holds no values of its own, so place, codes and substitute are still read from
    // the saved shift 1.
    expect(updated?.fromServer[next[0]]).toEqual(Entry.clean({ originalDetailId: '1' }));
  });

  // From 12 to 15, the first saved shift covers half an hour and the second two and a half, so the
  // tie goes to the second.
  test('leaves the afternoon to whoever has most of it', () => {
    const saved = save(['1', monday, 8, 12.5], ['2', monday, 12.5, 15]);
    const next = project(['x', monday, 12, 15]);
    const updated = updateAbsenceVacancyDetailsFromProjection(undefined, next, saved, '7', undefined, true);
    expect(updated?.fromServer.x).toEqual(Entry.clean({ originalDetailId: '2' }));
  });

  // The whole day was tied to the saved morning. The afternoon overlaps that whole day but not the
  // saved hours from 8 to 11, and the saved hours must decide.
  test('takes nobody from the morning to the afternoon because the whole day was chosen in between', () => {
    const saved = save(['1', monday, 8, 11, sub]);
    const [whole, afternoon] = [project(['x', monday, 8, 15]), project(['y', monday, 12, 15])];
    const info = { fromServer: { x: Entry.clean({ originalDetailId: '1' }) }, localOnly: {} };
    const updated = updateAbsenceVacancyDetailsFromProjection(info, afternoon, saved, '7', undefined, false, whole);
    expect(updated?.fromServer.y).toMatchObject({ originalDetailId: undefined });
  });

  // Both ends move, from 8 to 12 over to 13 to 16, so the new times share nothing with the saved
  // ones and the tie can come from the edited row alone.
  const moved = [Edit.setFromTime(hour(13)), Edit.setToTime(hour(16))].map((step) => change('1', step));
  // In the first case the answer runs from 8 to 11 and the removed shift from 8 to 12. The new
  // shift is therefore not taken for the removed one, yet it must not inherit its substitute
  // either.
  test.each<[string, Action[], Shift, string | undefined]>([
    [
      'gives no removed shift’s substitute to a new one',
      [Action.removeEntry({ detailId: server('1') })],
      ['x', monday, 8, 11],
      undefined,
    ],
    ['leaves the substitute on a shift that was moved by hand', moved, ['x', monday, 13, 16], '1'],
  ])('%s', (_, actions, shift, originalDetailId) => {
    const saved = save(['1', monday, 8, 12, sub]);
    const info = edit(editOf(saved), ...actions);
    const updated = updateAbsenceVacancyDetailsFromProjection(info, project(shift), saved, '7', undefined, true);
    expect(updated?.fromServer.x).toMatchObject({ originalDetailId });
  });
});
