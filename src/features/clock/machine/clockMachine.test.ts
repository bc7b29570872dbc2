/*
 * Drives clockReducer with its own actions and checks the states that come out, without a store or
 * a server. Small builders make memberships, assignments and statuses; open feeds them to a fresh
 * clock as server data, and run plays further actions on the result. Tables then check which flow
 * a series of choices leads to, which clock the data opens, how work ends, and what getClockStatus
 * says. Ids tie the fixtures together: a status or an assignment belongs to the membership whose
 * id it carries.
 */
import { ClockEventAction, TimeEntryClockState } from '#/core/api/schema.generated';
import { now, setDate } from '../../../../testing/clock';
import type { AssignmentItem, ClockStatusRecord, EmployeeMembership, SubstituteMembership } from '.';
import { ClockAction, type ClockState, clockReducer, getClockStatus, selectOrgId } from '.';

// The fixtures lie on fixed days, so what counts as last night's or today's work must not hang on
// the day on which the tests run.
beforeAll(() => setDate(now));

const { ClockIn, ClockOut, StartBreak, SwitchJobs } = ClockEventAction;

interface PositionOptions {
  jobs?: string[];
  locations?: string[];
  isCheckInOnly?: boolean;
  hideBreaksOnClock?: boolean;
  ignoreIPRestrictions?: boolean;
}
const named = (id: string) => ({ id, name: `Name of ${id}` });
/**
 * Without options a position has one job and one place, so nothing is left to choose in it.
 * Options other than jobs, locations and isCheckInOnly land in contract. The link between position
 * and job has an id of its own, so that it can't pass for the job's.
 */
const position = (
  id: string,
  { jobs = ['job'], locations = ['school'], isCheckInOnly, ...contract }: PositionOptions = {},
) => ({
  ...{ id, title: id, positionType: named('type'), timeIsTracked: true, isCheckInOnly, contract },
  locations: locations.map(named),
  currentEffectivePositionJobs: jobs.map((job) => ({ id: `link ${job}`, isPrimary: false, job: named(job) })),
});
/**
 * The district follows from the id, so two memberships are in different districts unless they
 * share an id, as in sameMember.
 */
const employee = (id: string, ...effectivePositions: ReturnType<typeof position>[]): EmployeeMembership => ({
  ...{ id, orgId: `district of ${id}`, organization: { name: 'District' }, effectivePositions },
});
const substitute = (id: string, hideBreaksOnClock = false): SubstituteMembership => ({
  ...{ id, orgId: `district of ${id}`, organization: { name: 'District' } },
  substituteSetting: { timeSetting: { canUseAppClock: true, hideBreaksOnClock } },
});
/**
 * A flow gives this id as its vacancyDetailId; the assignment behind it is called A plus the id,
 * so that the two can't be mistaken for each other. Without times it lasts from 08:00 to 15:00.
 */
const assignment = (
  id: string,
  employeeId: string,
  [startTimeLocal, endTimeLocal] = ['2026-03-04T08:00:00', '2026-03-04T15:00:00'],
): AssignmentItem => ({
  ...{ id, orgId: `district of ${employeeId}`, startTimeLocal, endTimeLocal },
  ...{ assignmentId: `A${id}`, assignment: { id: `A${id}`, employeeId }, location: named('school') },
  vacancy: { absence: null, position: { id: 'taught', title: 'Teacher' } },
});
/**
 * Clocked out, on a network that may clock, unless the values say otherwise: they are spread last
 * and so win.
 */
const status = (employeeId: string, values: Partial<ClockStatusRecord> = {}): ClockStatusRecord => ({
  ...{ id: employeeId, employeeId, orgId: `district of ${employeeId}`, ipIsValidForClock: true },
  ...{ totalWorkTimeForDayMinutes: 0, totalWorkTimeForWeekMinutes: 0 },
  ...{ currentState: TimeEntryClockState.ClockedOut, expectedAction: ClockIn, ...values },
});
const nothing = { positionId: null, jobId: null, locationId: null, clockInTimeLocal: null };
/**
 * Somebody at work since 07:00, with no position, job or place named. What a test gives is spread
 * last, so a null takes even the default start away, as in 'the start is missing'.
 */
const running = (employeeId: string, clockedInInfo: Partial<ClockStatusRecord['clockedInInfo']>) =>
  status(employeeId, {
    currentState: TimeEntryClockState.ClockedIn,
    clockedInInfo: {
      ...{ ...nothing, clockInTimeLocal: '2026-03-04T07:00:00' },
      ...{ lastClockEventTimeLocal: '2026-03-04T07:00:00', ...clockedInInfo },
    },
  });

interface Known {
  employees?: EmployeeMembership[];
  substitutes?: SubstituteMembership[];
  assignments?: AssignmentItem[];
  /**
   * These replace the default statuses as a whole, so a case with two memberships lists both, as
   * with status('one') beside running('sub').
   */
  statuses?: ClockStatusRecord[];
}
type Action = ReturnType<(typeof ClockAction)[keyof typeof ClockAction]>;
/**
 * An action of type 'any' is none of the clock's, so the reducer answers with its initial state,
 * which is still loading.
 */
const run = (actions: Action[], start?: ClockState) =>
  actions.reduce<ClockState>(clockReducer, start ?? clockReducer(undefined, { type: 'any' }));

function open({ employees = [], substitutes = [], assignments = [], statuses }: Known) {
  // Everybody is clocked out unless the case says otherwise. With nobody known this is an empty
  // list, from which 'nobody' gets its error about missing statuses.
  const known = statuses ?? [...employees, ...substitutes].map(({ id }) => status(id));
  return run([
    ClockAction.setSubstitutes(substitutes),
    ClockAction.setStatus({ clockStatus: known, checkInState: [], availableCorrections: [] }),
    ClockAction.setAssignments(assignments),
    ClockAction.setEmployees(employees),
  ]);
}
/**
 * Gives undefined while the clock loads or shows an error. toMatchObject fails on that, so a row
 * can't pass by ending in such a state.
 */
const flowOf = (state: ClockState) => ('data' in state && 'flow' in state.data ? state.data.flow : undefined);

const select = ClockAction.selectAction;
const back = ClockAction.goBack();
const one = employee('one', position('cook'));
/**
 * The first position leaves nothing to choose, the second has two jobs. After guard and bus the
 * only place is taken by itself, so one step back passes over it and stops at the jobs.
 */
const twoPositions = employee('two', position('cook'), position('guard', { jobs: ['gate', 'bus'] }));
/**
 * One position but two places, so a choice remains once the position is taken.
 */
const checkIn = employee('three', position('crossing', { isCheckInOnly: true, locations: ['east', 'west'] }));
/**
 * What the position cook comes to, both in one and in twoPositions. Running work is taken over
 * only if its ids are still on offer, hence the row with the job 'gone'.
 */
const work = { positionId: 'cook', jobId: 'job', locationId: 'school' };
const both = { employees: [one], substitutes: [substitute('sub')], assignments: [assignment('day', 'sub')] };
/**
 * Crosses midnight, so it belongs to today's work although it began the day before. The work in
 * sinceLastNight begins at 21:55, five minutes early.
 */
const night = assignment('night', 'sub', ['2026-03-03T22:00:00', '2026-03-04T06:00:00']);
const sinceLastNight = running('sub', { positionId: 'taught', clockInTimeLocal: '2026-03-03T21:55:00' });
const match = {
  ...assignment('match', 'sub', ['2026-03-04T16:00:00', '2026-03-04T18:00:00']),
  vacancy: { absence: null, position: { id: 'coached', title: 'Coach' } },
};
/**
 * The two differ in their position, taught and coached, by which running work finds its own.
 */
const twoJobs = { substitutes: [substitute('sub')], assignments: [assignment('day', 'sub'), match] };
/**
 * Has the same position as today's work but was over the day before, so work that began at 07:00
 * today must not be taken for it.
 */
const yesterday = assignment('yesterday', 'sub', ['2026-03-03T08:00:00', '2026-03-03T15:00:00']);
/**
 * All in one position, so the start of the work has to decide. For 09:10 the first was over at
 * 08:50 and the second lasts until 09:50, so the second is taken.
 */
const periods = [
  assignment('first', 'sub', ['2026-03-04T08:00:00', '2026-03-04T08:50:00']),
  assignment('second', 'sub', ['2026-03-04T09:00:00', '2026-03-04T09:50:00']),
  assignment('third', 'sub', ['2026-03-04T10:00:00', '2026-03-04T10:50:00']),
];
/** Two jobs in one position: who comes at 11:20 may be late for one, or early for the other. */
const halves = [
  assignment('morning', 'sub', ['2026-03-04T08:00:00', '2026-03-04T11:30:00']),
  assignment('noon', 'sub', ['2026-03-04T11:30:00', '2026-03-04T15:00:00']),
];
const untitled = { ...assignment('day', 'sub'), vacancy: { absence: null, position: { id: 'taught', title: null } } };
/**
 * With halves, 07:55 comes before both and gives the morning. 11:20 is ten minutes before the one
 * ends and the other begins, so the clock asks.
 */
const since = (time: string) => ({ positionId: 'taught', clockInTimeLocal: `2026-03-04T${time}:00` });
/**
 * Employee and substitute under one id: there is no membership to choose, so the clock asks for
 * the position at once.
 */
const sameMember = { employees: [one], substitutes: [substitute('one')], assignments: [assignment('day', 'one')] };

// Each row has a name, what the server knows, the actions, and a part of the flow that must come
// out. In the rows that check it, displayToUser is true where the clock made a new choice by
// itself, and false where it took over running work.
test.each<[string, Known, Action[], object]>([
  ['a single choice is taken by itself', { employees: [one] }, [select(ClockIn)], { ...work, displayToUser: true }],
  ['going back skips what was taken by itself', { employees: [one] }, [select(ClockIn), back], { type: 'none' }],
  [
    'going back stops at the last real choice',
    { employees: [twoPositions] },
    [select(ClockIn), ClockAction.selectPosition('guard'), ClockAction.selectJob('bus'), back],
    { type: 'selectingJob', positionId: 'guard' },
  ],
  [
    'running work is taken over',
    { employees: [twoPositions], statuses: [running('two', work)] },
    [select(ClockOut)],
    { type: 'employee', ...work, displayToUser: false },
  ],
  [
    'and given back whole',
    { employees: [twoPositions], statuses: [running('two', work)] },
    [select(ClockOut), back],
    { type: 'none' },
  ],
  [
    'running work with a job that is gone is chosen anew',
    { employees: [twoPositions], statuses: [running('two', { ...work, jobId: 'gone' })] },
    [select(ClockOut)],
    { type: 'selectingPosition' },
  ],
  [
    'switching jobs never takes over',
    { employees: [twoPositions], statuses: [running('two', work)] },
    [select(SwitchJobs)],
    { type: 'selectingPosition' },
  ],
  [
    'a position to check in to needs no job',
    { employees: [checkIn] },
    [select(ClockIn)],
    { type: 'selectingLocation' },
  ],
  [
    'and going back leads to the positions',
    { employees: [checkIn] },
    [select(ClockIn), back],
    { type: 'selectingPosition' },
  ],
  ['one can’t clock out of it', { employees: [checkIn] }, [select(ClockOut)], { type: 'selectingEmployee' }],
  [
    'a network that may not clock keeps the clock from choosing',
    { employees: [one], statuses: [status('one', { ipIsValidForClock: false })] },
    [select(ClockIn)],
    { type: 'selectingPosition' },
  ],
  ['who is both chooses the membership', both, [select(ClockIn)], { type: 'selectingEmployee' }],
  [
    'a substitute’s membership leads to its only assignment',
    both,
    [select(ClockIn), ClockAction.selectEmployee('sub')],
    { type: 'substitute', vacancyDetailId: 'day' },
  ],
  ['who is both in one chooses between them', sameMember, [select(ClockIn)], { type: 'selectingPosition' }],
  [
    'a running assignment that the server names is taken over',
    { ...both, statuses: [status('one'), running('sub', { vacancyDetailId: 'day' })] },
    [select(ClockOut)],
    { type: 'substitute', vacancyDetailId: 'day', displayToUser: false },
  ],
  [
    'last night’s assignment is taken over, whatever comes today',
    {
      substitutes: [substitute('sub')],
      assignments: [night, assignment('day', 'sub')],
      statuses: [sinceLastNight],
    },
    [select(ClockOut)],
    { type: 'substitute', vacancyDetailId: 'night' },
  ],
  [
    'of two assignments, the one at the position in which somebody works is taken over',
    { ...twoJobs, statuses: [running('sub', { positionId: 'coached' })] },
    [select(ClockOut)],
    { type: 'substitute', vacancyDetailId: 'match' },
  ],
  [
    'and of several periods, the first that wasn’t over when the work began',
    { substitutes: [substitute('sub')], assignments: periods, statuses: [running('sub', since('09:10'))] },
    [select(StartBreak)],
    { type: 'substitute', vacancyDetailId: 'second' },
  ],
  [
    'also by who could clock as an employee',
    { ...twoJobs, employees: [one], statuses: [status('one'), running('sub', { positionId: 'coached' })] },
    [select(ClockOut)],
    { type: 'substitute', vacancyDetailId: 'match' },
  ],
  [
    'of two jobs in one position, the first is taken over by who came for it',
    { substitutes: [substitute('sub')], assignments: halves, statuses: [running('sub', since('07:55'))] },
    [select(ClockOut)],
    { type: 'substitute', vacancyDetailId: 'morning' },
  ],
  [
    'and who came between them says which it is',
    { substitutes: [substitute('sub')], assignments: halves, statuses: [running('sub', since('11:20'))] },
    [select(ClockOut)],
    { type: 'selectingAssignment' },
  ],
  [
    'also with work as an employee',
    {
      employees: [one],
      substitutes: [substitute('sub')],
      assignments: halves,
      statuses: [status('one'), running('sub', since('11:20'))],
    },
    [select(ClockOut), ClockAction.selectOrgAssignment('noon'), back],
    { type: 'selectingOrgAssignment', employeeId: 'sub' },
  ],
  [
    'a position without a title can be clocked in to',
    { substitutes: [substitute('sub')], assignments: [untitled] },
    [select(ClockIn)],
    { type: 'substitute', vacancyDetailId: 'day' },
  ],
  [
    'work that the office has called off is ended without an assignment, also when yesterday’s was the same',
    { ...twoJobs, assignments: [yesterday, match], statuses: [running('sub', { positionId: 'taught' })] },
    [select(ClockOut)],
    { type: 'substitute', employeeId: 'sub', vacancyDetailId: undefined },
  ],
  [
    'but not by who has begun today’s since',
    {
      substitutes: [substitute('sub')],
      assignments: [night, assignment('day', 'sub')],
      statuses: [running('sub', { positionId: 'taught' })],
    },
    [select(ClockOut)],
    { type: 'substitute', vacancyDetailId: 'day' },
  ],
  [
    'a substitute’s break is for assignments that have breaks',
    {
      substitutes: [substitute('sub'), substitute('other', true)],
      assignments: [assignment('day', 'sub'), assignment('free', 'other')],
    },
    [select(StartBreak)],
    { type: 'substitute', vacancyDetailId: 'day' },
  ],
  [
    'a choice that isn’t open changes nothing',
    { employees: [twoPositions] },
    [select(ClockIn), ClockAction.selectJob('bus'), select(ClockOut)],
    { type: 'selectingPosition', action: ClockIn },
  ],
])('%s', (_, known, actions, expected) => {
  expect(flowOf(run(actions, open(known)))).toMatchObject(expected);
});

// What the clock shows right after loading, before anything is pressed. The two rows with the
// night assignment differ only in the status: without running work the substitute is idle, with it
// active.
test.each<[string, Known, object]>([
  ['nobody', {}, { type: 'error', value: { missing: 'statuses' } }],
  [
    'an employee without places',
    { employees: [employee('one', position('cook', { locations: [] }))] },
    { type: 'error', value: { missing: 'locations' } },
  ],
  [
    'a substitute whose assignment began last night',
    { substitutes: [substitute('sub')], assignments: [night] },
    { type: 'midFlow', data: { type: 'idleSubstitute' } },
  ],
  [
    'a substitute who is still at work after midnight',
    { substitutes: [substitute('sub')], assignments: [night], statuses: [sinceLastNight] },
    { type: 'midFlow', data: { type: 'activeSubstitute' } },
  ],
  [
    'a substitute whose assignment names no place',
    { substitutes: [substitute('sub')], assignments: [{ ...assignment('day', 'sub'), location: null }] },
    { type: 'midFlow', data: { type: 'idleSubstitute' } },
  ],
  ['an employee who stands in today', both, { type: 'midFlow', data: { type: 'employeeAndSubstitute' } }],
])('the clock of %s', (_, known, expected) => {
  expect(open(known)).toMatchObject(expected);
});

test('a clock event shows at once, and until the new answer nothing can be pressed', () => {
  // With a single choice the first action already leads to the confirmation. The others rely on
  // that: finishClockEvent does nothing before it, and setPromptForComment is taken there as well.
  const confirmed = run([select(ClockIn), ClockAction.setPromptForComment(false)], open({ employees: [one] }));
  expect(selectOrgId(confirmed)).toBe('district of one');
  const returned = run([ClockAction.finishClockEvent(), ClockAction.returnClockEvent(running('one', work))], confirmed);
  // Hides the imported now within this test: here it is the clock as it must look after the event.
  const now = {
    currentState: TimeEntryClockState.ClockedIn,
    totalInfo: { runningSince: new Date('2026-03-04T07:00:00') },
  };
  expect(returned).toMatchObject({
    type: 'midFlow',
    data: { flow: { type: 'none' }, serverData: { currentClock: now } },
  });
  // The press falls into the reload and must be dropped, while the clock from before stays at hand
  // as previous.
  const reloading = run([ClockAction.reloadStatus(), select(ClockIn)], returned);
  expect(reloading).toMatchObject({ type: 'loading', serverData: { currentClock: { previous: now } } });
});

/**
 * At work in a position for which the cases below know no assignment.
 */
const calledOff = running('sub', { positionId: 'taught' });
// Each row names the kind of clock before and after clocking out: the running work alone keeps the
// substitute's side active.
test.each<[string, Known, string, string]>([
  ['a substitute whose assignment was called off', { statuses: [calledOff] }, 'activeSubstitute', 'idleSubstitute'],
  [
    'an employee for whom that happened',
    { employees: [one], statuses: [status('one'), calledOff] },
    'employeeAndSubstitute',
    'employee',
  ],
  [
    'a substitute whose assignment began last night',
    { assignments: [night], statuses: [sinceLastNight] },
    'activeSubstitute',
    'idleSubstitute',
  ],
])('%s has work until they clock out', (_, known, before, after) => {
  const clock = open({ substitutes: [substitute('sub')], ...known });
  expect(clock).toMatchObject({ type: 'midFlow', data: { type: before } });
  // Works without a choice between the two only because running work is taken over whole;
  // otherwise the clock wouldn't be at the confirmation, where finishClockEvent counts.
  const confirm = [select(ClockOut), ClockAction.finishClockEvent()];
  const ended = status('sub', { clockedInInfo: { ...nothing, lastClockEventTimeLocal: '2026-03-04T09:30:00' } });
  expect(run([...confirm, ClockAction.returnClockEvent(ended)], clock)).toMatchObject({ data: { type: after } });
});

test('after a failure the clock goes on from what it knew', () => {
  const failed = run([select(ClockIn), ClockAction.setServerError('No')], open({ employees: [one] }));
  expect(failed).toMatchObject({ type: 'error', value: { message: 'No' } });
  // Not each state has data, so the undefined put before the spread lets it be taken out of
  // whichever comes back.
  const { type, data } = { data: undefined, ...run([ClockAction.acknowledgeError()], failed) };
  expect({ type, data }).toMatchObject({ type: 'midFlow', data: { type: 'employee', flow: { type: 'none' } } });
});

/**
 * Gives the employees in the shape in which the clock keeps them. The checks on the type narrow
 * the state for TypeScript. It runs while the table below is built, before beforeAll has set the
 * date, so nothing here may hang on the day.
 */
const clockEmployees = () => {
  const state = open({ employees: [one] });
  return state.type === 'midFlow' && state.data.type === 'employee'
    ? Object.values(state.data.serverData.userData.employees.byId)
    : [];
};

// Each source may be left out, which isn't the same as an empty list: without employees a status
// of somebody clocked out reads as an idle substitute's. Of two running records the later last
// event wins, so 09:00 beats 07:00.
test.each<[string, Parameters<typeof getClockStatus>[0], object]>([
  ['nothing is known', {}, { type: 'unknown' }],
  ['a substitute has no work today', { statuses: [status('one')] }, { type: 'idleSub' }],
  [
    'the network may not clock',
    { statuses: [status('one', { ipIsValidForClock: false })], employees: clockEmployees() },
    { type: 'noValidIps' },
  ],
  [
    'the start is missing',
    { statuses: [running('one', { clockInTimeLocal: null })], employees: [] },
    { type: 'clockedIn' },
  ],
  [
    'the last event of several organisations counts',
    {
      statuses: [
        running('one', {}),
        running('two', { clockInTimeLocal: '2026-03-04T09:00:00', lastClockEventTimeLocal: '2026-03-04T09:00:00' }),
      ],
      employees: [],
    },
    { type: 'clockedIn', since: new Date('2026-03-04T09:00:00') },
  ],
])('the status when %s', (_, sources, expected) => {
  // Stricter than toMatchObject above: a surplus field fails the row, unless its value is
  // undefined.
  expect(getClockStatus(sources)).toEqual(expected);
});
