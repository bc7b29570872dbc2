/*
 * Checks how a clock event whose answer got lost is recognised by comparing the clock before and
 * after it, and what text comes out of a failed request. Small builders make the two snapshots for
 * a single employee, so that each row of the table differs from the event in just the part it is
 * about. The event asks for position "cook" and job "lunch", which are also the defaults of the
 * snapshots.
 */
import { CombinedGraphQLErrors } from '@apollo/client/errors';
import { ClockEventAction, type TimeEntryClockState } from '#/core/api/schema.generated';
import type { ClockStatusRecord } from '../machine';
import { ConvertApolloErrors } from './ConvertApolloErrors';
import { findCarriedOut } from './clockEvent';

const { ClockIn, ClockOut, SwitchJobs } = ClockEventAction;
const known = (
  currentState: TimeEntryClockState,
  lastClockEventTimeLocal: string | null,
  positionId = 'cook',
  jobId = 'lunch',
) => {
  const status = { employeeId: 'one', currentState, clockedInInfo: { positionId, jobId, lastClockEventTimeLocal } };
  return { statuses: [status as ClockStatusRecord], checkInState: [] };
};
/**
 * The status stays clocked out without a time in each of these snapshots, so the checked-in
 * positions alone can tell two of them apart.
 */
const checkedIn = (...checkedInPositions: string[]) => ({
  ...known('CLOCKED_OUT', null),
  checkInState: [{ __typename: 'CheckInState' as const, orgId: '1', employeeId: 'one', checkedInPositions }].map(
    (state) => ({ ...state, scheduled: null, unscheduled: null, all: null }),
  ),
});
const eight = '2026-03-04T08:00:00';
const nine = '2026-03-04T09:00:00';

// In the row with "guard" the state and the time have changed as a clock-in would change them, but
// the running position isn't "cook", so the result is false. Where the jobs are switched at once,
// both times are nine and the change from "tea" to "lunch" is the proof.
test.each([
  ['reached the server', ClockIn, known('CLOCKED_OUT', eight), known('CLOCKED_IN', nine), true],
  ['never did', ClockIn, known('CLOCKED_OUT', eight), known('CLOCKED_OUT', eight), false],
  [
    'is another than that of the kiosk',
    ClockIn,
    known('CLOCKED_OUT', eight),
    known('CLOCKED_IN', nine, 'guard'),
    false,
  ],
  ['switched jobs', SwitchJobs, known('CLOCKED_IN', eight, 'cook', 'tea'), known('CLOCKED_IN', nine), true],
  ['switched jobs at once', SwitchJobs, known('CLOCKED_IN', nine, 'cook', 'tea'), known('CLOCKED_IN', nine), true],
  ['met another switch', SwitchJobs, known('CLOCKED_IN', eight), known('CLOCKED_IN', nine, 'cook', 'tea'), false],
  ['didn’t switch them', SwitchJobs, known('CLOCKED_IN', eight), known('CLOCKED_IN', eight), false],
  ['ended the work', ClockOut, known('CLOCKED_IN', eight), known('CLOCKED_OUT', null), true],
  ['is a check-in', ClockIn, checkedIn(), checkedIn('cook'), true],
])('a clock event without an answer %s', (_, action, before, now, isDone) => {
  const event = { action, employeeId: 'one', orgId: '1', positionId: 'cook', jobId: 'lunch', clockTimeUtc: '' };
  expect(Boolean(findCarriedOut(event, before, now))).toBe(isDone);
});

const refusal = (...data: object[]) =>
  new CombinedGraphQLErrors({ errors: data.map((one) => ({ message: '', extensions: { data: one } })) });

// Texts that differ by a final full stop count as one, a code stands in where there is no text,
// and an entry with neither adds nothing.
test.each([
  [refusal({ text: 'No clock' }, { text: 'No clock.' }), 'No clock.'],
  [refusal({ text: 'No clock' }, { code: 'Locked' }, {}), 'No clock., Locked.'],
  [new TypeError('Network request failed'), ''],
])('what the server says of a failure: %s', (error, text) => {
  expect(ConvertApolloErrors(error)).toBe(text);
});
