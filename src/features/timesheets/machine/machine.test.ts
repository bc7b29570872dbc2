import type { PermissionEnum } from '#/core/api/schema.generated';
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
  selectSummary,
  selectTimesheetV2Overview,
  TimesheetV2Action,
  type TimesheetV2State,
  timesheetV2Reducer,
} from '.';
import { Loaded } from './TimesheetV2State';
import { timesheetV2States } from './timesheetV2Reducer';
import { unzipView, zipUpView } from './unzipView';

const { ADMIN_TYPE, EMPLOYEE_TYPE } = UserInterfaceType;
const period = { id: '7', payCycleId: '1', startDate: '2026-03-02', endDate: '2026-03-11', payDate: '2026-03-20' };

const job = (id: string, isPrimary: boolean, endDate = '2026-06-30') => ({
  isPrimary,
  startDate: '2025-07-01',
  endDate,
  job: { id, name: `Job ${id}` },
});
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
const day = (date: string, timeEntries: object[] = [], shifts: object[] = []) => ({
  date,
  timeEntries,
  scheduleDate: { date, shifts, dailyExpectations: [] },
});
const valid = (id: string, date: string) => [
  { id, validFor: [`${date}|12`], times: [{ min: 430, max: 440, val: 450 }] },
];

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
        day('2026-03-03', [entry('43', '2026-03-03')]),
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

const reduce = (state: TimesheetV2State | undefined, ...actions: TimesheetV2Action[]) =>
  actions.reduce<TimesheetV2State>(
    (before, action) => stateOf(timesheetV2Reducer(before, action)),
    state ?? stateOf(timesheetV2Reducer(undefined, TimesheetV2Action.reset())),
  );

type StateOf<Type> = Extract<TimesheetV2State, { type: Type }>;
const openDay = (date: string, given?: Given) => {
  const { state, rootOf } = open(given);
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
