/*
 * Drives the timesheet reducer with series of actions and checks the state it leaves, the command
 * it returns and what the selectors show. The builders make a small period with four saved entries
 * and three planned shifts; `open` loads it for a given viewer, and `openDay` goes on to one of
 * its days. `reduce` keeps the state and drops the commands, so a test that needs an answer of the
 * server takes the command from the reducer and feeds the answer back in itself. The expected
 * numbers hang on the builders' times, so a change there reaches many tests.
 */
import { FeatureFlag, PermissionEnum } from '#/core/api/schema.generated';
import { UserInterfaceType } from '#/core/constants/interface';
import { commandOf, stateOf } from '#/core/store/commandLoop/withCommand';
import type { RootState } from '#/core/store/rootState';
import { setDate } from '#testing/clock';
import {
  EntryId,
  LocalId,
  MutationResult,
  PartialDurationOrSpan,
  selectCanAddEntries,
  selectCanEditTimeEntry,
  selectComments,
  selectDay,
  selectEmployeeAutoFill,
  selectEntry,
  selectNight,
  selectSavedInstead,
  selectSummary,
  selectTimesheetV2Overview,
  TimesheetV2Action,
  type TimesheetV2State,
  timesheetV2Reducer,
} from '.';
import { getTimeEntryInputs, parseDurationOrSpan } from './saving/timeEntryInputs';
import { Loaded } from './TimesheetV2State';
import { timesheetV2States } from './timesheetV2Reducer';
import { unzipView, zipUpView } from './unzipView';

const { ADMIN_TYPE, EMPLOYEE_TYPE } = UserInterfaceType;
const autoSubmitOff = FeatureFlag.DisableAutoSubmitTimeSheetsForPayPeriod;
const period = { id: '7', payCycleId: '1', startDate: '2026-03-02', endDate: '2026-03-11', payDate: '2026-03-20' };

const job = (id: string, isPrimary: boolean, endDate = '2026-06-30') => ({
  isPrimary,
  startDate: '2025-07-01',
  endDate,
  job: { id, name: `Job ${id}` },
});
/**
 * Job 32 is the primary one though it stands second, which shows that choosing a position doesn't
 * simply take the first job. Job 33 ends on 3 March, so it can be chosen for entry 43 of that day
 * and not for entry 41 of the next.
 */
const position = (id: string, fields: object = {}) => ({
  id,
  title: `Title ${id}`,
  startDate: '2025-07-01',
  endDate: '2026-06-30',
  timeIsTracked: true,
  employeeCanEditTimesheets: true,
  positionScheduleMode: 'NORMAL',
  positionType: { name: `Type ${id}` },
  locations: [
    { id: '51', name: 'Oak' },
    { id: '52', name: 'Elm' },
  ],
  effectivePositionJobs: [job('31', false), job('32', true), job('33', false, '2026-03-03')],
  contract: { employeePayCycleId: '1', allowMultipleBreaks: true, autoFillTimesheet: 'FULL_AUTO' },
  ...fields,
});

/**
 * Listing the shift under another day doesn't move its times, which stay at 08:00 to 12:00 on 4
 * March unless `fields` replaces them. A `vacancyDetailId` turns it into a substitute's
 * assignment.
 */
const shift = (id: string, fields: object = {}) => ({
  id,
  positionId: '12',
  locationId: '51',
  jobId: '31',
  startTimeLocal: '2026-03-04T08:00:00',
  endTimeLocal: '2026-03-04T12:00:00',
  durationMinutes: 240,
  vacancyDetailId: null,
  breaks: [],
  ...fields,
});
/**
 * From 08:00 to 16:00 are 480 minutes: 435 paid, 15 unpaid and a break of 30. `view` sets what
 * stands beside the time entry, `fields` what is in it, and both win over the defaults. A list
 * such as `breaks` is replaced as a whole, not merged.
 */
const entry = (id: string, startDate: string, fields: object = {}, view: object = {}) => ({
  id,
  totalPaidTime: 435,
  totalUnPaidTime: 15,
  shifts: [],
  ...view,
  timeEntry: {
    id,
    timeSheetId: '3',
    positionId: '12',
    locationId: '51',
    jobId: '31',
    startDate,
    effectiveStart: `${startDate}T08:00:00`,
    effectiveEnd: `${startDate}T16:00:00`,
    status: 'SAVED',
    breaks: [
      {
        id: '91',
        effectiveStart: `${startDate}T12:00:00`,
        effectiveEnd: `${startDate}T12:30:00`,
        effectiveDuration: 30,
      },
    ],
    notes: [],
    exceptions: [],
    ...fields,
  },
});
const adjustedBreak = { id: '92', effectiveDuration: 30, adjustedDuration: 25 };
const day = (date: string, timeEntries: object[] = [], shifts: object[] = []) => ({
  date,
  timeEntries,
  scheduleDate: { date, shifts, dailyExpectations: [] },
});
/**
 * The key joins date and position. Values from 430 to 440 become 450, and the sheet uses the same
 * range for durations, starts and ends.
 */
const valid = (id: string, date: string) => [
  { id, validFor: [`${date}|12`], times: [{ min: 430, max: 440, val: 450 }] },
];

/**
 * The sheet's own 1305 paid minutes differ from the 4 × 435 = 1740 of its entries, so a test can
 * tell which of the two a figure comes from. 5 and 10 March hold shifts and no entries; these are
 * the days that can be filled in.
 */
const sheetView = (fields: object = {}) => ({
  id: '3',
  totalPaidTime: 1305,
  primaryTimeSheet: { id: '3', status: 'ACTIVE', isLocked: false },
  currentTimeSheets: [
    { id: '3', status: 'ACTIVE', exceptions: [], notes: [{ id: '81', note: 'Hello', timeSheetId: '3' }] },
  ],
  validDurations: valid('1', '2026-03-04'),
  validStartTimeMinutes: valid('2', '2026-03-04'),
  validEndTimeMinutes: valid('3', '2026-03-04'),
  weeks: [
    {
      weekStart: '2026-03-01',
      days: [
        day('2026-03-03', [entry('43', '2026-03-03', { breaks: [adjustedBreak] })]),
        day('2026-03-04', [entry('41', '2026-03-04'), entry('42', '2026-03-04')]),
        day('2026-03-05', [], [shift('61'), shift('62')]),
      ],
    },
    {
      weekStart: '2026-03-08',
      days: [day('2026-03-09', [entry('44', '2026-03-09')]), day('2026-03-10', [], [shift('63')])],
    },
  ],
  ...fields,
});
const worker = (fields: object = {}) => ({
  id: '5',
  orgId: '9',
  firstName: 'Tom',
  lastName: 'Becker',
  isEmployee: true,
  employee: { effectivePositions: [position('12'), position('11')] },
  ...fields,
});

type Given = { view?: object; user?: object; as?: UserInterfaceType; permissions?: PermissionEnum[] };

/** The sheet, as somebody looks at it who may do this. */
function open({ view, user, as = EMPLOYEE_TYPE, permissions = [] }: Given = {}) {
  const load = [
    TimesheetV2Action.loadPayPeriods([period as never], '7'),
    TimesheetV2Action.loadUser(worker(user) as never),
    TimesheetV2Action.loadView(sheetView(view) as never),
  ];
  const role = as === ADMIN_TYPE ? 'admin' : 'employee';
  const permissionsByOrg = [{ orgId: '9', permissions, permissionsByRole: [{ role, permissions }] }];
  const acting = {
    interfaceType: as,
    user: { id: '1', firstName: 'Tom', lastName: 'Becker' },
    userAccess: { permissionsByOrg },
  };
  const rootOf = (timesheetV2: TimesheetV2State) => ({ timesheetV2, user: acting }) as unknown as RootState;
  return { state: reduce(undefined, ...load), rootOf };
}

/**
 * Without a state it starts from a reset. `stateOf` lets go of the command that comes with a
 * state, so a save stays at `saving` until a test brings the answer.
 */
const reduce = (state: TimesheetV2State | undefined, ...actions: TimesheetV2Action[]) =>
  actions.reduce<TimesheetV2State>(
    (before, action) => stateOf(timesheetV2Reducer(before, action)),
    state ?? stateOf(timesheetV2Reducer(undefined, TimesheetV2Action.reset())),
  );

type StateOf<Type> = Extract<TimesheetV2State, { type: Type }>;
const openDay = (date: string, given?: Given) => {
  const { state, rootOf } = open(given);
  // A date with a time and no zone is read as local time. A bare `2026-03-04` would be read as UTC
  // and could open the day before in zones west of it.
  const opened = reduce(state, TimesheetV2Action.viewDay({ day: new Date(`${date}T00:00`) }));
  return { state: opened as StateOf<'dayForm'>, rootOf };
};

const saved = EntryId.existing({ id: '41' });
const planned = EntryId.projected({ shiftId: '61' });
const span = PartialDurationOrSpan.span;

describe('the states', () => {
  test('accept their own actions, and any other leaves the very same state', () => {
    const accepted = Object.entries(timesheetV2States.mapping).map(([type, actions]) => [type, new Set(actions).size]);
    expect(accepted).toEqual([
      ['loading', 4],
      ['summary', 19],
      ['dayForm', 27],
      ['entryComments', 11],
    ]);
    const { state } = open();
    // `toBe` asks for the same object, not an equal one: a refused action must not make a copy, or
    // whoever compares states by identity would see a change.
    for (const action of [TimesheetV2Action.goBack(), TimesheetV2Action.saveDay(), TimesheetV2Action.quickFill()]) {
      expect(timesheetV2Reducer(state, action)).toBe(state);
    }
  });

  const periods = TimesheetV2Action.loadPayPeriods([period as never], '7');
  const user = TimesheetV2Action.loadUser(worker() as never);
  const view = TimesheetV2Action.loadView(sheetView() as never);
  test.each([
    [[periods, user, view]],
    [[periods, view, user]],
    [[user, periods, view]],
    [[user, view, periods]],
    [[view, periods, user]],
    [[view, user, view, periods]],
  ])('a sheet is there when all has arrived, in whatever order (%#)', (loads) => {
    expect(reduce(undefined, ...loads.slice(0, -1)).type).toBe('loading');
    expect(reduce(undefined, ...loads)).toEqual(open().state);
    expect(reduce(undefined, ...loads.slice(0, -1), TimesheetV2Action.reset())).toMatchObject({
      loaded: Loaded.none(),
    });
  });

  test('a view opened at any of its days closes to what it was', () => {
    const whole = sheetView() as never as Parameters<typeof unzipView>[0];
    // Each of the five days is opened and closed again, the first, middle and last of a week among
    // them, and the result must equal the whole sheet. 20 March isn't in the sheet and opens
    // nothing.
    for (const { date } of whole.weeks.flatMap(({ days }) => days)) {
      const opened = unzipView(whole, date);
      expect(opened?.day.date).toBe(date);
      expect(opened && zipUpView(opened)).toEqual(whole);
    }
    expect(unzipView(whole, '2026-03-20')).toBeUndefined();
  });

  test('the way back drops the edits and keeps the disclaimer', () => {
    const { state } = open();
    const disclaimer = TimesheetV2Action.loadLegalDisclaimer({ id: '1', text: 'True', agreeTerm: 'Yes' });
    const before = reduce(state, disclaimer);
    // Two steps back are needed, from the comments to the day and from there to the summary. The
    // added entry goes with the form, while the disclaimer was loaded before the day was opened
    // and has to be there still.
    const after = reduce(
      before,
      TimesheetV2Action.viewDay({ day: new Date('2026-03-04T00:00') }),
      TimesheetV2Action.addEntry(),
      TimesheetV2Action.viewEntryComments({ entryId: saved }),
      TimesheetV2Action.goBack(),
      TimesheetV2Action.goBack(),
    );
    expect(after).toEqual(before);
  });
});

describe('an edit of the day', () => {
  const A = TimesheetV2Action;
  const removed = LocalId.existing({ id: '91' });
  const noDuration = PartialDurationOrSpan.duration({ minutes: 60 });

  // 480 is 08:00, the start that entry 41 has already. `12,99` names position 12 at a location
  // that isn't among its 51 and 52. Job 33 ended on 3 March, a day before the entry.
  test.each([
    ['the start that it has', '2026-03-04', A.setStartTime({ entryId: saved, startTime: 480 })],
    ['a duration where times are kept', '2026-03-04', A.setTimeDuration({ entryId: saved, duration: 60 })],
    [
      'a saved break of a shift that is only planned',
      '2026-03-05',
      A.removeBreak({ entryId: planned, breakId: removed }),
    ],
    [
      'a break that the entry has not',
      '2026-03-04',
      A.removeBreak({ entryId: saved, breakId: LocalId.existing({ id: '9' }) }),
    ],
    ['a school where the position is not', '2026-03-04', A.selectPosition({ entryId: saved, positionId: '12,99' })],
    ['a job that has ended the day before', '2026-03-04', A.selectJob({ entryId: saved, jobId: '33' })],
    ['the removal of an untouched shift', '2026-03-05', A.removeEntry({ entryId: planned })],
  ])('leaves no trace: %s', (_, date, action) => {
    const { state } = openDay(date);
    expect(timesheetV2Reducer(state, action)).toBe(state);
  });

  // The new end of 900 is stored together with the saved start of 480, so the span in the form is
  // complete. Position 12 at location 52 brings job 32, its primary one, and job 33 is still
  // accepted on 3 March, its last day.
  test.each([
    [
      'an end keeps the saved start',
      '2026-03-04',
      [A.setEndTime({ entryId: saved, endTime: 900 })],
      { changed: { 41: { time: span({ start: 480, end: 900 }) } } },
    ],
    [
      'the first time of a shift',
      '2026-03-05',
      [A.setStartTime({ entryId: planned, startTime: 500 })],
      { projected: { 61: { time: span({ start: 500 }) } } },
    ],
    [
      'a position brings its main job',
      '2026-03-04',
      [A.selectPosition({ entryId: saved, positionId: '12,52' })],
      { changed: { 41: { positionInformation: { positionId: '12', locationId: '52', jobId: '32' } } } },
    ],
    [
      'a job on its last day',
      '2026-03-03',
      [A.selectJob({ entryId: EntryId.existing({ id: '43' }), jobId: '33' })],
      { changed: { 43: { positionInformation: { jobId: '33' } } } },
    ],
    [
      'a removed entry forgets its changes',
      '2026-03-04',
      [A.setEndTime({ entryId: saved, endTime: 900 }), A.removeEntry({ entryId: saved })],
      { deletedIds: ['41'], changed: {} },
    ],
  ])('%s', (_, date, actions, form) => {
    const { dayForm } = reduce(openDay(date).state, ...actions) as StateOf<'dayForm'>;
    expect(dayForm).toMatchObject(form);
    // `toMatchObject` lets further keys pass, so an empty `changed` would match a full one. The
    // count of keys closes that gap, and rows that name no `changed` expect none.
    expect(Object.keys(dayForm.changed)).toHaveLength(Object.keys('changed' in form ? form.changed : {}).length);
  });

  test('a press on "another break" makes two where an empty row stood, else one', () => {
    // Shift 61 has no breaks and shows an empty row. A plain press makes that two rows, but a
    // press that brings 60 minutes leaves one, the break with its time. Entry 41 has a saved
    // break, so the new one is its second.
    const count = (date: string, entryId: EntryId, initialData?: PartialDurationOrSpan) => {
      const { state, rootOf } = openDay(date);
      const shown = selectEntry(rootOf(reduce(state, A.addBreak({ entryId, initialData }))), entryId);
      return shown?.breaks.length;
    };
    expect([
      count('2026-03-05', planned),
      count('2026-03-05', planned, noDuration),
      count('2026-03-04', saved),
    ]).toEqual([2, 1, 2]);
  });

  test('a new entry keeps the scheduled shifts listed and starts with the first position that is current', () => {
    // Position 10 ended on 4 March, so it is out on the 5th. Of the two that remain, 11 is
    // expected although 12 is listed before it: the order of this list doesn't decide.
    const positions = [position('10', { endDate: '2026-03-04' }), position('12'), position('11')];
    const { state, rootOf } = openDay('2026-03-05', { user: { employee: { effectivePositions: positions } } });
    const added = reduce(state, A.addEntry()) as StateOf<'dayForm'>;
    expect(selectDay(rootOf(added)).entryIds).toMatchObject([{ shiftId: '61' }, { shiftId: '62' }, { type: 'new' }]);
    expect(Object.values(added.dayForm.added)).toMatchObject([{ positionInformation: { positionId: '11' } }]);
  });

  test('quick fill adds what is missing, and keeps what is there', () => {
    const afternoon = { startTimeLocal: '2026-03-04T13:00:00', endTimeLocal: '2026-03-04T15:00:00' };
    // Shift 61 is tied to entry 41 and needs nothing more. Shift 62 runs from 13:00 to 15:00, or
    // 780 to 900, and has nothing entered yet. Shift 63 is an assignment, and the user gets a
    // substitute's setting below to go with it.
    const shifts = [shift('61'), shift('62', afternoon), shift('63', { vacancyDetailId: '72' })];
    const timeEntries = [entry('41', '2026-03-04', {}, { shifts: shifts.slice(0, 1) })];
    const weeks = [{ weekStart: '2026-03-01', days: [day('2026-03-04', timeEntries, shifts)] }];
    const substitute = { substituteSetting: { timeSetting: { autoFillTimesheet: 'BY_DAY' } } };
    const { state, rootOf } = openDay('2026-03-04', { view: { weeks }, user: { substitute } });
    // Quick fill must leave these edits as they are: a changed end, the start of shift 63 and an
    // empty new entry. For 63 it just completes the end, giving 500 to 720 where the schedule says
    // 480 to 720.
    const own = reduce(
      state,
      A.setEndTime({ entryId: saved, endTime: 900 }),
      A.setStartTime({ entryId: EntryId.projected({ shiftId: '63' }), startTime: 500 }),
      A.addEntry(),
    ) as StateOf<'dayForm'>;
    expect(selectDay(rootOf(own)).showQuickFill).toBe(true);
    const filled = reduce(own, A.quickFill()) as StateOf<'dayForm'>;
    expect(filled.dayForm).toEqual({
      ...own.dayForm,
      projected: {
        62: expect.objectContaining({ time: span({ start: 780, end: 900 }) }),
        63: expect.objectContaining({ time: span({ start: 500, end: 720 }) }),
      },
    });
    expect(selectDay(rootOf(filled)).showQuickFill).toBe(false);

    const uuid = Object.keys(own.dayForm.added)[0] ?? '';
    // Now the new entry holds 800 to 920 in position 12. That overlaps the 780 to 900 of shift 62,
    // so filling in the shift as well would count hours twice, and 63 is the one shift left in
    // `projected`.
    const entered = reduce(
      own,
      A.selectPosition({ entryId: EntryId.new({ uuid }), positionId: '12,51' }),
      A.setStartTime({ entryId: EntryId.new({ uuid }), startTime: 800 }),
      A.setEndTime({ entryId: EntryId.new({ uuid }), endTime: 920 }),
      A.quickFill(),
    ) as StateOf<'dayForm'>;
    expect(Object.keys(entered.dayForm.projected)).toEqual(['63']);
  });

  test('on the last day of the period, the scheduled shifts are still there', () => {
    // At 15:00 the midnight at which 11 March began is past, so a comparison of moments rather
    // than days could take the period for ended and leave out shift 64.
    setDate(new Date('2026-03-11T15:00'));
    const weeks = [{ weekStart: '2026-03-08', days: [day('2026-03-11', [], [shift('64')])] }];
    const { state, rootOf } = openDay('2026-03-11', { view: { weeks } });
    expect(selectDay(rootOf(state)).entryIds).toEqual([EntryId.projected({ shiftId: '64' })]);
  });
});

test('a save lists every entry of the period, those of the day that changed after all that did not', () => {
  const { setEndTime, addEntry, viewEntryComments, addComment, goBack, saveDay, acceptDialog } = TimesheetV2Action;
  const added = reduce(
    openDay('2026-03-04').state,
    setEndTime({ entryId: saved, endTime: 900 }),
    addEntry(),
  ) as StateOf<'dayForm'>;
  const edited = reduce(
    added,
    viewEntryComments({ entryId: EntryId.new({ uuid: Object.keys(added.dayForm.added)[0] ?? '' }) }),
    addComment({ uuid: '1', contents: 'Ask the office', adminOnly: true }),
    goBack(),
    saveDay(),
  );
  expect(edited).toMatchObject({ saving: true });
  // While a save is under way, neither another press nor the dialog's consent may start a second
  // one.
  for (const again of [saveDay(), acceptDialog('save')]) expect(timesheetV2Reducer(edited, again)).toBe(edited);
  // `reduce` has dropped the command of the save, so `saving` is taken back by hand and the save
  // accepted anew to get at what is sent.
  const cmd = commandOf(timesheetV2Reducer({ ...edited, saving: false } as TimesheetV2State, acceptDialog('save')));
  const { timeSheet } = (cmd as unknown as { clientOptions: { variables: { timeSheet: { timeEntries: object[] } } } })
    .clientOptions.variables;
  // Entry 41 comes after 42, 43 and 44 because it was edited, and the new one is last. Untouched
  // times go back as the server wrote them, without milliseconds, while the edited end has `.000`.
  // Unchanged entries send their breaks as durations, 30 minutes or the adjusted 25, and the
  // edited one sends times.
  expect(timeSheet.timeEntries).toMatchObject([
    { id: '42', start: '2026-03-04T08:00:00', end: '2026-03-04T16:00:00', breaks: [{ duration: 30 }] },
    { id: '43', breaks: [{ duration: 25 }] },
    { id: '44' },
    {
      id: '41',
      start: '2026-03-04T08:00:00',
      end: '2026-03-04T15:00:00.000',
      breaks: [{ start: '2026-03-04T12:00:00' }],
    },
    {
      positionId: '11',
      startDate: '2026-03-04',
      breaks: [],
      withNotes: [{ note: 'Ask the office', adminOnly: true }],
    },
  ]);
  expect(timeSheet.timeEntries.at(-1)).not.toHaveProperty('id');
});

const { setStartTime, setEndTime } = TimesheetV2Action;
// The columns are saved start, saved end, the edits, then the expected start and end, as day and
// hour in March. The entry belongs to 4 March in each row, but an edit gives just minutes of a
// day, so its date has to follow from the other hours. A start of 30 in the night from the 3rd to
// the 4th means 00:30 on the 4th; in the night from the 4th to the 5th it means 00:30 on the 5th.
test.each([
  [
    'the end of a night that began before',
    '03T22:00',
    '04T06:00',
    [setEndTime({ entryId: saved, endTime: 370 })],
    '03T22:00',
    '04T06:10',
  ],
  ['its start', '03T22:00', '04T06:00', [setStartTime({ entryId: saved, startTime: 30 })], '04T00:30', '04T06:00'],
  [
    'both',
    '03T22:00',
    '04T06:00',
    [setStartTime({ entryId: saved, startTime: 1350 }), setEndTime({ entryId: saved, endTime: 390 })],
    '03T22:30',
    '04T06:30',
  ],
  [
    'the start of a night to come',
    '04T22:00',
    '05T06:00',
    [setStartTime({ entryId: saved, startTime: 30 })],
    '05T00:30',
    '05T06:00',
  ],
  [
    'a forgotten clock-in',
    null,
    '05T06:00',
    [setStartTime({ entryId: saved, startTime: 1320 })],
    '04T22:00',
    '05T06:00',
  ],
  ['a forgotten clock-out', '04T20:00', null, [setEndTime({ entryId: saved, endTime: 60 })], '04T20:00', '05T01:00'],
  [
    'a day that becomes a night',
    '04T06:00',
    '04T14:00',
    [setStartTime({ entryId: saved, startTime: 1320 }), setEndTime({ entryId: saved, endTime: 360 })],
    '04T22:00',
    '05T06:00',
  ],
])(
  'corrected hours stay in their night, and what nobody touched to the second: %s',
  (_, effectiveStart, effectiveEnd, edits, start, end) => {
    // Saved times get 31 seconds. A time that nobody edited must be sent with them, and an edited
    // one with `:00.000`, which tells a kept value from one that was rebuilt out of minutes.
    const on = (time: string | null) => time && `2026-03-${time}:31`;
    const one = entry('41', '2026-03-04', {
      effectiveStart: on(effectiveStart),
      effectiveEnd: on(effectiveEnd),
      breaks: [],
    });
    const weeks = [{ weekStart: '2026-03-01', days: [day('2026-03-04', [one])] }];
    const { state, rootOf } = openDay('2026-03-04', { view: { weeks } });
    const edited = reduce(state, ...edits) as StateOf<'dayForm'>;
    const sent = (time: string, before: string | null) => (time === before ? on(time) : `2026-03-${time}:00.000`);
    const times = { start: sent(start, effectiveStart), end: sent(end, effectiveEnd) };
    expect(getTimeEntryInputs(edited)).toMatchObject([times]);
    const dayOf = (time: string) => (time.startsWith('04') ? undefined : on(time)?.slice(0, 10));
    expect(selectNight(rootOf(edited), saved)).toMatchObject({ startsOn: dayOf(start), endsOn: dayOf(end) });
  },
);

// 1440 is 24 × 60, the midnight at the end of the day, and must not collapse to 0. As a start it
// moves the whole span to the 5th, so the end of 360 is 06:00 on that day. From 0 to 1440 the day
// is full, not empty.
test.each([
  ['as a start', { start: 1440, end: 360 }, '05T00:00', '05T06:00'],
  ['as an end', { start: 960, end: 1440 }, '04T16:00', '05T00:00'],
  ['as the end of a whole day', { start: 0, end: 1440 }, '04T00:00', '05T00:00'],
  ['as an end without a start', { end: 1440 }, undefined, '05T00:00'],
])('midnight, to which a late evening is rounded, ends the day: %s', (_, time, start, end) => {
  const on = (local?: string) => local && `2026-03-${local}:00.000`;
  expect(parseDurationOrSpan(new Date('2026-03-04T00:00'), span(time))).toEqual({ start: on(start), end: on(end) });
});

test('a break outside of its entry isn’t saved, unless it stands there already', () => {
  const { state } = openDay('2026-03-04');
  const breakId = LocalId.existing({ id: '91' });
  // The break now runs from midnight to 12:30 while the entry begins at 08:00. `forbidsSave` holds
  // even when both dialogs are accepted, and `saving` isn't just false afterwards but absent.
  const exchanged = reduce(
    state,
    TimesheetV2Action.setBreakStartTime({ entryId: saved, breakId, startTime: 0 }),
    TimesheetV2Action.saveDay(),
    TimesheetV2Action.acceptDialog('validation'),
    TimesheetV2Action.acceptDialog('save'),
  );
  expect(exchanged).toMatchObject({ validations: [{ reason: 'breakIsOutsideOfShift', forbidsSave: true }] });
  expect(exchanged).not.toHaveProperty('saving');

  // Of two in the same position, each is told whose break can go.
  const shortened = reduce(
    state,
    setEndTime({ entryId: saved, endTime: 730 }),
    setEndTime({ entryId: EntryId.existing({ id: '42' }), endTime: 660 }),
    TimesheetV2Action.saveDay(),
  );
  // Entry 41 ends at 730, or 12:10, in the middle of its break from 12:00 to 12:30. Entry 42 ends
  // at 660, or 11:00, before its break begins, so there the break counts as missed.
  expect(shortened).toMatchObject({ validations: [{ forbidsSave: true }, { hasMissedBreak: true }] });

  // Here the end of 12:10 inside the break comes from the server, not from an edit. Accepting the
  // validation dialog is then enough, so hours that stood like this before don't block the rest of
  // the day.
  const weeks = [
    {
      weekStart: '2026-03-01',
      days: [day('2026-03-04', [entry('41', '2026-03-04', { effectiveEnd: '2026-03-04T12:10:00' })])],
    },
  ];
  const others = reduce(openDay('2026-03-04', { view: { weeks } }).state, TimesheetV2Action.addEntry());
  expect(reduce(others, TimesheetV2Action.acceptDialog('validation'))).toMatchObject({ saving: true });
});

// The saved hours are 480 to 960 and a night from 22:00 on the 4th to 06:00 on the 5th. Hours that
// start at 960 touch the first entry without overlapping it. 300 to 420 lies on the morning of the
// 4th; compared by the clock alone, its hour from 05:00 to 06:00 would seem to fall in the night
// that ends a day later.
test.each([
  ['in the middle of them', 540, 600, true],
  ['right after them', 960, 1020, false],
  ['on the morning before a night', 300, 420, false],
])('new hours beside those that are saved already: %s', (_, startTime, endTime, isTold) => {
  const night = entry('42', '2026-03-04', {
    effectiveStart: '2026-03-04T22:00:00',
    effectiveEnd: '2026-03-05T06:00:00',
    breaks: [],
  });
  const weeks = [{ weekStart: '2026-03-01', days: [day('2026-03-04', [entry('41', '2026-03-04'), night])] }];
  const added = reduce(openDay('2026-03-04', { view: { weeks } }).state, TimesheetV2Action.addEntry());
  const entryId = EntryId.new({ uuid: Object.keys((added as StateOf<'dayForm'>).dayForm.added)[0] ?? '' });
  const checked = reduce(
    added,
    setStartTime({ entryId, startTime }),
    setEndTime({ entryId, endTime }),
    TimesheetV2Action.saveDay(),
  );
  expect(checked).toMatchObject(isTold ? { validations: [{ reason: 'entriesOverlap' }] } : { saving: true });
});

test('all breaks that are deducted are shown, also where the contract allows one', () => {
  const pause = (id: string, time: string | null) => ({
    id,
    effectiveStart: time && `2026-03-04T${time}:00:00`,
    effectiveEnd: time && `2026-03-04T${time}:15:00`,
    effectiveDuration: 15,
  });
  const one = entry('41', '2026-03-04', { breaks: [pause('91', '10'), pause('92', '12'), pause('93', null)] });
  // One break is allowed, three are saved. Cutting the list to the contract would hide breaks that
  // still count against the hours.
  const contract = { employeePayCycleId: '1', allowMultipleBreaks: false };
  const { state, rootOf } = openDay('2026-03-04', {
    view: { weeks: [{ weekStart: '2026-03-01', days: [day('2026-03-04', [one])] }] },
    user: { employee: { effectivePositions: [position('12', { contract })] } },
  });
  expect(selectEntry(rootOf(state), saved)?.breaks.map(({ time }) => time)).toEqual([
    span({ start: 600, end: 615 }),
    span({ start: 720, end: 735 }),
    PartialDurationOrSpan.duration({ minutes: 15 }),
  ]);
});

test('edits of breaks outlive a save by another phone, which gives all breaks new ids, and one of their own', () => {
  const pause = (id: string, start: string, end: string) => ({
    id,
    effectiveStart: `2026-03-04T${start}:00`,
    effectiveEnd: `2026-03-04T${end}:00`,
  });
  const viewWith = (...breaks: object[]) => ({
    weeks: [{ weekStart: '2026-03-01', days: [day('2026-03-04', [entry('41', '2026-03-04', { breaks })])] }],
  });
  const { loadView, removeBreak, setBreakEndTime, addBreak, acceptDialog, saveDayFailed } = TimesheetV2Action;
  const breaksOf = (state: TimesheetV2State) =>
    getTimeEntryInputs(state as StateOf<'dayForm'>)[0]?.breaks?.map((one) => one?.end?.slice(11, 16));
  // The break at 10:00 is removed, the one at 12:00 now ends at 740, or 12:20, and one from 14:00
  // to 14:10 is new.
  const edited = reduce(
    openDay('2026-03-04', { view: viewWith(pause('91', '10:00', '10:15'), pause('92', '12:00', '12:30')) }).state,
    removeBreak({ entryId: saved, breakId: LocalId.existing({ id: '91' }) }),
    setBreakEndTime({ entryId: saved, breakId: LocalId.existing({ id: '92' }), endTime: 740 }),
    addBreak({ entryId: saved, initialData: span({ start: 840, end: 850 }) }),
  );
  // Same times, new ids: 91 and 92 have become 93 and 94. Edits kept by id have to be carried over
  // to the breaks at the same times, or the removed one would come back.
  const renewed = sheetView(viewWith(pause('93', '10:00', '10:15'), pause('94', '12:00', '12:30')));
  expect(breaksOf(reduce(edited, loadView(renewed as never)))).toEqual(['12:20', '14:10']);

  // An unknown failure leaves open whether the save arrived. The later view shows that it did,
  // with breaks at the edited times under new ids, so the added break must be taken for the one at
  // 14:00 and not sent twice.
  const editedOn = reduce(
    edited,
    acceptDialog('save'),
    saveDayFailed({ type: 'unknown' }),
    setEndTime({ entryId: saved, endTime: 900 }),
  );
  const arrived = sheetView(viewWith(pause('95', '12:00', '12:20'), pause('96', '14:00', '14:10')));
  expect(breaksOf(reduce(editedOn, loadView(arrived as never)))).toEqual(['12:20', '14:10']);

  // The break at 12:00 now begins at 12:05, so the edit of its end no longer fits. It is given up
  // with a message, and the server's 12:30 stands. The removal of the break at 10:00 still has its
  // match and holds, and the added break stays.
  const metHalfway = sheetView(viewWith(pause('97', '10:00', '10:15'), pause('98', '12:05', '12:30')));
  const told = reduce(edited, loadView(metHalfway as never));
  expect(told).toMatchObject({ failure: { type: 'failed' } });
  expect(breaksOf(told)).toEqual(['12:30', '14:10']);
});

test('what was taken back after a save that may have arrived is saved as it was before', () => {
  const { setStartTime, acceptDialog, saveDayFailed, loadView } = TimesheetV2Action;
  // A start of 540 was sent and may have arrived, then it went back to 480. That equals the view
  // from before the save, yet it must be kept as an edit: the server holds 09:00 by now, which
  // would otherwise stay.
  const takenBack = reduce(
    openDay('2026-03-04').state,
    setStartTime({ entryId: saved, startTime: 540 }),
    acceptDialog('save'),
    saveDayFailed({ type: 'unknown' }),
    setStartTime({ entryId: saved, startTime: 480 }),
  );
  const arrived = entry('41', '2026-03-04', { effectiveStart: '2026-03-04T09:00:00' });
  const weeks = [{ weekStart: '2026-03-01', days: [day('2026-03-04', [arrived])] }];
  const state = reduce(takenBack, loadView(sheetView({ weeks }) as never)) as StateOf<'dayForm'>;
  expect(getTimeEntryInputs(state)).toMatchObject([{ start: '2026-03-04T08:00:00.000' }]);
});

// The punch has a start and no end. Quick fill has entered 08:00 to 12:00, so somebody who comes
// at 07:55 is still there during these hours, while 12:30 lies after them.
test.each([
  ['who clocks in a little early', '07:55', true],
  ['who comes back after the entered hours', '12:30', false],
])('a punch that arrives while the day is filled in: %s', (_, start, isTold) => {
  const punch = entry('46', '2026-03-05', { effectiveStart: `2026-03-05T${start}:00`, effectiveEnd: null, breaks: [] });
  const weeks = [{ weekStart: '2026-03-01', days: [day('2026-03-05', [punch], [shift('61'), shift('62')])] }];
  const filled = reduce(openDay('2026-03-05').state, TimesheetV2Action.quickFill());
  const met = reduce(filled, TimesheetV2Action.loadView(sheetView({ weeks }) as never)) as StateOf<'dayForm'>;
  expect(Boolean(met.failure)).toBe(isTold);
});

describe('while an edit of the day isn’t saved', () => {
  const A = TimesheetV2Action;
  const corrected = { effectiveEnd: '2026-03-04T14:00:00' };
  const comment = { notes: [{ id: '82', note: 'You left at 2' }] };
  const end = A.setEndTime({ entryId: saved, endTime: 990 });
  const remove = A.removeEntry({ entryId: saved });
  const breakId = LocalId.existing({ id: '91' });
  const movedBreak = { id: '92', effectiveStart: '2026-03-04T13:00:00', effectiveEnd: '2026-03-04T13:45:00' };
  const newsOf = (fields: object) => {
    const weeks = [{ weekStart: '2026-03-01', days: [day('2026-03-04', [entry('41', '2026-03-04', fields)])] }];
    return A.loadView(sheetView({ weeks }) as never);
  };

  // A message is due just where the news meets the edit. 990 is 16:30, so a saved end of 14:00
  // clashes with it, while 16:30 from elsewhere agrees, and a new start or comment leaves it
  // alone. A removal is stricter: even a comment on the entry calls it off, as it would be lost
  // with the entry.
  test.each<[string, TimesheetV2Action, object, boolean]>([
    ['the end that is edited', end, corrected, true],
    ['the end, to what is entered here', end, { effectiveEnd: '2026-03-04T16:30:00' }, false],
    ['the start, which nobody touched', end, { effectiveStart: '2026-03-04T07:00:00' }, false],
    ['nothing but a comment', end, comment, false],
    ['the hours of an entry that is removed', remove, corrected, true],
    ['a comment on an entry that is removed', remove, comment, true],
    ['nothing of an entry that is removed', remove, {}, false],
    ['the break that is taken out', A.removeBreak({ entryId: saved, breakId }), { breaks: [movedBreak] }, true],
    ['a break, which nobody touched', end, { breaks: [movedBreak] }, false],
    [
      'another position than is chosen',
      A.selectPosition({ entryId: saved, positionId: '12,52' }),
      { jobId: '33' },
      true,
    ],
  ])('somebody else changes %s', (_, edit, fields, isTold) => {
    const edited = reduce(openDay('2026-03-04').state, edit) as StateOf<'dayForm'>;
    const met = reduce(edited, newsOf(fields)) as StateOf<'dayForm'>;
    expect(met.failure).toEqual(
      isTold ? { type: 'failed', reason: expect.stringMatching(/^This has changed/) } : undefined,
    );
    // What was to be removed is back, as it is now.
    expect(getTimeEntryInputs(met)).toHaveLength(edit === remove && !isTold ? 0 : 1);
    // It has been said.
    const { failure: _failure, ...looked } = met;
    expect(reduce(looked, newsOf(fields))).not.toHaveProperty('failure');
  });

  test('what came while the comments were open is shown on the way back, and said before the day is saved', () => {
    const { viewEntryComments, goBack, quickFill } = A;
    const { state, rootOf } = openDay('2026-03-04');
    // The change arrives while the comments are open, and quick fill after the way back must not
    // use up the message. The saved 480 to 840 is shown beside the edit at once, and the next view
    // still raises the failure.
    const back = reduce(state, end, viewEntryComments({ entryId: saved }), newsOf(corrected), goBack(), quickFill());
    expect(selectSavedInstead(rootOf(back), saved)).toEqual({ time: span({ start: 480, end: 840 }) });
    expect(reduce(back, newsOf(corrected))).toMatchObject({ failure: { type: 'failed' } });
  });
});

test.each([
  ['a time', TimesheetV2Action.setEndTime({ entryId: saved, endTime: 900 })],
  [
    'a break',
    TimesheetV2Action.setBreakEndTime({ entryId: saved, breakId: LocalId.existing({ id: '91' }), endTime: 780 }),
  ],
  ['a duration', TimesheetV2Action.setTimeDuration({ entryId: EntryId.existing({ id: '45' }), duration: 60 })],
])('a save that nobody received is no success: %s', (_, edit) => {
  // Without start and end but with 435 paid minutes, the entry is read as a duration, so setting
  // one is accepted even though the contract keeps times.
  const paidOnly = entry('45', '2026-03-04', { effectiveStart: null, effectiveEnd: null, breaks: [] });
  const weeks = [{ weekStart: '2026-03-01', days: [day('2026-03-04', [entry('41', '2026-03-04'), paidOnly])] }];
  const edited = reduce(openDay('2026-03-04', { view: { weeks } }).state, edit);
  const sent = reduce(edited, TimesheetV2Action.acceptDialog('save'));
  // A lost answer makes the reducer ask for the sheet as it is now. The test takes the success
  // creator of that command and plays the server. As the sheet comes back unchanged, the save
  // can't have arrived, and the edits must be there in full.
  const ask = commandOf(timesheetV2Reducer(sent, TimesheetV2Action.saveDayFailed({ type: 'lost' })));
  const { successActionCreator: answer } = ask as unknown as {
    successActionCreator: (data: object) => TimesheetV2Action;
  };
  const asBefore = { timeSheet: { timeSheetViewForEmployee: sheetView({ weeks }) } };
  expect(reduce(sent, answer(asBefore))).toEqual({ ...edited, saving: false, failure: { type: 'failed' } });
});

// 540 to 660 is 09:00 to 11:00. The first answer holds an entry with these very times, the
// position and the job, so sending it again would make a second one. In the other the start is
// 08:00, so the entry came from elsewhere and the save is told as failed.
test.each([
  ['is taken for one’s own when it holds all that was sent', '09:00', '11:00', { dayForm: { added: {} } }],
  ['is nothing of one’s own otherwise', '08:00', '11:00', { failure: { type: 'failed' } }],
])('an entry that came while the answer of a save got lost %s', (_, start, end, expected) => {
  const added = reduce(openDay('2026-03-04').state, TimesheetV2Action.addEntry()) as StateOf<'dayForm'>;
  const entryId = EntryId.new({ uuid: Object.keys(added.dayForm.added)[0] ?? '' });
  const sent = reduce(
    added,
    setStartTime({ entryId, startTime: 540 }),
    setEndTime({ entryId, endTime: 660 }),
    TimesheetV2Action.acceptDialog('save'),
  );
  const ask = commandOf(timesheetV2Reducer(sent, TimesheetV2Action.saveDayFailed({ type: 'lost' })));
  const { successActionCreator: answer } = ask as unknown as {
    successActionCreator: (data: object) => TimesheetV2Action;
  };
  const [effectiveStart, effectiveEnd] = [`2026-03-04T${start}:00`, `2026-03-04T${end}:00`];
  const times = { positionId: '11', jobId: '32', effectiveStart, effectiveEnd, breaks: [] };
  const news = entry('46', '2026-03-04', times);
  const weeks = [{ weekStart: '2026-03-01', days: [day('2026-03-04', [entry('41', '2026-03-04'), news])] }];
  const now = { timeSheet: { timeSheetViewForEmployee: sheetView({ weeks }) } };
  expect(reduce(sent, answer(now))).toMatchObject(expected);
});

test('an answer for a sheet that was left changes nothing in the one opened since', () => {
  const { state } = openDay('2026-03-04');
  const sent = timesheetV2Reducer(state, TimesheetV2Action.acceptDialog('save'));
  const { successActionCreator: answer } = commandOf(sent) as unknown as {
    successActionCreator: (data: object) => TimesheetV2Action;
  };
  // The answer belongs to the save that made it. Applied to the state that waits for it, it brings
  // the new total of 1. Applied to a day opened since, with no save under way, it must leave that
  // very object alone, although the sheet has the same id.
  const saveAnswer = answer({ timeSheet: { saveTimeSheet: sheetView({ totalPaidTime: 1 }) } });
  expect(reduce(stateOf(sent), saveAnswer)).toMatchObject({ view: { restOfView: { totalPaidTime: 1 } } });
  const other = reduce(openDay('2026-03-04').state, TimesheetV2Action.addEntry());
  expect(timesheetV2Reducer(other, saveAnswer)).toBe(other);
});

// The flag moves the disclaimer from the save to the submission. The last two columns are what
// saving the day and submitting the sheet lead to.
test.each([
  ['is agreed to with each save', [], true, 'disclaimer', 'sent'],
  ['is agreed to on submission, where that is a step of its own', [autoSubmitOff], true, 'sent', 'disclaimer'],
  ['stops nobody where there is none', [], false, 'sent', 'sent'],
  ['stops nobody on submission where there is none', [autoSubmitOff], false, 'sent', 'sent'],
])('the disclaimer %s', (_, featureFlags, hasDisclaimer, onSave, onSubmit) => {
  const { state } = open({ user: { organization: { config: { featureFlags } } } });
  const legalDisclaimer = { id: '1', text: 'True', agreeTerm: 'Yes' };
  const ready = hasDisclaimer ? reduce(state, TimesheetV2Action.loadLegalDisclaimer(legalDisclaimer)) : state;
  // An instruction of `action` is read as the step to the disclaimer, and another one as the
  // request to the server. The commands are looked at, not run.
  const comesOf = (before: TimesheetV2State, action: TimesheetV2Action) =>
    commandOf(timesheetV2Reducer(before, action)).instruction === 'action' ? 'disclaimer' : 'sent';
  const opened = reduce(ready, TimesheetV2Action.viewDay({ day: new Date('2026-03-04T00:00') }));
  expect(comesOf(opened, TimesheetV2Action.saveDay())).toBe(onSave);
  expect(comesOf(ready, TimesheetV2Action.submitTimesheet())).toBe(onSubmit);
});

describe('the rights', () => {
  const { TimeEntryEdit, TimeEntryEditApproved, TimeEntryEditLocked } = PermissionEnum;
  const dayWith = (fields: object, view: object = {}, sheet: object = {}) => ({
    currentTimeSheets: [{ id: '3', status: 'ACTIVE', ...sheet }],
    weeks: [{ weekStart: '2026-03-01', days: [day('2026-03-04', [entry('41', '2026-03-04', fields, view)])] }],
  });
  const substitute = { substitute: { substituteSetting: { timeSetting: { canEditTimeSheets: true } } } };
  // The two rows with an assignment differ in the start alone, 05:00 or 08:00, so whether it has
  // begun is what decides.
  const assignment = (startTimeLocal: string) =>
    dayWith({ vacancyDetailId: '71' }, { shifts: [shift('71', { startTimeLocal })] });

  // Position 13 isn't among the worker's 12 and 11. An administrator needs rights in layers:
  // TimeEntryEdit first, and on top of it one right for approved entries and another for a locked
  // sheet, which here is one with the status PROCESSING.
  test.each<[string, Given, boolean]>([
    ['the worker, a saved entry', { view: dayWith({}) }, true],
    ['the worker, an approved entry', { view: dayWith({ status: 'APPROVED' }) }, false],
    ['the worker, an absence', { view: dayWith({ absenceId: '1' }) }, false],
    ['the worker, a position that only others edit', { view: dayWith({ positionId: '13' }) }, false],
    ['a substitute, an assignment that has begun', { view: assignment('2026-03-04T05:00:00'), user: substitute }, true],
    ['a substitute, an assignment to come', { view: assignment('2026-03-04T08:00:00'), user: substitute }, false],
    ['an administrator without the right', { view: dayWith({}), as: ADMIN_TYPE }, false],
    [
      'an administrator, an approved entry',
      { view: dayWith({ status: 'APPROVED' }), as: ADMIN_TYPE, permissions: [TimeEntryEdit] },
      false,
    ],
    [
      'an administrator who may, an approved entry',
      { view: dayWith({ status: 'APPROVED' }), as: ADMIN_TYPE, permissions: [TimeEntryEdit, TimeEntryEditApproved] },
      true,
    ],
    [
      'an administrator, a locked sheet',
      { view: dayWith({}, {}, { status: 'PROCESSING' }), as: ADMIN_TYPE, permissions: [TimeEntryEdit] },
      false,
    ],
    [
      'an administrator who may, a locked sheet',
      {
        view: dayWith({}, {}, { status: 'PROCESSING' }),
        as: ADMIN_TYPE,
        permissions: [TimeEntryEdit, TimeEntryEditLocked],
      },
      true,
    ],
  ])('to change an entry: %s', (_, given, expected) => {
    const { state, rootOf } = openDay('2026-03-04', given);
    expect(selectCanEditTimeEntry(rootOf(state))(saved)).toBe(expected);
  });

  const sheet = (fields: object) => ({ view: { primaryTimeSheet: { id: '3', ...fields } } });
  // Processing still lets the worker add entries, processed doesn't. A lock stops the worker but
  // not an administrator with TimeEntryEdit, and that right doesn't reach a replacement who is no
  // employee.
  test.each<[string, Given, boolean]>([
    ['the worker', {}, true],
    ['the worker, while it is processed', sheet({ status: 'PROCESSING' }), true],
    ['the worker, once it is', sheet({ status: 'PROCESSED' }), false],
    ['the worker, a locked one', sheet({ isLocked: true }), false],
    [
      'an administrator, a locked one',
      { ...sheet({ isLocked: true }), as: ADMIN_TYPE, permissions: [TimeEntryEdit] },
      true,
    ],
    [
      'an administrator, for a substitute',
      { user: { isEmployee: false, isReplacementEmployee: true }, as: ADMIN_TYPE, permissions: [TimeEntryEdit] },
      false,
    ],
  ])('to add entries to a sheet: %s', (_, given, expected) => {
    const { state, rootOf } = open(given);
    expect(selectCanAddEntries(rootOf(state))(new Date('2026-03-04T00:00'))).toBe(expected);
  });

  const contract = (autoFillTimesheet: string | null) => ({ contract: { employeePayCycleId: '1', autoFillTimesheet } });
  const user = (...positions: object[]) => ({ user: { employee: { effectivePositions: positions } } });
  const assigned = {
    weeks: [
      { weekStart: '2026-03-01', days: [day('2026-03-05', [], [shift('61'), shift('62', { vacancyDetailId: '72' })])] },
    ],
  };
  // The last columns are the level for the whole sheet and the days it offers. The strictest
  // contract sets the level, so BY_DAY wins over FULL_AUTO and BY_TIMESHEET, NONE wins over
  // BY_DAY, and null is passed over. The days are offered together or not at all: the assignment
  // on the 5th also takes away the 10th.
  test.each<[string, Given, string, string[] | undefined]>([
    ['all empty days', {}, 'FULL_AUTO', ['2026-03-05', '2026-03-10']],
    [
      'none where one contract forbids it',
      user(position('12'), position('11', contract('BY_DAY'))),
      'BY_DAY',
      undefined,
    ],
    [
      'none where one lets it be done by day, and another by sheet',
      user(position('12', contract('BY_TIMESHEET')), position('11', contract('BY_DAY'))),
      'BY_DAY',
      undefined,
    ],
    [
      'none where one lets nothing be filled in',
      user(position('12', contract('BY_DAY')), position('11', contract('NONE'))),
      'NONE',
      undefined,
    ],
    [
      'all where a contract says nothing',
      user(position('12'), position('11', contract(null))),
      'FULL_AUTO',
      ['2026-03-05', '2026-03-10'],
    ],
    ['none where one day needs more', { view: assigned }, 'FULL_AUTO', undefined],
    ['none while it is processed', sheet({ status: 'PROCESSING' }), 'FULL_AUTO', undefined],
  ])('to fill in the schedule: %s', (_, given, level, days) => {
    const { state, rootOf } = open(given);
    expect(selectEmployeeAutoFill(rootOf(state))).toBe(level);
    expect(selectTimesheetV2Overview(rootOf(state)).autoFillableDays).toEqual(days);
  });
});

describe('what the pages show', () => {
  // Untouched, the day is 2 × 435 = 870 minutes, or 14.5 hours. With an end of 1020, entry 41 has
  // 540 minutes less 30 for the break and 15 unpaid: 495, or 8.25 hours, beside 7.25 for the
  // other. With 961 it is 481 − 45 = 436, which the valid durations round to 450, or 7.5 hours, so
  // the sum is 14.75.
  test.each([
    ['the server’s own time, untouched', [], 14.5],
    [
      'a changed entry without its unpaid time and break',
      [TimesheetV2Action.setEndTime({ entryId: saved, endTime: 1020 })],
      15.5,
    ],
    [
      'a duration that the organisation rounds',
      [TimesheetV2Action.setEndTime({ entryId: saved, endTime: 961 })],
      14.75,
    ],
    ['a removed entry no more', [TimesheetV2Action.removeEntry({ entryId: saved })], 7.25],
  ])('the day’s paid hours: %s', (_, actions, expected) => {
    const { state, rootOf } = openDay('2026-03-04');
    expect(selectDay(rootOf(reduce(state, ...actions))).totalPaidTime).toBe(expected);
  });

  test('only a day that all three lists of valid times know is rounded', () => {
    const snap = (view: object) => {
      const { state, rootOf } = openDay('2026-03-04', { view });
      // 440 lies in the range that becomes 450. Once the valid durations are for 5 March, just two
      // lists still know the 4th, and the start stays 440.
      return selectEntry(rootOf(state), saved)?.positionInformation?.snapStartTime(440);
    };
    expect([snap({}), snap({ validDurations: valid('1', '2026-03-05') })]).toEqual([450, 440]);
  });

  test('an entry stays the same record while another is edited', () => {
    const { state, rootOf } = openDay('2026-03-04');
    const other = EntryId.existing({ id: '42' });
    const before = selectEntry(rootOf(state), saved);
    const edited = reduce(state, TimesheetV2Action.setEndTime({ entryId: other, endTime: 900 }));
    expect(selectEntry(rootOf(edited), saved)).toBe(before);
    expect(selectEntry(rootOf(edited), other)).toMatchObject({ time: { end: 900 } });
    // The status describes the hours on the server, so an entry with edits shows none.
    expect(selectEntry(rootOf(edited), other)).not.toHaveProperty('status');
  });

  test('the summary counts the hours by position and job', () => {
    const { state, rootOf } = open();
    // The paid total is the sheet's 1305 minutes, or 21.75 hours, while the work time adds up the
    // entries: 4 × 435 = 1740, or 29 hours. Unpaid are 4 × 15 minutes, and scheduled are three
    // shifts of 240. The entries share position 12 and job 31, so one job holds the whole work
    // time.
    expect(selectSummary(rootOf(state))).toMatchObject({
      totalPaidTime: 21.75,
      totalUnpaidTime: 1,
      scheduledTime: 12,
      workTime: 29,
      positions: [{ jobs: [{ time: 29 }] }],
    });
  });
});

// The right to change hours counts just for somebody who looks at the sheet as an administrator;
// in the worker's own interface it changes nothing.
test.each<[string, Given, boolean]>([
  ['the worker', {}, false],
  ['an administrator', { as: ADMIN_TYPE }, false],
  ['an administrator who may change hours', { as: ADMIN_TYPE, permissions: [PermissionEnum.TimeEntryEdit] }, true],
  ['the worker, whatever they may do', { permissions: [PermissionEnum.TimeEntryEdit] }, false],
])('to delete somebody else’s comment: %s', (_, given, expected) => {
  const { state, rootOf } = open(given);
  expect(selectComments(rootOf(state)).comments).toMatchObject([{ contents: 'Hello', canBeDeleted: expected }]);
});

test('comments show at once, and their answers may come in any order', () => {
  const { state, rootOf } = open();
  const add = (uuid: string) => TimesheetV2Action.addComment({ uuid, contents: uuid, adminOnly: false });
  // The id is also the day of creation, so once answered, note 2 is younger than note 1 and stands
  // before it.
  const note = (id: string) => ({ id, note: id, timeSheetId: '3', createdUtc: `2026-03-0${id}T00:00:00Z` }) as never;
  const answer = (uuid: string) =>
    TimesheetV2Action.addCommentComplete({ uuid, result: MutationResult.success({ value: note(uuid) }) });
  const existing = LocalId.existing({ id: '81' });
  const shown = (timesheet: TimesheetV2State) =>
    selectComments(rootOf(timesheet)).comments.map(({ contents }) => contents);

  const sent = reduce(state, add('1'), add('2'), TimesheetV2Action.deleteComment({ commentId: existing }));
  expect(shown(sent)).toEqual(['1', '2']);
  const answered = reduce(sent, answer('2'), answer('1'));
  expect(shown(answered)).toEqual(['2', '1']);
  const failed = { commentId: '81', timeSheetId: '3', result: MutationResult.failure() };
  // A refused deletion brings the comment back to its place and is kept under `error`, with
  // nothing left in flight.
  const refused = reduce(answered, TimesheetV2Action.deleteCommentComplete(failed));
  expect(shown(refused)).toEqual(['2', '1', 'Hello']);
  expect(refused).toMatchObject({ commentQueue: { inFlight: [], error: [{ commentId: '81' }] } });
});
