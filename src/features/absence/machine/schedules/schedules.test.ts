import {
  AbsenceReasonTrackingTypeId,
  CalendarDayType,
  DayPart,
  PositionScheduleMode,
} from '#/core/api/schema.generated';
import type { AbsentEmployeePositionScheduleDate } from '../../operations.generated';
import type { ParsedAbsence } from '../loading/parseAbsence';
import type { ParsedReason } from '../loading/parseEffectiveAbsenceReason';
import type { ParsedEmployee, ParsedPosition } from '../loading/parseEmployee';
import { getAllowedDayParts } from './getAllowedDayParts';
import { getOriginalAbsenceDates } from './getOriginalAbsenceDates';
import { makeEffectivePositionLookup } from './makeEffectivePositionLookup';
import { makeGetDefaultTrackingType } from './makeGetDefaultTrackingType';
import { parseSchedule } from './parseSchedule';

const time = (clock: string) => `2027-03-10T${clock}:00`;
const minutes = (hours: number) => ({ minutesFromMidnight: hours * 60 });
const period = (id: string | null, start: string, end: string) => ({
  positionSchedulePeriodId: id,
  startTimeLocal: time(start),
  endTimeLocal: time(end),
});

const afternoon = {
  positionId: '2',
  calendarDayTypeId: CalendarDayType.TeacherWorkDay,
  startTimeLocal: time('09:00'),
  halfDayMorningEndLocal: time('12:00'),
  fullWorkdayDuration: 100,
  details: [period(null, '09:00', '15:00')],
};
const morning = {
  positionId: '1',
  calendarDayTypeId: CalendarDayType.InstructionalDay,
  startTimeLocal: time('08:00'),
  halfDayMorningEndLocal: time('11:30'),
  halfDayAfternoonStartLocal: null,
  fullWorkdayDuration: 240,
  details: [period('a', '08:00', '10:00'), null, period('b', '10:00', '12:00')],
};

test('the schedules of two positions are folded into one day', () => {
  const list = [afternoon, morning] as unknown as AbsentEmployeePositionScheduleDate[];
  const schedule = parseSchedule(list);
  expect(schedule).toMatchObject({
    calendarDayTypeId: CalendarDayType.InstructionalDay,
    startTime: minutes(8),
    // The period that starts last ends first.
    endTime: minutes(12),
    halfDayMorningEnd: minutes(12),
    halfDayAfternoonStart: undefined,
    fullWorkDayDurationHours: 5.67,
  });
  expect(schedule.positionSchedulePeriods.map(({ positionId, id }) => [positionId, id])).toEqual([
    ['1', 'a'],
    ['2', ''],
    ['1', 'b'],
  ]);
  expect(parseSchedule(list)).toBe(schedule);
});

const { FullDay, HalfDayMorning, HalfDayAfternoon, Hourly, PeriodByPeriod } = DayPart;
const { Normal, FlexibleHoursOnly } = PositionScheduleMode;
const position = (
  contractId: string | null,
  positionScheduleMode: PositionScheduleMode,
  ...allowedDayParts: DayPart[]
) => ({ contractId, positionScheduleMode, allowedDayParts }) as ParsedPosition;
const reason = (defaults: object, contract?: object) =>
  ({ ...defaults, contracts: contract ? { 4: contract } : {} }) as unknown as ParsedReason;
const addsHalf = { defaultAddHalfDayAbsence: true };
const addsPeriod = { defaultAddPeriodAbsence: true, defaultAddHourlyAbsence: true };
const override = { overrideDefaultAdditionalAllowedAbsenceTypes: true };

test.each<[string, ParsedPosition[], ParsedReason[], DayPart[]]>([
  ['no position', [], [reason(addsHalf)], []],
  ['no reason yet', [position('4', Normal, Hourly, FullDay), position('5', Normal, FullDay)], [], [Hourly, FullDay]],
  ['a reason', [position('4', Normal, FullDay)], [reason(addsHalf)], [FullDay, HalfDayMorning, HalfDayAfternoon]],
  ['a reason without a contract', [position(null, Normal, FullDay)], [reason(addsHalf)], [FullDay]],
  ['a contract that takes it back', [position('4', Normal, FullDay)], [reason(addsHalf, override)], [FullDay]],
  [
    'a contract without a say',
    [position('4', Normal)],
    [reason(addsHalf, { addHourlyAbsence: true })],
    [HalfDayMorning, HalfDayAfternoon],
  ],
  ['a contract of its own', [position('4', Normal)], [reason({}, { ...override, addHourlyAbsence: true })], [Hourly]],
  ['hours only', [position('4', FlexibleHoursOnly, FullDay)], [reason(addsPeriod)], [FullDay, Hourly]],
  ['hours only, and periods of its own', [position('4', FlexibleHoursOnly, PeriodByPeriod)], [], [PeriodByPeriod]],
])('day parts with %s', (_, positions, reasons, expected) => {
  expect(getAllowedDayParts(positions, reasons)).toEqual(expected);
});

const employee = {
  effectivePositions: [
    { id: '1', startDate: '2024-09-01', endDate: '2024-09-30', positionType: null },
    {
      id: '2',
      startDate: '2024-09-30',
      endDate: '2024-12-31',
      positionType: { absenceReasonTrackingTypeId: AbsenceReasonTrackingTypeId.Hourly },
    },
  ],
} as unknown as ParsedEmployee;

test.each([
  ['2024-08-31', []],
  ['2024-09-01', ['1']],
  ['2024-09-30', ['1', '2']],
  ['2024-10-01', ['2']],
])('on %s the positions %j are in effect', (date, ids) => {
  expect(makeEffectivePositionLookup(employee)(date).map(({ id }) => id)).toEqual(ids);
});

test.each([
  ['no days', [], 'DAILY'],
  ['days of a position that says nothing', ['2024-09-10', '2024-10-10'], 'DAILY'],
  ['days of the second position', ['2024-10-10'], 'HOURLY'],
  ['days between which a position ends', ['2024-12-30', '2025-01-10'], 'HOURLY'],
  ['days of no position', ['2025-01-10'], 'DAILY'],
])('%s are counted %s', (_, dates, expected) => {
  expect(makeGetDefaultTrackingType(employee)(dates)).toBe(expected);
});

test('a removed day is no saved day any more', () => {
  const absence = { details: { '2027-03-10': { id: '1' }, '2027-03-11': { id: '2' } } } as unknown as ParsedAbsence;
  expect(getOriginalAbsenceDates(absence, ['2027-03-10', '2027-04-01'])).toEqual({ '2027-03-11': { id: '2' } });
  expect(getOriginalAbsenceDates(absence, [])).toBe(absence.details);
});
