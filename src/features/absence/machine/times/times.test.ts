/*
 * Checks how the times of an absence day are chosen, changed, validated and compared. Small
 * builders turn plain hours and period ids into form times and schedule positions, and the tables
 * feed these to the functions under test. The cases share three positions: lessons, a duty that
 * overlaps them, and a shift that passes midnight.
 */
import { CalendarDayType, DayPart } from '#/core/api/schema.generated';
import type { AbsentEmployeePositionScheduleDate } from '../../operations.generated';
import type { AbsenceScheduleDate } from '../calendar/AbsenceV2UIState';
import { AbsenceTimeError } from '../days/AbsenceDayErrors';
import type { ParsedPosition } from '../loading/parseEmployee';
import { AbsenceFormTimeAction, AbsenceFormTimes } from './AbsenceFormTimes';
import { absenceFormTimeReducer, swapDayPartIfInvalid } from './absenceFormTimeReducer';
import { absenceV2ValidateTime } from './absenceV2ValidateTime';
import { canUseSameTimeForEachDay } from './canUseSameTimeForEachDay';
import { timesAreEqual } from './timesAreEqual';
import { defaultTimes, getOriginalTime, makeAbsenceV2TimeContext, unifyTimes } from './unifyTimes';

const { FullDay, HalfDayMorning, HalfDayAfternoon, Hourly, PeriodByPeriod, Invalid } = DayPart;
const { simple, hourly, periodByPeriod, invalid } = AbsenceFormTimes;
const at = (hours: number) => ({ minutesFromMidnight: hours * 60 });
const fromTo = (start?: number, end?: number) =>
  hourly({ startTime: start === undefined ? undefined : at(start), endTime: end === undefined ? undefined : at(end) });
const periods = (startPeriod?: string, endPeriod?: string) => periodByPeriod({ startPeriod, endPeriod });

/** Hours of 24 and more are on the next day. */
const local = (hours: number) => `2027-03-${10 + Math.floor(hours / 24)}T${`${hours % 24}`.padStart(2, '0')}:00:00`;
/**
 * The position's own start and end span its periods in whatever order they are given. Only the
 * position called lessons gets an end of the morning, at 12:00.
 */
const position = (positionId: string, ...list: [id: string, start: number, end: number][]) =>
  ({
    positionId,
    startTimeLocal: local(Math.min(...list.map(([, start]) => start))),
    endTimeLocal: local(Math.max(...list.map(([, , end]) => end))),
    halfDayMorningEndLocal: positionId === 'lessons' ? local(12) : null,
    details: list.map(([positionSchedulePeriodId, start, end]) => ({
      positionSchedulePeriodId,
      startTimeLocal: local(start),
      endTimeLocal: local(end),
    })),
  }) as unknown as AbsentEmployeePositionScheduleDate;

const lessons = position('lessons', ['1', 8, 10], ['2', 10, 12], ['3', 12, 15]);
/**
 * Begins before the lessons and ends within their first period, so the first start and the last
 * end of a day come from different positions.
 */
const duty = position('duty', ['4', 7, 9]);
/**
 * Hour 26 is 02:00 on 2027-03-11.
 */
const nightShift = position('night', ['5', 22, 26]);

// Lessons and duty together start at 7 and end at 15, which gives periods 4 to 3. The night ends
// at 2 and not at 26, because form times count from the midnight of their own day.
test.each([
  ['by the hour', Hourly, [lessons, duty], fromTo(7, 15)],
  ['by the hour at night', Hourly, [nightShift], fromTo(22, 2)],
  ['by the hour without a schedule', Hourly, [], fromTo()],
  ['by periods', PeriodByPeriod, [lessons, duty], periods('4', '3')],
  ['by periods without a schedule', PeriodByPeriod, [], periods()],
  ['in no way', undefined, [lessons], simple({ dayPart: undefined })],
  ['in an unknown way', Invalid, [lessons], invalid()],
])('a day that is taken %s is taken whole', (_, defaultDayPart, positionScheduleDates, expected) => {
  expect(defaultTimes({ defaultDayPart, positionScheduleDates })).toEqual(expected);
});

/**
 * Carries both hours and a period, so the same record can be read either way by changing its
 * dayPartId.
 */
const saved = {
  dayPartId: Hourly,
  startTimeLocal: local(22),
  endTimeLocal: local(26),
  startPositionSchedulePeriodId: '1',
  endPositionSchedulePeriodId: null,
};

test('a day shows what was chosen, else what was saved, else the default', () => {
  const context = makeAbsenceV2TimeContext([HalfDayMorning, FullDay], saved, [lessons]);
  expect(unifyTimes(periods('1', '2'), context)).toEqual(periods('1', '2'));
  expect(unifyTimes(undefined, context)).toEqual(fromTo(22, 2));
  expect(unifyTimes(undefined, { ...context, detail: undefined })).toEqual(simple({ dayPart: HalfDayMorning }));
  expect(getOriginalTime({ ...saved, dayPartId: PeriodByPeriod })).toEqual(periods('1'));
  expect(getOriginalTime({ ...saved, dayPartId: null }, FullDay)).toEqual(simple({ dayPart: FullDay }));
});

// Choosing the part that is already set keeps the times, while a change to Hourly starts from the
// whole day, 8 to 15. An action that doesn't fit the current kind of times, such as a start time
// for a full day, changes nothing.
test.each([
  [fromTo(9, 10), AbsenceFormTimeAction.setDayPart(Hourly), fromTo(9, 10)],
  [simple({ dayPart: FullDay }), AbsenceFormTimeAction.setDayPart(Hourly), fromTo(8, 15)],
  [simple({ dayPart: FullDay }), AbsenceFormTimeAction.setStartTime(at(9)), simple({ dayPart: FullDay })],
  [fromTo(9, 10), AbsenceFormTimeAction.setEndTime(at(11)), fromTo(9, 11)],
  [fromTo(9, 10), AbsenceFormTimeAction.setEndPeriod('2'), fromTo(9, 10)],
  [periods('1', '3'), AbsenceFormTimeAction.setEndPeriod('2'), periods('1', '2')],
])('%j, then %j', (times, action, expected) => {
  expect(absenceFormTimeReducer(times, action, { positionScheduleDates: [lessons] })).toEqual(expected);
});

test('times stay after a change of reasons as long as the day can be taken so', () => {
  const times = fromTo(9, 10);
  // toBe asks for the same object, so times that are still allowed must be handed back and not
  // rebuilt.
  expect(swapDayPartIfInvalid([lessons], [FullDay, Hourly], times)).toBe(times);
  // Hourly isn't allowed here, so the first part in the list decides and the day becomes all of
  // the lessons, periods 1 to 3.
  expect(swapDayPartIfInvalid([lessons], [PeriodByPeriod, FullDay], times)).toEqual(periods('1', '3'));
});

test('times are compared by what they say', () => {
  expect(timesAreEqual(fromTo(), fromTo())).toBe(true);
  expect(timesAreEqual(fromTo(9, 10), fromTo(9, 10))).toBe(true);
  expect(timesAreEqual(fromTo(9, 10), fromTo(9, 11))).toBe(false);
  expect(timesAreEqual(fromTo(), periods())).toBe(false);
  expect(timesAreEqual(periods('1', '2'), periods('1', '3'))).toBe(false);
});

const schoolDay = (more: object = {}) =>
  ({
    absenceDetails: [],
    contracts: [],
    scheduledPositions: [lessons],
    plannedHoursPositions: [],
    ...more,
  }) as unknown as AbsenceScheduleDate;
const planned = schoolDay({ plannedHoursPositions: [{ positionId: 'p' }] });
const closed = schoolDay({ contracts: [{ calendarDayTypeId: CalendarDayType.NonWorkDay }] });
const busy = schoolDay({ absenceDetails: [{ absenceId: 'other', startTimeLocal: local(9), endTimeLocal: local(11) }] });
const error = AbsenceTimeError;

// Results are in minutes: the morning runs from 8 × 60 = 480 to 12 × 60 = 720. An end before the
// start belongs to the next day, so 14 to 9 ends at 540 + 1440 = 1980. Absences may touch, since
// 11 to 12 passes beside one that ends at 11. An overlap is reported with the other absence's full
// range, 540 to 660, and not with the shared hour.
test.each([
  ['the morning', simple({ dayPart: HalfDayMorning }), schoolDay(), { asStartEndTime: { start: 480, end: 720 } }],
  ['a night', fromTo(14, 9), schoolDay(), { asStartEndTime: { start: 840, end: 1980 } }],
  ['two periods', periods('2', '3'), schoolDay(), { asStartEndTime: { start: 600, end: 900 } }],
  ['the end of another absence', fromTo(11, 12), busy, { type: 'hourly' }],
  ['a full day of planned hours', simple({ dayPart: FullDay }), planned, { type: 'plannedHours', dayPart: FullDay }],
  ['hours of planned hours', fromTo(), planned, { type: 'plannedHours', dayPart: Hourly }],
  ['periods of planned hours', periods('1', '1'), planned, error.missingPositionDate()],
  ['an unknown day', fromTo(9, 10), undefined, error.missingPositionDate()],
  ['a day without work', fromTo(9, 10), schoolDay({ scheduledPositions: [] }), error.missingPositionDate()],
  ['a full day where there is none', simple({ dayPart: FullDay }), schoolDay(), error.invalidDayPart()],
  ['an afternoon without a beginning', simple({ dayPart: HalfDayAfternoon }), schoolDay(), error.missingPeriod()],
  ['no start', fromTo(undefined, 9), schoolDay(), error.hourly('missingStart')],
  ['no end', periods('1'), schoolDay(), error.periodByPeriod('missingEnd')],
  ['neither', fromTo(), schoolDay(), error.hourly('missingStartAndEnd')],
  ['no time at all', fromTo(9, 9), schoolDay(), error.sameStartEndTimes()],
  ['a period of another day', periods('1', '5'), schoolDay(), error.missingPeriod()],
  ['a closed day', fromTo(9, 10), closed, error.onlyOnClosedDays()],
  ['a time that is taken', fromTo(8, 10), busy, error.overlapsAbsence({ start: 540, end: 660 })],
])('%s', (_, times, dateEntry, expected) => {
  // FullDay is left out for the case of the invalid day part, yet a full day of planned hours
  // still passes.
  const validDayParts = [HalfDayMorning, HalfDayAfternoon, Hourly, PeriodByPeriod];
  const result = absenceV2ValidateTime(times, { absenceId: 'own', dateEntry, validDayParts });
  expect(result.type === 'success' ? result.value : result.error).toMatchObject(expected);
});

// The order of the positions doesn't matter, but their periods do: in the second row period 2 ends
// at 13 instead of 12 and period 3 is missing.
test.each([
  ['days with the same periods', [duty, lessons], 'd', Hourly, true],
  ['days with other periods', [position('lessons', ['1', 8, 10], ['2', 10, 13])], 'd', Hourly, false],
  ['a day whose times are fixed', [lessons, duty], 'fixed', Hourly, false],
  ['days that are taken in other ways', [lessons, duty], 'd', FullDay, false],
])('%s can share their periods or not', (_, scheduledPositions, savedId, dayPart, canShare) => {
  const [first, second] = ['2027-03-10', '2027-03-11'];
  const lookup = {
    [first]: schoolDay({ scheduledPositions: [lessons, duty] }),
    [second]: schoolDay({ scheduledPositions }),
  };
  const positions = (date: string) =>
    [{ allowedDayParts: [PeriodByPeriod, date === second ? dayPart : Hourly] }] as ParsedPosition[];
  const use = (days: string[]) =>
    canUseSameTimeForEachDay(
      days,
      positions,
      lookup,
      { [second]: savedId },
      () => [],
      (id) => id !== 'fixed',
      () => periods('1', '2'),
    );
  expect(use([first, second])).toBe(canShare);
  // A single day has no other to agree with, so it passes in each row, even when its times are
  // fixed.
  expect(use([second])).toBe(true);
});
