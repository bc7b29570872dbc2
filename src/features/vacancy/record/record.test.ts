import { set, startOfToday } from 'date-fns';
import { selectOrgUserAction } from '#/core/store/actions';
import { describeDispute } from '../server/describeDispute';
import { getVacancyCreateInput, getVacancyUpdateInput } from '../server/vacancyInputs';
import {
  followWork,
  keepWorkedDays,
  payDays,
  removeSubstitute,
  setLocation,
  setPositionType,
  setSameForAllDays,
  setSubstitute,
} from './changes';
import { splitWork } from './chosenFor';
import { DAY_PART_OPTIONS } from './dayParts';
import { getVacancyInitialData } from './getVacancyInitialData';
import { findDayWithoutHours, isSubmitDisabled } from './isSubmitDisabled';
import { isUnchanged, takeAnswer, takeSaved } from './savedAnswers';
import type {
  AccCodeRow,
  BellSchedule,
  DayValues,
  LocationOption,
  PositionTypeOption,
  SavedVacancy,
  VacancyForm,
  VacancyFormDay,
} from './VacancyForm';
import { updateVacancyAction, vacancyReducer } from './vacancyReducer';

const HOUR = 3600;
const [fullDay, morning, afternoon, hourly] = DAY_PART_OPTIONS;
const at = (hours: number, minutes = 0) => set(startOfToday(), { hours, minutes });

const bells = (id: string, from: number, to: number): BellSchedule => ({
  id,
  name: id,
  variants: [
    {
      startTime: from * HOUR,
      halfDayMorningEnd: 12 * HOUR,
      halfDayAfternoonStart: 12.5 * HOUR,
      endTime: to * HOUR,
      isStandard: true,
    },
  ],
});
const oak: LocationOption = {
  id: 'oak',
  name: 'Oak',
  workDaySchedules: [bells('early', 7, 14), bells('usual', 8, 15)],
};
const elm: LocationOption = { id: 'elm', name: 'Elm', workDaySchedules: [bells('only', 9, 16)] };
const daily = { id: 'daily', name: 'Daily rate' };
const teachers = { id: 'teachers', name: 'Teachers' };
const aide = { id: 'aide', name: 'Aide', payCode: daily, defaultContract: teachers } as PositionTypeOption;
const options = { POSITION_TYPE: [aide], CONTRACT: [teachers], LOCATION: [elm, oak] };

type Detail = NonNullable<NonNullable<SavedVacancy['details']>[number]>;
type Codes = Record<string, number>;
interface Shift {
  from?: number | null;
  to?: number | null;
  codes?: Codes;
  reason?: string;
  assignmentId?: string;
  isVerified?: boolean;
  bells?: string;
}

const detail = (
  index: number,
  { from = 8, to = 15, codes = {}, reason = 'open', assignmentId, isVerified, bells = 'usual' }: Shift,
) =>
  ({
    id: `day${index}`,
    startDate: `2027-03-0${index + 1}`,
    startTimeLocal: `2027-03-0${index + 1}T00:00:00`,
    startTimeLocalTimeSpan: from === null ? null : from * HOUR,
    endTimeLocalTimeSpan: to === null ? null : to * HOUR,
    locationId: 'oak',
    workDayScheduleId: bells,
    vacancyReasonId: reason,
    vacancyReason: { id: reason, name: reason },
    payCodeId: daily.id,
    payCode: daily,
    accountingCodeAllocations: Object.entries(codes).map(([id, allocation]) => ({
      id,
      accountingCodeId: id,
      accountingCode: { id, name: id },
      allocation,
    })),
    assignmentId: assignmentId ?? null,
    verifiedAtUtc: isVerified ? '2027-03-01T21:00:00Z' : null,
  }) as Detail;

const saved = (...shifts: Shift[]) =>
  ({
    id: 'saved',
    rowVersion: '1',
    notesToReplacement: 'Keys',
    adminOnlyNotes: null,
    position: { id: 'position', title: 'Aide for Oak', positionTypeId: 'aide', contract: teachers },
    details: shifts.map((shift, index) => detail(index, shift)),
  }) as SavedVacancy;

const load = (...shifts: Shift[]) => {
  const form = getVacancyInitialData(saved(...shifts), options, undefined);
  if (!form) throw new Error('No form');
  return form;
};

describe('a loaded vacancy', () => {
  test.each<[string, Shift, Partial<VacancyForm>]>([
    ['a whole day', {}, { TIME: fullDay }],
    ['a morning', { to: 12 }, { TIME: morning }],
    ['an afternoon', { from: 12.5 }, { TIME: afternoon }],
    ['some hours', { from: 9.25, to: 11 }, { TIME: hourly, START_TIME: at(9, 15), END_TIME: at(11) }],
    ['a shift from midnight', { from: 0, to: 6 }, { TIME: hourly, START_TIME: at(0), END_TIME: at(6) }],
    ['a shift until midnight', { from: 18, to: 0 }, { TIME: hourly, START_TIME: at(18), END_TIME: at(0) }],
    ['no hours at all', { from: null, to: null }, { TIME: fullDay }],
  ])('has the part of the day of %s, and sends the same hours again', (_, shift, expected) => {
    const form = load(shift);
    expect(form).toMatchObject({ ...expected, SAME_FOR_ALL_DAYS: true, BELL_SCHEDULE: { id: 'usual' } });
    expect(Boolean(form.START_TIME)).toBe(form.TIME === hourly);
    const { from = 8, to = 15 } = shift;
    expect(getVacancyUpdateInput(form, 'saved').details).toMatchObject([
      { id: 'day0', startTime: (from ?? 8) * HOUR, endTime: (to ?? 15) * HOUR },
    ]);
  });

  test.each<[string, boolean, Shift[]]>([
    ['alike', true, [{}, {}]],
    ['of other reasons', false, [{}, { reason: 'trip' }]],
    ['of other hours', false, [{}, { to: 12 }]],
    ['of other bells', false, [{}, { from: 7, to: 14, bells: 'early' }]],
    ['of other codes', false, [{ codes: { a: 1 } }, { codes: { b: 1 } }]],
    ['of other shares', false, [{ codes: { a: 0.5, b: 0.5 } }, { codes: { a: 0.6, b: 0.4 } }]],
  ])('with days %s has one set of values: %s', (_, isShared, shifts) => {
    const form = load(...shifts);
    expect(form.SAME_FOR_ALL_DAYS).toBe(isShared);
    expect(form.REASON?.id).toBe('open');
    // Whichever it is, a save changes nothing.
    expect(getVacancyUpdateInput(form, 'saved').details).toMatchObject(
      shifts.map(({ to, codes = {}, reason = 'open' }) => ({
        endTime: (to ?? 15) * HOUR,
        vacancyReasonId: reason,
        accountingCodeAllocations: Object.entries(codes).map(([accountingCodeId, allocation]) => ({
          accountingCodeId,
          allocation,
        })),
      })),
    );
  });

  test('is complex when several substitutes share its days', () => {
    const filledBy = (...ids: (string | undefined)[]) =>
      load(...ids.map((assignmentId) => ({ assignmentId }))).isComplex;
    expect([filledBy('1', '1', '2'), filledBy('1', '1'), filledBy('1', undefined), filledBy('1')]).toEqual([
      true,
      false,
      false,
      false,
    ]);
  });

  test('is not complex when one of them has worked, and the other has the days that are left', () => {
    const worked = { assignmentId: '1', isVerified: true };
    expect(load(worked, {}, { assignmentId: '2' }).isComplex).toBe(false);
    // Where all is over, nothing is left.
    expect(load(worked, { assignmentId: '2', isVerified: true }).isComplex).toBe(true);
  });

  test.each([false, true])('keeps all shifts of one day, of which one is verified: %s', (isVerified) => {
    const shifts = [{ to: 11, isVerified }, { from: 13, reason: 'trip', assignmentId: '1' }, {}];
    const vacancy = saved(...shifts);
    if (vacancy.details?.[1]) vacancy.details[1].startDate = '2027-03-01';
    const form = getVacancyInitialData(vacancy, options, undefined);
    expect(form).toMatchObject({ isComplex: true, SAME_FOR_ALL_DAYS: false });
    expect(getVacancyUpdateInput({ ...form, VACANCY_TITLE: 'Mine' }, 'saved').details).toMatchObject([
      { id: 'day0', date: '2027-03-01', endTime: 11 * HOUR, vacancyReasonId: 'open' },
      { id: 'day1', date: '2027-03-01', startTime: 13 * HOUR, vacancyReasonId: 'trip' },
      { id: 'day2', date: '2027-03-03', endTime: 15 * HOUR, vacancyReasonId: 'open' },
    ]);
  });

  test('shows shares as they were typed', () => {
    expect(load({ codes: { a: 0.29, b: 0.07 } }).ACCOUNTING_CODE).toMatchObject([
      { allocation: 29 },
      { allocation: 7 },
    ]);
  });
});

const code = (id: string | null, allocation: AccCodeRow['allocation']): AccCodeRow => ({ id, name: id, allocation });
const days = (...dates: string[]) =>
  Object.fromEntries(dates.map((date) => [date, { selected: true, selectedByAdmin: true } as const]));

const draft: VacancyForm = {
  ...setPositionType({}, aide, [elm]),
  DATES: days('2027-03-01', '2027-03-02'),
  SAME_FOR_ALL_DAYS: true,
  TIME: fullDay,
  REASON: { id: 'open', name: 'Open' },
};

test('a position type brings what belongs to it, and the bells of the school that it brings', () => {
  const chosen = setPositionType(setLocation({}, oak), aide, [elm]);
  expect(chosen).toMatchObject({
    VACANCY_TITLE: 'Aide Vacancy',
    CONTRACT: teachers,
    PAY_CODE: daily,
    LOCATION: elm,
    BELL_SCHEDULE: { id: 'only' },
  });
  expect(setPositionType(chosen, aide, [oak]).BELL_SCHEDULE).toBeUndefined();
  expect(setPositionType(chosen, undefined, [elm])).toMatchObject({ VACANCY_TITLE: '', CONTRACT: undefined });
});

test('a new vacancy is sent with complete codes only, and with whom it was prearranged', () => {
  const input = getVacancyCreateInput(
    {
      ...draft,
      ACCOUNTING_CODE: [code('a', 60), code('b', '40'), code(null, 0), code('MULTIPLE_ACC_CODES', 100)],
      SUBSTITUTE: { employeeId: 'sara', firstName: 'Sara', lastName: 'Lindgren' },
    },
    'org',
    true,
  );
  const day = {
    startTime: 9 * HOUR,
    endTime: 16 * HOUR,
    prearrangedReplacementEmployeeId: 'sara',
    accountingCodeAllocations: [
      { accountingCodeId: 'a', allocation: 0.6 },
      { accountingCodeId: 'b', allocation: 0.4 },
    ],
  };
  expect(input.details).toMatchObject([
    { ...day, date: '2027-03-01' },
    { ...day, date: '2027-03-02' },
  ]);
});

test('days whose hours and codes differ keep them when the switch was only turned on and off', () => {
  const form = load({ to: 11, codes: { a: 1 } }, { from: 9 });
  const turn = (choice: Partial<VacancyForm>) =>
    getVacancyUpdateInput(setSameForAllDays({ ...setSameForAllDays(form, true), ...choice }, false), 'saved').details;
  expect(turn({})).toEqual(getVacancyUpdateInput(form, 'saved').details);
  const wholeDay = { startTime: 8 * HOUR, endTime: 15 * HOUR, accountingCodeAllocations: [] };
  expect(turn({ TIME: fullDay, ACCOUNTING_CODE: [] })).toMatchObject([wholeDay, wholeDay]);
  const sameHours = load({ from: 9, to: 11 }, { from: 9, to: 11, reason: 'trip' });
  expect(findDayWithoutHours(setSameForAllDays(setSameForAllDays(sameHours, true), false))).toBeUndefined();
});

test('a verified day keeps what it had, whatever is chosen for all, until somebody changes that very day', () => {
  const form = load({ to: 12, reason: 'trip', codes: { a: 1 }, isVerified: true }, {}, {});
  const [worked, ...others] = getVacancyUpdateInput(form, 'saved').details ?? [];
  expect(form).toMatchObject({ SAME_FOR_ALL_DAYS: true, TIME: fullDay, REASON: { id: 'open' } });
  const changed = {
    ...form,
    TIME: afternoon,
    PAY_CODE: undefined,
    BELL_SCHEDULE: oak.workDaySchedules?.[0] ?? undefined,
  };
  for (const after of [changed, setSameForAllDays(changed, false)]) {
    const [first, ...rest] = getVacancyUpdateInput(after, 'saved').details ?? [];
    expect(first).toEqual(worked);
    expect(rest).toEqual(
      others.map((day) => ({
        ...day,
        dayPartId: 'HALF_DAY_AFTERNOON',
        startTime: 12.5 * HOUR,
        endTime: 14 * HOUR,
        payCodeId: undefined,
      })),
    );
  }
  const edited = changeDay(setSameForAllDays(form, false), '2027-03-01', { TIME: fullDay });
  expect(getVacancyUpdateInput(setSameForAllDays(edited, true), 'saved').details?.[0]).toMatchObject({
    endTime: 15 * HOUR,
    vacancyReasonId: 'trip',
  });
});

test('a day of its own borrows nothing from the others', () => {
  const apart = setSameForAllDays(draft, false);
  const [first = '', second = ''] = Object.keys(apart.DATES ?? {});
  const changed = {
    ...apart,
    DATES: {
      [first]: { ...apart.DATES?.[first], PAY_CODE: undefined },
      [second]: { ...apart.DATES?.[second], TIME: hourly },
    },
  } as VacancyForm;
  expect(getVacancyCreateInput(changed, 'org', false).details).toMatchObject([
    { payCodeId: undefined, dayPartId: 'FULL_DAY' },
    { payCodeId: 'daily', dayPartId: 'HOURLY', startTime: undefined },
  ]);
  expect(isSubmitDisabled(false, changed)).toBe(false);
  expect(findDayWithoutHours(changed)).toBe(second);
});

test('a substitute or another position type brings a new vacancy’s pay code for every day, also where the days differ', () => {
  const late = { id: 'late', name: 'Late rate' };
  const sara = { employeeId: 'sara', firstName: 'Sara', lastName: 'Lindgren' };
  const codesOf = (form: VacancyForm) => getVacancyCreateInput(form, 'org', false).details?.map((day) => day.payCodeId);
  const apart = setSubstitute(setSameForAllDays(draft, false), sara, { PAY_CODE: late });
  expect(codesOf(apart)).toEqual(['late', 'late']);
  expect(codesOf(removeSubstitute(apart))).toEqual(['daily', 'daily']);
  const paid = setSubstitute(draft, { ...sara, payCodeId: late.id }, { PAY_CODE: late });
  const longer = { ...paid, DATES: { ...paid.DATES, ...days('2027-03-03') } };
  expect(getVacancyCreateInput(longer, 'org', true).details?.map((day) => day.payCodeId)).toEqual([
    'late',
    'late',
    'daily',
  ]);
  expect(codesOf(setSubstitute(apart, sara, {}))).toEqual(['late', 'late']);
  const lateAide: PositionTypeOption = { ...aide, payCode: late };
  expect(codesOf(setPositionType(setSameForAllDays(draft, false), lateAide, [elm]))).toEqual(['late', 'late']);
});

test('whoever gets days brings their pay code, and leaves what has been said of all days since the calendar made them alike', () => {
  const late = { id: 'late', name: 'Late rate' };
  const typed = { TIME: fullDay, ACCOUNTING_CODE: [code('a', 100)], SAME_FOR_ALL_DAYS: true, isSetAside: true };
  const tapped = { ...load({ to: 12 }, {}, {}), ...typed };
  const [one, all] = [['day1'], ['day0', 'day1', 'day2']].map((ids) => payDays(tapped, ids, late));
  expect([one, all]).toMatchObject([typed, { ...typed, PAY_CODE: late }]);
  expect(getVacancyUpdateInput(setSameForAllDays(one as VacancyForm, false), 'saved').details).toMatchObject([
    { endTime: 12 * HOUR, payCodeId: 'daily' },
    { endTime: 15 * HOUR, payCodeId: 'late' },
    { endTime: 15 * HOUR, payCodeId: 'daily' },
  ]);
});

test('who worked on a day that is over brings their pay code to that day alone', () => {
  const paid = payDays(load({ isVerified: true }, {}, {}), ['day0'], { id: 'late', name: 'Late rate' });
  expect(paid.SAME_FOR_ALL_DAYS).toBe(true);
  expect(getVacancyUpdateInput(paid, 'saved').details?.map((day) => day?.payCodeId)).toEqual([
    'late',
    'daily',
    'daily',
  ]);
});

test.each<[string, (form: VacancyForm) => VacancyForm, boolean[]]>([
  ['has a day more', (form) => ({ ...form, DATES: { ...form.DATES, ...days('2027-03-03') } }), [true, true, false]],
  ['has another day instead', (form) => ({ ...form, DATES: days('2027-03-02', '2027-03-03') }), [true, false]],
  ['lasts all day', (form) => ({ ...form, TIME: fullDay }), [false, false]],
  ['has shorter hours', (form) => ({ ...form, TIME: hourly, START_TIME: at(10), END_TIME: at(11) }), [true, true]],
  ['is other work', (form) => setPositionType(form, { ...aide, id: 'cook' }, [elm]), [false, false]],
  ['is in another school', (form) => ({ ...form, LOCATION: oak }), [false, false]],
])('whoever was chosen for a morning keeps only that when the vacancy %s', (_, change, expected) => {
  const sara = { employeeId: 'sara', firstName: 'Sara', lastName: 'Lindgren' };
  const { details } = getVacancyCreateInput(change(setSubstitute({ ...draft, TIME: morning }, sara, {})), 'org', true);
  expect(details?.map((day) => day.prearrangedReplacementEmployeeId === 'sara')).toEqual(expected);
});

test('a day that passes before the vacancy is created isn’t said to be worked by whoever was chosen to come', () => {
  const sara = { employeeId: 'sara', firstName: 'Sara', lastName: 'Lindgren' };
  const chosen = setSubstitute({ ...draft, DATES: days('2127-03-01', '2127-03-02') }, sara, {});
  expect(splitWork(chosen, '2127-03-01').theirs).toHaveLength(2);
  const { openDates, theirs, open, work } = splitWork(chosen, '2127-03-02');
  expect([openDates, theirs, open]).toEqual([['2127-03-01'], ['2127-03-02'], []]);
  expect(splitWork(followWork(chosen, work, []), '2127-03-02').theirs).toEqual(theirs);
});

test('half a day of a school that has no halves needs its hours', () => {
  const [variant] = bells('late', 15, 17).variants ?? [];
  const variants = variant ? [{ ...variant, halfDayMorningEnd: null, halfDayAfternoonStart: null }] : null;
  const late: VacancyForm = { ...draft, TIME: morning, BELL_SCHEDULE: { id: 'late', name: 'After school', variants } };
  expect(findDayWithoutHours(late)).toBe('2027-03-01');
  expect(findDayWithoutHours({ ...late, TIME: fullDay })).toBeUndefined();
});

test.each<[string, Partial<VacancyForm>, boolean]>([
  ['complete', {}, false],
  ['without a title', { VACANCY_TITLE: '' }, true],
  ['without days', { DATES: {} }, true],
  ['without a reason', { REASON: undefined, SAME_FOR_ALL_DAYS: false }, true],
  ['with a start and no end', { TIME: hourly, START_TIME: at(8) }, true],
  ['with hours from midnight', { TIME: hourly, START_TIME: at(0), END_TIME: at(6) }, false],
])('a vacancy %s', (_, values, isDisabled) => {
  expect(isSubmitDisabled(false, { ...draft, ...values })).toBe(isDisabled);
  expect(isSubmitDisabled(true, { ...draft, ...values })).toBe(true);
});

test('a draft belongs to one organisation', () => {
  const typed = vacancyReducer(undefined, updateVacancyAction(draft));
  expect(typed.creatingVacancy).toBe(draft);
  expect(vacancyReducer(typed, selectOrgUserAction(null)).creatingVacancy).toEqual({});
});

test('a later answer brings what is new and leaves what was typed', () => {
  const initial = load({}, {});
  const typed: VacancyForm = {
    ...initial,
    VACANCY_TITLE: 'Mine',
    NOTES: { notesToReplacement: 'Keys', adminOnlyNotes: 'Mine' },
    SUBSTITUTE: { employeeId: 'sara', firstName: 'Sara', lastName: 'Lindgren', avatarThumbUrl: 'picture' },
    DATES: { ...initial.DATES, ...days('2027-03-03') },
  };
  const answer: VacancyForm = {
    ...load({ assignmentId: '1' }, { assignmentId: '1' }, {}),
    NOTES: { notesToReplacement: 'Theirs', adminOnlyNotes: '' },
    SUBSTITUTE: { id: 'sara', firstName: 'Sara', lastName: 'Lindgren' },
  };
  const taken = takeAnswer(typed, initial, answer);
  expect(taken).toMatchObject({
    VACANCY_TITLE: 'Mine',
    NOTES: { notesToReplacement: 'Theirs', adminOnlyNotes: 'Mine' },
    SUBSTITUTE: { avatarThumbUrl: 'picture' },
    DATES: { '2027-03-01': { id: 'day0' }, '2027-03-03': { id: 'day2' } },
    details: [{ isFilled: true }, { isFilled: true }, { isFilled: false }],
  });
  expect(isUnchanged(taken, answer)).toBe(false);
});

test('of days that two people changed, each keeps whose change it is', () => {
  const initial = load({}, { to: 12 }, {});
  const reasonOf = (form: VacancyForm, date: string) => form.DATES?.[date]?.REASON?.id;
  const { '2027-03-03': removed, ...others } = initial.DATES ?? {};
  const mine = { ...others, '2027-03-01': { ...others['2027-03-01'], REASON: { id: 'mine', name: 'Mine' } } };
  const answer = load({}, { to: 12, reason: 'theirs' }, {}, {});
  const taken = takeAnswer({ ...initial, DATES: mine } as VacancyForm, initial, answer);
  expect(removed).toBeDefined();
  expect(Object.keys(taken.DATES ?? {})).toEqual(['2027-03-01', '2027-03-02', '2027-03-04']);
  expect([reasonOf(taken, '2027-03-01'), reasonOf(taken, '2027-03-02')]).toEqual(['mine', 'theirs']);
});

const trip = { id: 'trip', name: 'trip' };
const changeDay = (form: VacancyForm, date: string, values: DayValues): VacancyForm => ({
  ...form,
  DATES: { ...form.DATES, [date]: { ...form.DATES?.[date], ...values } as VacancyFormDay },
});
const alike = load({}, {});
const apart = setSameForAllDays(alike, false);
const inThePast = (form: VacancyForm): VacancyForm => ({
  ...form,
  details: form.details?.map((day) => ({ ...day, startTimeLocal: '2026-03-02T08:00:00' })),
});
const worked = inThePast(load({}, { reason: 'trip' }));
const prolonged = keepWorkedDays(worked);

test.each<[string, VacancyForm, VacancyForm, VacancyForm, [string?, string?][]]>([
  [
    'one of several alike days is changed before the save that set them apart is read back',
    changeDay(apart, '2027-03-01', { REASON: trip }),
    apart,
    alike,
    [
      ['trip', 'FULL_DAY'],
      ['open', 'FULL_DAY'],
    ],
  ],
  [
    'all days are changed, and somebody else changes one',
    { ...alike, TIME: morning },
    alike,
    load({}, { reason: 'trip' }),
    [
      ['open', 'HALF_DAY_MORNING'],
      ['trip', 'HALF_DAY_MORNING'],
    ],
  ],
  [
    'all days are changed, and somebody else adds one that is as they were',
    { ...alike, TIME: morning },
    alike,
    load({}, {}, {}),
    [
      ['open', 'HALF_DAY_MORNING'],
      ['open', 'HALF_DAY_MORNING'],
      ['open', 'FULL_DAY'],
    ],
  ],
  [
    'the days are made alike, and somebody else adds one',
    { ...load({}, { reason: 'trip' }), SAME_FOR_ALL_DAYS: true },
    load({}, { reason: 'trip' }),
    load({}, { reason: 'trip' }, { to: 12 }),
    [
      ['open', 'FULL_DAY'],
      ['open', 'FULL_DAY'],
      ['open', 'HALF_DAY_MORNING'],
    ],
  ],
  [
    'the days are made alike, and somebody else changes another thing',
    { ...load({}, { reason: 'trip' }), SAME_FOR_ALL_DAYS: true },
    load({}, { reason: 'trip' }),
    { ...load({}, { reason: 'trip' }), isClosed: true },
    [
      ['open', 'FULL_DAY'],
      ['open', 'FULL_DAY'],
    ],
  ],
  [
    'the last coming day, for which it was said, is verified',
    { ...load({ isVerified: true }, {}), REASON: trip },
    load({ isVerified: true }, {}),
    load({ isVerified: true }, { isVerified: true }),
    [
      ['open', 'FULL_DAY'],
      ['open', 'FULL_DAY'],
    ],
  ],
  [
    'one of the days that were changed together and then set apart is verified',
    setSameForAllDays({ ...alike, REASON: trip }, false),
    alike,
    load({ isVerified: true }, {}),
    [
      ['open', 'FULL_DAY'],
      ['trip', 'FULL_DAY'],
    ],
  ],
  [
    'worked days that differ are verified while others are added',
    { ...prolonged, DATES: { ...prolonged.DATES, ...days('2127-03-03') }, SAME_FOR_ALL_DAYS: true, TIME: morning },
    worked,
    inThePast(load({ isVerified: true }, { reason: 'trip' })),
    [
      ['open', 'FULL_DAY'],
      ['trip', 'FULL_DAY'],
      ['open', 'HALF_DAY_MORNING'],
    ],
  ],
  [
    'somebody else takes off a day that was changed',
    changeDay(apart, '2027-03-02', { REASON: trip }),
    apart,
    load({}),
    [['open', 'FULL_DAY']],
  ],
])('each day has what was meant for it when %s', (_, mine, initial, answer, expected) => {
  const { details } = getVacancyUpdateInput(takeAnswer(mine, initial, answer), 'saved');
  expect(details?.map(({ vacancyReasonId, dayPartId }) => [vacancyReasonId, dayPartId])).toEqual(expected);
});

test.each<[string, Partial<VacancyForm>, Partial<VacancyForm>, RegExp | undefined]>([
  ['a note', { NOTES: { adminOnlyNotes: 'Mine' } }, { NOTES: { adminOnlyNotes: 'Theirs' } }, /the notes, too/],
  ['the title', { VACANCY_TITLE: 'Mine' }, { VACANCY_TITLE: 'Theirs' }, /changes are kept/],
  ['the hours of all days', { TIME: morning }, { TIME: afternoon }, /changes are kept/],
  [
    'the hours of a day that both have added',
    changeDay(apart, '2027-03-03', { REASON: trip, TIME: morning }),
    changeDay(apart, '2027-03-03', { REASON: trip, TIME: afternoon }),
    /changes are kept/,
  ],
  ['different things', { TIME: morning }, { REASON: trip }, undefined],
  ['the same to the same', { TIME: morning }, { TIME: morning }, undefined],
])('people are told where both have changed %s', (_, mine, theirs, told = /^$/) => {
  expect(describeDispute({ ...alike, ...mine }, alike, { ...alike, ...theirs }) ?? '').toMatch(told);
});

test('a day that was worked by other bells keeps its hours when it is verified while others are added', () => {
  const before = inThePast(load({ isVerified: true }, { bells: 'early' }));
  const added = { DATES: { ...keepWorkedDays(before).DATES, ...days('2127-03-03') }, TIME: morning };
  const answer = inThePast(load({ isVerified: true }, { bells: 'early', isVerified: true }));
  expect(getVacancyUpdateInput(takeAnswer({ ...before, ...added }, before, answer), 'saved').details).toMatchObject([
    { startTime: 8 * HOUR, endTime: 15 * HOUR },
    { startTime: 8 * HOUR, endTime: 15 * HOUR },
    { endTime: 12 * HOUR },
  ]);
});

test('a saved vacancy is an unchanged one, and its new days are no new ones any more', () => {
  const initial = load({});
  const sent = { ...initial, DATES: { ...initial.DATES, ...days('2027-03-02') } };
  expect(isUnchanged(sent, initial)).toBe(false);
  const details = Object.keys(sent.DATES).map((startDate) => ({
    id: `id of ${startDate}`,
    startDate,
    assignment: null,
  }));
  const kept = takeSaved(sent, { id: 'saved', rowVersion: '2', details });
  expect(isUnchanged(kept, takeSaved(sent, { id: 'saved', rowVersion: '2', details }))).toBe(true);
  expect(getVacancyUpdateInput(kept, 'saved').details).toMatchObject([
    { id: 'id of 2027-03-01' },
    { id: 'id of 2027-03-02' },
  ]);
});
