/*
 * Checks how the need for a substitute is worked out, edited, validated, compared and sent. A
 * compact notation feeds all of it: a string such as "AbC" becomes a day's schedule, and contextOf
 * wraps that day with a position's setting. The tables then run from the defaults and their
 * precedence, through changed times and the reducer's actions, to the input for the server. The
 * last group asks when a single answer may serve several days.
 */
import { DayPart, type NeedsReplacement } from '#/core/api/schema.generated';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import { AbsenceNeedsReplacementError } from '../days/AbsenceDayErrors';
import { makeMinutesInterval } from '../foundations/MinutesInterval';
import { Result } from '../foundations/Result';
import type { ParsedAbsence } from '../loading/parseAbsence';
import type { ParsedAbsenceVacancy } from '../loading/parseAbsenceVacancy';
import type { ParsedEmployee, ParsedPosition } from '../loading/parseEmployee';
import type { ProjectedAbsence } from '../loading/unifyProjectedAbsence';
import { parseSchedule } from '../schedules/parseSchedule';
import { AbsenceFormTimes, AbsenceValidatedTimes } from '../times/AbsenceFormTimes';
import {
  type AbsenceNeedsReplacementContext,
  type AbsenceNeedsReplacementRecord,
  AbsenceNeedsReplacementEntryAction as Action,
  AbsenceNeedsReplacementPositionEntry as Entry,
} from './AbsenceNeedsReplacement';
import { absenceV2ValidateNeedsReplacement } from './absenceV2ValidateNeedsReplacement';
import { canUseSameNeedsReplacementForEachDay } from './canUseSameNeedsReplacementForEachDay';
import { followTimes } from './followTimes';
import { needsReplacementAreEqual } from './needsReplacementAreEqual';
import { entryReducer } from './needsReplacementReducer';
import { toNeedsReplacementDetailInput } from './toNeedsReplacementDetailInput';
import { unifyNeedsReplacement } from './unifyNeedsReplacement';

const date = '2027-03-10';
/**
 * These constants are shared by the tables below, both as input and as expected entries.
 */
const entire = Entry.entireAbsence();
const no = Entry.no();
const open = Entry.needsSpecification();
const only = (...periodIds: string[]) => Entry.periodByPeriod({ periodIds });

/** A day on which position 7 has these periods, an hour each from 8:00. Those in capitals need a substitute. */
const dayOf = (periods: string, dayType = 'INSTRUCTIONAL_DAY') =>
  ({
    contracts: [{ calendarDayTypeId: dayType }],
    scheduledPositions: [
      {
        positionId: '7',
        startTimeLocal: `${date}T08:00:00`,
        details: [...periods].map((name, index) => ({
          positionSchedulePeriodId: name.toLowerCase(),
          startTimeLocal: `${date}T${String(8 + index).padStart(2, '0')}:00:00`,
          endTimeLocal: `${date}T${String(9 + index).padStart(2, '0')}:00:00`,
          isHalfDayMorningEnd: index === 1,
          needsReplacement: name === name.toUpperCase(),
        })),
      },
    ],
  }) as unknown as AbsenceScheduleDate;

/**
 * By default an employee is absent for the full day and position 7 is active. What is passed as
 * `more` is spread last and so replaces any of this.
 */
const contextOf = (
  setting: NeedsReplacement,
  scheduleDate: AbsenceScheduleDate,
  more: Partial<AbsenceNeedsReplacementContext> = {},
): AbsenceNeedsReplacementContext => ({
  date,
  effectivePositionLookup: { 7: { needsReplacement: setting } as ParsedPosition },
  scheduleDate,
  times: AbsenceFormTimes.simple({ dayPart: DayPart.FullDay }),
  role: 'employee',
  activePositionIds: ['7'],
  ...more,
});

/**
 * dayOf marks its second period as the end of the morning, so a half day of "ABc" covers a and b.
 * Both need a substitute, hence the entire absence, although c needs none.
 */
const morning = { times: AbsenceFormTimes.simple({ dayPart: DayPart.HalfDayMorning }) };

// With YES the periods decide: all of them give the entire absence, some give a list, none gives a
// no. A day without periods gives no entry at all. With SOMETIMES the question stays open for an
// employee, but not on a day without pupils, nor for an admin, who gets the periods that need
// somebody.
test.each<[string, AbsenceNeedsReplacementContext, Entry | undefined]>([
  ['never has one', contextOf('NO', dayOf('AB')), no],
  ['has one in every period', contextOf('YES', dayOf('AB')), entire],
  ['has one in some periods', contextOf('YES', dayOf('AbC')), only('a', 'c')],
  ['has one in none of them', contextOf('YES', dayOf('ab')), no],
  ['has one in all that a half day covers', contextOf('YES', dayOf('ABc'), morning), entire],
  ['has no periods', contextOf('YES', dayOf('')), undefined],
  ['leaves it to the employee', contextOf('SOMETIMES', dayOf('AB')), open],
  ['leaves it to the employee, without pupils', contextOf('SOMETIMES', dayOf('AB', 'TEACHER_WORK_DAY')), no],
  [
    'leaves it to the employee, whom an office helps',
    contextOf('SOMETIMES', dayOf('Ab'), { role: 'admin' }),
    only('a'),
  ],
])('a position that %s', (_, context, expected) => {
  // Without a form entry, a saved absence or a projection, the defaults alone answer.
  expect(unifyNeedsReplacement(undefined, context)['7']).toEqual(expected);
});

// Each source gives a different answer, so the result shows which one was used: the form says
// entire, the projection says period a, the saved absence says no.
test('what was said of a day goes before the defaults: first in the form, then by the projection, then when it was saved', () => {
  const context = contextOf('YES', dayOf('AB'));
  const need = (needsReplacement: boolean, ...ids: string[]) => ({
    date,
    needsReplacement,
    positionSchedulePeriodIds: ids,
  });
  // The argument stays untyped because the two sources differ in shape: a saved vacancy lists its
  // needs, a projected one keys them by date.
  const vacancy = (needsReplacementDetails: unknown) => ({ 7: { extraVacancyInfo: { needsReplacementDetails } } });
  const saved = { details: { [date]: {} }, vacancies: vacancy([need(false)]) } as unknown as ParsedAbsence;
  const projected = {
    details: { [date]: {} },
    vacancies: vacancy({ [date]: need(true, 'a') }),
  } as unknown as ProjectedAbsence;

  // Sources are added one at a time, and each newcomer overrules those before it.
  expect(unifyNeedsReplacement(undefined, context, saved)).toEqual({ 7: no });
  expect(unifyNeedsReplacement(undefined, context, saved, projected)).toEqual({ 7: only('a') });
  expect(unifyNeedsReplacement({ 7: entire }, context, saved, projected)).toEqual({ 7: entire });
  const elsewhere = { ...context, date: '2027-03-11' };
  // Neither the saved absence nor the projection has the 11th among its details, so the default
  // for "AB" applies: the entire absence.
  expect(unifyNeedsReplacement(undefined, elsewhere, saved, projected)).toEqual({ 7: entire });
  // A projection that lacks the day in its details is passed over, even though its vacancy still
  // has an answer for that date. The saved no stands.
  expect(unifyNeedsReplacement(undefined, context, saved, { ...projected, details: {} })).toEqual({ 7: no });
  // Here the projection has the day but no vacancy for position 7, and again the saved no stands.
  const gone = { ...projected, vacancies: {} };
  expect(unifyNeedsReplacement(undefined, context, saved, gone)).toEqual({ 7: no });
});

// The day "Ab" has the periods a and b. Saved ids a and b cover it, so they read as the entire
// absence although b needs nobody. Ids a and c are just as many, but c is not in this day, so
// comparing counts would not be enough.
test.each([
  ['all classes of the day', ['a', 'b'], entire],
  ['as many, of which the day has only some', ['a', 'c'], only('a', 'c')],
])('a day that was saved with %s', (_, positionSchedulePeriodIds, expected) => {
  const need = { date, needsReplacement: true, positionSchedulePeriodIds };
  const vacancies = { 7: { extraVacancyInfo: { needsReplacementDetails: [need] } } };
  const saved = { details: { [date]: {} }, vacancies } as unknown as ParsedAbsence;
  expect(unifyNeedsReplacement(undefined, contextOf('YES', dayOf('Ab')), saved)).toEqual({ 7: expected });
});

/**
 * Takes whole hours of the day: 8 becomes 480 minutes from midnight.
 */
const hours = (from: number, to: number) => ({
  times: AbsenceFormTimes.hourly({
    startTime: { minutesFromMidnight: from * 60 },
    endTime: { minutesFromMidnight: to * 60 },
  }),
});

// The entry belongs to the old times and has to be carried over to the new ones. Periods that were
// covered before keep their answer, and newly covered ones join if they need a substitute: from
// 8-10 with only a, a full day adds c and d, but not b. A no stays a no when the day grows. If
// nothing of the old choice is left, or the old times covered no period, the defaults start
// afresh.
test.each<[string, { lasted: object; lasts: object; entry?: Entry; setting?: NeedsReplacement; expected: Entry }]>([
  ['longer', { lasted: hours(8, 10), lasts: {}, entry: only('a'), expected: only('a', 'c', 'd') }],
  ['longer, all but a break', { lasted: hours(8, 9), lasts: {}, entry: entire, expected: only('a', 'c', 'd') }],
  [
    'longer, with a class that does alone',
    { lasted: hours(8, 11), lasts: {}, entry: only('c'), expected: only('c', 'd') },
  ],
  ['longer, without anybody', { lasted: hours(8, 9), lasts: {}, entry: no, expected: no }],
  ['until the next class', { lasted: hours(8, 10), lasts: hours(8, 11), entry: only('a'), expected: only('a', 'c') }],
  ['shorter', { lasted: {}, lasts: hours(8, 10), entry: only('a', 'c', 'd'), expected: only('a') }],
  [
    'only while classes last that were left out',
    { lasted: {}, lasts: hours(10, 12), entry: only('a'), expected: entire },
  ],
  ['at another time', { lasted: hours(6, 7), lasts: {}, entry: no, expected: only('a', 'c', 'd') }],
  ['at a time to ask about', { lasted: hours(6, 7), lasts: {}, entry: no, setting: 'SOMETIMES', expected: open }],
  ['while the server knew nothing', { lasted: hours(6, 7), lasts: {}, expected: only('a', 'c', 'd') }],
])('an absence that lasts %s', (_, { lasted, lasts, entry, setting = 'YES', expected }) => {
  // An hour each from 8:00: a, c and d need a substitute, and b, from 9:00 to 10:00, is the break.
  const day = dayOf('AbCD');
  // A case without an entry starts from an empty record, not from a no.
  const record: AbsenceNeedsReplacementRecord = entry ? { 7: entry } : {};
  expect(followTimes(record, contextOf(setting, day, lasted), contextOf(setting, day, lasts))).toEqual({ 7: expected });
});

const { specifyAmbiguiousEntry, toggle, toggleEntireAbsence, setStatus, togglePeriod } = Action;
const setNo = setStatus({ status: 'no' });
const setEntire = setStatus({ status: 'entireAbsence' });
const setPeriods = setStatus({ status: 'periodByPeriod' });
const toggleB = togglePeriod({ periodId: 'b' });

// The periods "AbC": b needs no substitute by itself.
test.each<[Action, entire: Entry, periods: Entry, no: Entry, open: Entry]>([
  [specifyAmbiguiousEntry({ value: true }), entire, only('a', 'c'), no, only('a', 'c')],
  [specifyAmbiguiousEntry({ value: false }), entire, only('a', 'c'), no, no],
  [toggle(), no, no, only('a', 'c'), open],
  [toggleEntireAbsence(), only('a', 'c'), entire, no, open],
  [setNo, no, no, no, no],
  [setEntire, entire, entire, entire, entire],
  [setPeriods, only('a', 'c'), only('a', 'c'), only('a', 'c'), only('a', 'c')],
  [toggleB, only('a', 'c'), entire, no, open],
])('%j', (action, ...expected) => {
  // Every action is tried on four entries, in the order of the table's columns. Toggling b turns
  // the entire absence into a and c, and turns a and c back into the entire absence, since then no
  // period is left out. It changes neither a no nor an open question.
  const context = contextOf('YES', dayOf('AbC'));
  const edited = [entire, only('a', 'c'), no, open].map((entry) => entryReducer(entry, action, context, '7'));
  expect(edited).toEqual(expected);
});

// These are the days on which a yes can't simply mean the periods that need somebody, as there are
// none. A lone period is named itself; with several, or without any, the yes stands for the entire
// absence.
test.each([
  ['the only period', 'a', only('a')],
  ['several of which none needs it', 'ab', entire],
  ['no periods', '', entire],
])('a yes means %s', (_, periods, expected) => {
  expect(entryReducer(no, toggle(), contextOf('YES', dayOf(periods)), '7')).toEqual(expected);
});

// Errors are gathered for all positions instead of stopping at the first, so two open answers give
// two equal errors. A choice by period that names none is an error of its own kind.
test('every position that still has to be answered is named', () => {
  const { missingEntry, emptyPeriods } = AbsenceNeedsReplacementError;
  const errors = [missingEntry(), missingEntry(), emptyPeriods()];
  expect(absenceV2ValidateNeedsReplacement({ 7: open, 8: open, 9: only() })).toEqual(Result.failure(errors));
  // A valid record comes back as pairs of position id and entry.
  expect(absenceV2ValidateNeedsReplacement({ 7: no })).toEqual(Result.success([['7', no]]));
});

// Only the order of the periods is free. A further position makes a difference even if its answer
// is the same as the others'.
test.each([
  ['another order', { 7: only('a', 'b') }, { 7: only('b', 'a') }, true],
  ['another period', { 7: only('a', 'b') }, { 7: only('a', 'c') }, false],
  ['another position', { 7: no }, { 7: no, 8: no }, false],
  ['another answer', { 7: no }, { 7: entire }, false],
])('needs with %s are equal: %s', (_, a, b, areEqual) => {
  expect(needsReplacementAreEqual(a, b)).toBe(areEqual);
});

// Ids are left out if the entire absence is wanted and every period needs somebody anyway. On "Ab"
// they are sent, b included, because b would not need a substitute by itself. A no never carries
// ids here.
test.each<[string, Entry, string, object]>([
  ['every period', entire, 'AB', { needsReplacement: true, date }],
  ['also those that need none', entire, 'Ab', { needsReplacement: true, date, positionSchedulePeriodIds: ['a', 'b'] }],
  ['chosen periods', only('b'), 'AB', { needsReplacement: true, date, positionSchedulePeriodIds: ['b'] }],
  ['nobody', no, 'AB', { needsReplacement: false, date }],
])('the server is asked for a substitute of %s', (_, needsReplacement, periods, expected) => {
  // The validated times carry the parsed schedule with them, and that is where the ids for the
  // entire absence can come from.
  const schedule = parseSchedule(dayOf(periods).scheduledPositions);
  const asStartEndTime = makeMinutesInterval();
  const times = AbsenceValidatedTimes.simple({ dayPart: DayPart.FullDay, schedule, asStartEndTime });
  const ask = { positionId: '7', date, needsReplacement };
  expect(toNeedsReplacementDetailInput({ ...ask, times })).toEqual(expected);
  // Planned hours are made without a schedule here, so even chosen periods are reduced to a plain
  // yes or no.
  const planned = toNeedsReplacementDetailInput({ ...ask, times: AbsenceValidatedTimes.plannedHours({}) });
  // Compares by reference, which works because the table passes the very `no` constant declared
  // above.
  expect(planned).toEqual({ needsReplacement: needsReplacement !== no, date });
});

describe('one answer can stand for all days', () => {
  const position = (startDate: string, endDate: string, needsReplacement: string) => ({
    startDate,
    endDate,
    needsReplacement,
  });
  // Ends on the 10th, between the two absence days used below, so whatever follows it matters for
  // the 12th.
  const first = position('2026-08-01', '2027-03-10', 'YES');

  // A successor that begins on the 11th is in force on the 12th, so its setting has to match the
  // first one's. One that begins on the 13th comes after the last day, and its different setting
  // does no harm.
  test.each([
    ['of a position that stays', [position('2026-08-01', '2027-07-31', 'YES')], true],
    ['of two that ask the same', [first, position('2027-03-11', '2027-07-31', 'YES')], true],
    ['unless the second asks otherwise', [first, position('2027-03-11', '2027-07-31', 'NO')], false],
    ['when it begins after the last day', [first, position('2027-03-13', '2027-07-31', 'NO')], true],
  ])('%s', (_, effectivePositions, canShare) => {
    const employee = { effectivePositions } as unknown as ParsedEmployee;
    const currentDays = ['2027-03-09', '2027-03-12'];
    expect(canUseSameNeedsReplacementForEachDay({ currentDays, employee, closedDates: [] })).toBe(canShare);
  });

  // Ids a and b match the first day's b, null and a: neither order nor the null counts. With a
  // alone the days differ, and one answer can't stand for both.
  test.each([
    ['when they were saved alike', ['a', 'b'], true],
    ['unless they were not', ['a'], false],
  ])('%s, closed days aside', (_, ids, canShare) => {
    // The 11th says no, unlike its neighbours, and would spoil the match if it weren't passed as a
    // closed date.
    const needs = [
      { date: '2027-03-10', needsReplacement: true, positionSchedulePeriodIds: ['b', null, 'a'] },
      { date: '2027-03-11', needsReplacement: false, positionSchedulePeriodIds: null },
      { date: '2027-03-12', needsReplacement: true, positionSchedulePeriodIds: ids },
    ];
    const vacancy = { extraVacancyInfo: { needsReplacementDetails: needs } } as unknown as ParsedAbsenceVacancy;
    // No current days and no positions are given, so the saved needs alone decide.
    const facts = { currentDays: [], employee: { effectivePositions: [] }, originalVacancies: { 7: vacancy } };
    expect(canUseSameNeedsReplacementForEachDay({ ...facts, closedDates: ['2027-03-11'] })).toBe(canShare);
  });
});
