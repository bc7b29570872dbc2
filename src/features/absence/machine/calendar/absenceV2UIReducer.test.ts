import type { EffectCmd } from '#/core/store/appCmd';
import { commandOf, stateOf } from '#/core/store/commandLoop/withCommand';
import type { AbsentEmployeeSchedule } from '../../operations.generated';
import { AbsenceV2UIAction } from './AbsenceV2UIState';
import { absenceV2UIReducer, makeInitialAbsenceV2UILoop } from './absenceV2UIReducer';

const employee = { employeeId: '1' };
const answer = (schedule: object) => schedule as AbsentEmployeeSchedule;
const absence = (startDate: string, endDate: string | null) => ({ details: [{ id: startDate, startDate, endDate }] });

test('the months between those that are shown are asked for, too, and a later choice replaces a waiting one', () => {
  const start = stateOf(makeInitialAbsenceV2UILoop(['2026-03-04'], '1'));
  const waiting = stateOf(absenceV2UIReducer(start, AbsenceV2UIAction.setScheduleTimeout(7 as never), employee));
  const cmd = commandOf(
    absenceV2UIReducer(waiting, AbsenceV2UIAction.changeMonths(['2026-03-01', '2026-01-01']), employee),
  );
  expect(cmd).toMatchObject({
    cmds: [
      { instruction: 'clearTimeout', timerId: 7 },
      { delayMs: 300, cmd: { clientOptions: { variables: { fromDate: '2026-01-01', toDate: '2026-03-31' } } } },
    ],
  });
  const none = commandOf(absenceV2UIReducer(waiting, AbsenceV2UIAction.changeMonths([]), employee)) as EffectCmd;
  expect(none.instruction).toBe('clearTimeout');
});

test('an answer renews the days that it tells of, each absence under its first day, and leaves the others', () => {
  const first = answer({
    employeeAbsenceSchedule: [absence('2026-01-30', '2026-02-02'), absence('2026-02-10', null)],
    employeeContractSchedule: [{ date: '2026-01-30' }, { date: '2026-02-31' }, { date: '2026-02-03' }],
  });
  const state = stateOf(makeInitialAbsenceV2UILoop(['2026-01-30'], '1', first));
  expect(Object.keys(state.scheduleDateLookup)).toEqual(['2026-01-30', '2026-02-03']);

  const data = answer({ employeeContractSchedule: [{ date: '2026-01-30' }] });
  const next = stateOf(absenceV2UIReducer(state, AbsenceV2UIAction.recieveEmployeeScheduleSuccess({ data }), employee));
  expect(next.scheduleDateLookup['2026-01-30']?.absenceDetails).toEqual([]);
  expect(next.scheduleDateLookup['2026-02-03']).toBe(state.scheduleDateLookup['2026-02-03']);
});

test('an absence over the end of a month leaves the work of the other month known', () => {
  const day = (absenceId: string, id: string) => ({ absenceId, id, startDate: '2026-01-30', endDate: '2026-01-30' });
  const january = answer({
    employeeAbsenceSchedule: [{ details: [day('1', 'old')] }, { details: [day('2', 'other')] }],
    employeePositionSchedule: [{ workDate: '2026-01-30', positionId: '7' }],
  });
  const state = stateOf(makeInitialAbsenceV2UILoop(['2026-01-30'], '1', january));
  const data = answer({ employeeAbsenceSchedule: [{ details: [day('1', 'new')] }] });
  const next = stateOf(absenceV2UIReducer(state, AbsenceV2UIAction.recieveEmployeeScheduleSuccess({ data }), employee));
  expect(next.scheduleDateLookup['2026-01-30']).toMatchObject({
    absenceDetails: [{ id: 'other' }, { id: 'new' }],
    scheduledPositions: [{ positionId: '7' }],
  });
});
