/*
 * Checks the functions that build the pickers' options, without rendering anything. Each group
 * starts from one small set of data in deliberate disorder and compares the titles or ids that
 * come out, so both the order and the omissions are covered.
 */
import { DayPart } from '#/core/api/schema.generated';
import {
  AbsenceFormTimes,
  AbsenceReasonAllocations,
  type ParsedReason,
  type ParsedSchedule,
  type ParsedSchedulePeriod,
} from '../machine';
import { getDayPartOptions } from './DayPartPicker';
import { getPeriodOptions } from './PeriodPicker';
import { getChosenOptionId, getReasonOptions } from './reasonOptions';

const at = (hours: number) => ({ minutesFromMidnight: hours * 60 });

describe('day parts', () => {
  const { FullDay, HalfDayMorning, Hourly, QuarterDayEarlyMorning } = DayPart;
  // Neither in display order nor complete, so that a passing test shows real sorting.
  const dayParts = [Hourly, HalfDayMorning, QuarterDayEarlyMorning, FullDay];
  // There is no end of the morning here, which is why "Half Day AM" is missing from the first case
  // although the part is allowed.
  const schedule = { startTime: at(8), endTime: at(15) } as ParsedSchedule;

  test.each([
    [
      'with times where the schedule tells them',
      schedule,
      false,
      ['Quarter Day', 'Full Day (8:00 AM - 3:00 PM)', 'Hourly'],
    ],
    ['on a day without a schedule', undefined, false, ['Quarter Day', 'Hourly']],
    ['on a day of planned hours', undefined, true, ['Quarter Day', 'Full Day', 'Half Day AM', 'Hourly']],
  ])('%s', (_, day, isPlannedHoursOnly, titles) => {
    expect(getDayPartOptions(dayParts, day, isPlannedHoursOnly).map(({ title }) => title)).toEqual(titles);
  });
});

describe('periods', () => {
  // P1 runs from 8 to 9, P2 from 9 to 10, and so on. P2 gets no name, so its title is the time
  // alone.
  const periods = ['P1', 'P2', 'P3', 'P4'].map((id, index) => ({
    id,
    ...(id !== 'P2' && { name: id }),
    startTime: at(8 + index),
    endTime: at(9 + index),
  })) as ParsedSchedulePeriod[];

  // In turn: an end limits the starts, a start limits the ends and shows end times, an unknown
  // start leaves nothing, and a start doesn't limit its own picker.
  test.each([
    ['start', { endPeriod: 'P2' }, ['P1 - 8:00 AM', '9:00 AM']],
    ['end', { startPeriod: 'P3' }, ['P3 - 11:00 AM', 'P4 - 12:00 PM']],
    ['end', { startPeriod: 'gone' }, []],
    ['start', { startPeriod: 'P4' }, ['P1 - 8:00 AM', '9:00 AM', 'P3 - 10:00 AM', 'P4 - 11:00 AM']],
  ] as const)('at the %s with %j chosen', (type, chosen, titles) => {
    const times = AbsenceFormTimes.periodByPeriod(chosen);
    expect(getPeriodOptions(type, periods, times).map(({ title }) => title)).toEqual(titles);
  });
});

describe('reasons', () => {
  // Jury has no category and must come last; Duty sorts before Leave, and within Leave the names
  // decide.
  const reasons = [
    ['b', 'Bereavement', 'Leave'],
    ['j', 'Jury', undefined],
    ['a', 'Annual', 'Leave'],
    ['c', 'Conference', 'Duty'],
  ].map(([id, name, category]) => ({ id, name, category: category ? { name: category } : null })) as ParsedReason[];
  // The third allocation has no reason yet, as a freshly added row would.
  const several = AbsenceReasonAllocations.multiple({ allocations: [{ id: 'a' }, { id: 'j' }, {}] });
  const titlesOf = (allocationIndex?: number, offersMultiple = true) =>
    getReasonOptions({ reasons, chosen: several, allocationIndex, offersMultiple }).map(({ title }) => title);

  test('those of the whole day stand by category, and several may be one of them', () => {
    const all = ['', 'Conference (Duty)', 'Annual (Leave)', 'Bereavement (Leave)', 'Jury'];
    expect(titlesOf()).toEqual([...all, 'Multiple reasons']);
    expect(titlesOf(undefined, false)).toEqual(all);
  });

  test('one of several leaves out what the others use', () => {
    // Row 0 itself uses Annual, so that stays; Jury is taken by row 1 and disappears. "Multiple
    // reasons" is missing because a single row can't be split again.
    expect(titlesOf(0)).toEqual(['', 'Conference (Duty)', 'Annual (Leave)', 'Bereavement (Leave)']);
  });

  // A single reason has no rows, so asking for row 0 gives "none", as does a row whose reason is
  // still open.
  test.each([
    [AbsenceReasonAllocations.none(), undefined, 'none'],
    [AbsenceReasonAllocations.single({ id: 'a' }), undefined, 'single:a'],
    [AbsenceReasonAllocations.single({ id: 'a' }), 0, 'none'],
    [several, undefined, 'multiple'],
    [several, 1, 'single:j'],
    [several, 2, 'none'],
  ])('of %j, row %s shows %s as chosen', (chosen, index, id) => {
    expect(getChosenOptionId(chosen, index)).toBe(id);
  });
});
