/*
 * Checks how reasons are edited, compared, read from a saved day, validated and shared between
 * days. The tables of cases use a common set of balances and one school year of offered reasons,
 * in which each id stands for one way of finding its tracking type. Saved days are also sent
 * through reading and validation in turn, to show that their amounts survive both.
 */
import { AbsenceReasonTrackingTypeId, DayPart } from '#/core/api/schema.generated';
import type { ScheduleDateLookup } from '../calendar/AbsenceV2UIState';
import { AbsenceReasonError } from '../days/AbsenceDayErrors';
import { Result } from '../foundations/Result';
import type { ParsedAbsenceDetail } from '../loading/parseAbsence';
import type { ParsedEffectiveAbsenceReason } from '../loading/parseEffectiveAbsenceReason';
import type { ReasonBalances } from '../loading/parseReasonBalances';
import { AbsenceFormTimes } from '../times/AbsenceFormTimes';
import { AllocationsAction, AllocationsById } from './AllocationsById';
import { absenceV2ValidateReasons } from './absenceV2ValidateReasons';
import { allocationsAreEqual } from './allocationsAreEqual';
import { allocationsReducer } from './allocationsReducer';
import { canUseSameReasonsForEachDay } from './canUseSameReasonsForEachDay';
import { unifyReasons } from './unifyReasons';

const { none, single } = AllocationsById;
/**
 * Rows are written as pairs of id and amount. An empty pair is a blank row: toEqual ignores its
 * undefined fields, so it matches the bare object that adding a row creates.
 */
const several = (...entries: [id?: string, allocation?: number][]) =>
  AllocationsById.multiple({ allocations: entries.map(([id, allocation]) => ({ id, allocation })) });
const half = several(['sick', 0.5]);

// Each row gives the choice before, the edit and the choice after. The row that is gone has index
// 1 in a list of one, so nothing may change.
test.each<[string, AllocationsById, AllocationsAction, AllocationsById]>([
  ['another single one', single({ id: 'sick' }), AllocationsAction.setSingle('jury'), single({ id: 'jury' })],
  ['several', single({ id: 'sick' }), AllocationsAction.setMultiple(), several()],
  ['a row where there is no list', single({ id: 'sick' }), AllocationsAction.addAllocation(), single({ id: 'sick' })],
  ['a row', half, AllocationsAction.addAllocation(), several(['sick', 0.5], [])],
  ['the id of a row', half, AllocationsAction.setAllocationId({ id: 'jury', index: 0 }), several(['jury', 0.5])],
  ['an amount', half, AllocationsAction.setAllocationAmount({ amount: 1, index: 0 }), several(['sick', 1])],
  ['a row that is gone', half, AllocationsAction.setAllocationAmount({ amount: 1, index: 1 }), half],
  ['one row less', several(['a', 1], ['b', 2]), AllocationsAction.deleteAllocation({ index: 0 }), several(['b', 2])],
  ['no rows', half, AllocationsAction.removeAll(), several()],
  ['leaving one row', half, AllocationsAction.leaveMultiReasons(), single({ id: 'sick' })],
  ['leaving a blank first row', several([], ['sick', 1]), AllocationsAction.leaveMultiReasons(), none()],
  ['leaving no rows', several(), AllocationsAction.leaveMultiReasons(), none()],
  ['leaving two rows', several(['a'], ['b']), AllocationsAction.leaveMultiReasons(), several(['a'], ['b'])],
])('choosing %s', (_, before, action, after) => {
  expect(allocationsReducer(before, action)).toEqual(after);
});

// A missing amount is not zero, and the order of the rows matters even when their amounts are
// equal.
test.each([
  ['amounts that differ only behind the cents', several(['a', 7.000000000000001]), several(['a', 7]), true],
  ['different amounts', several(['a', 7.01]), several(['a', 7]), false],
  ['a missing amount', several(['a']), several(['a', 0]), false],
  ['another order', several(['a', 1], ['b', 1]), several(['b', 1], ['a', 1]), false],
  ['one, and a list of it', single({ id: 'a' }), several(['a', 1]), false],
])('%s', (_, a, b, areEqual) => {
  expect(allocationsAreEqual(a, b)).toBe(areEqual);
});

const { Daily, Hourly, ByUnits } = AbsenceReasonTrackingTypeId;
const balance = (absenceReasonTrackingTypeId: AbsenceReasonTrackingTypeId) => ({ absenceReasonTrackingTypeId });
/**
 * comp, expired and points have balances of their own, while personal finds its type only through
 * the category leave. sick and jury have none and fall back to the default that a test passes.
 */
const balances = {
  byReasonId: { comp: balance(Hourly), expired: balance(Hourly), points: balance(ByUnits) },
  byCategoryId: { leave: balance(Hourly) },
} as unknown as ReasonBalances;
const window = (start: string, end: string, ...ids: string[]) =>
  ({
    start,
    end,
    absenceReasons: ids.map((id) => ({ id, absenceReasonCategoryId: id === 'personal' ? 'leave' : null })),
  }) as unknown as ParsedEffectiveAbsenceReason;
/**
 * expired is left out here although it has a balance, so it plays the reason that is offered no
 * more.
 */
const year = [window('2026-08-01', '2027-07-31', 'sick', 'comp', 'personal', 'points')];

const usage = (absenceReasonId: string, dailyAmount: number, hourlyAmount: number) => ({
  absenceReasonId,
  dailyAmount,
  hourlyAmount,
});

// The amounts are those of a day of 8 hours: half a day of sick is 4 hours, and a quarter of comp
// is 2.
test.each([
  ['one reason', [usage('sick', 1, 8)], single({ id: 'sick' })],
  ['no reason', [null], none()],
  [
    'reasons counted in days, in hours and in those of their category',
    [usage('sick', 0.5, 4), usage('comp', 0.25, 2), usage('personal', 0.25, 2)],
    several(['sick', 0.5], ['comp', 2], ['personal', 2]),
  ],
  [
    'a reason that is offered no more',
    [usage('sick', 0.5, 4), usage('expired', 0.5, 4)],
    several(['sick', 0.5], ['expired', 4]),
  ],
])('a saved day with %s passes with the amounts that it was saved with', (_, reasonUsages, expected) => {
  const detail = { reasonUsages } as unknown as ParsedAbsenceDetail;
  // Reading picks one of the two saved amounts by tracking type: days for sick, hours for comp and
  // for personal.
  const reasons = unifyReasons(undefined, {
    detail,
    allReasons: year,
    balanceLookups: balances,
    defaultTrackingType: Daily,
  });
  expect(reasons).toEqual(expected);
  // Only rows of several reasons carry amounts, so the other cases have nothing to convert back.
  if (reasons.type !== 'multiple') return;
  // 480 minutes make 8 hours, so validation must restore the amount that reading left out: 0.5
  // days of sick times 8 gives 4 hours, and 2 hours of comp divided by 8 give 0.25 days.
  expect(absenceV2ValidateReasons(reasons, year, balances, Daily, 480)).toMatchObject({
    value: { allocations: reasonUsages.map((one) => ({ daily: one?.dailyAmount, hourly: one?.hourlyAmount })) },
  });
});

const mismatch = (hoursInDay: number, actualHours: number) =>
  Result.failure(AbsenceReasonError.hoursMismatch({ hoursInDay, actualHours }));
const incomplete = Result.failure(AbsenceReasonError.incompleteReasons());

// 450 minutes are 7.5 hours. Four hours of comp and half a day of sick make 4 + 3.75 = 7.75,
// exactly the quarter of an hour that is tolerated, while 7.76 is past it. Without a duration a
// day counts as 8 hours, which two halves fill. One reason in units makes the sum incomplete, so
// it isn't compared at all, not even with 40 hours beside it.
test.each([
  ['a quarter of an hour too much', 450, several(['comp', 4], ['sick', 0.5]), 'success'],
  // 1.07 + 2.2 + 4.48 is 7.750000000000001 here.
  ['the same in fractions', 450, several(['comp', 1.07], ['personal', 2.2], ['comp', 4.48]), 'success'],
  ['more than that', 450, several(['comp', 4], ['personal', 3.76]), mismatch(7.5, 7.76)],
  ['too little', 450, several(['comp', 4], ['personal', 3]), mismatch(7.5, 7)],
  ['two halves of a day of unknown length', undefined, several(['sick', 0.5], ['sick', 0.5]), 'success'],
  ['a reason counted in units beside too much', 450, several(['points', 3], ['comp', 40]), 'success'],
  ['a row without an amount', 450, several(['comp', 7.5], ['sick']), incomplete],
  ['a row without a reason', 450, several(['comp', 7.5], [undefined, 1]), incomplete],
  ['nothing', 450, none(), Result.failure(AbsenceReasonError.missingReasons())],
])('%s', (_, duration, reasons, expected) => {
  const result = absenceV2ValidateReasons(reasons, year, balances, Daily, duration);
  // A success is checked by its type alone, a failure as a whole with its hours.
  expect(expected === 'success' ? result.type : result).toEqual(expected);
});

// The absence lasts 4 hours of a working day of 8. Shares are parts of the whole working day, so
// two quarters give 2 + 2 = 4 hours and fit, while two halves give 8 and don't.
test.each([
  ['a quarter of a day of each', 0.25, 'success'],
  ['half a day of each', 0.5, mismatch(4, 8)],
])('half a day takes %s of two reasons: %3$s', (_, share, expected) => {
  const result = absenceV2ValidateReasons(several(['sick', share], ['jury', share]), year, balances, Daily, 240, 480);
  expect(expected === 'success' ? result.type : result).toEqual(expected);
});

// No hours or days can be worked out from units, so that row passes with its id only, while sick
// still gets 0.5 × 7.5 = 3.75 hours.
test('units are left to the server', () => {
  const reasons = several(['points', 3], ['sick', 0.5]);
  expect(absenceV2ValidateReasons(reasons, year, balances, Daily, 450)).toMatchObject({
    value: { allocations: [{ id: 'points' }, { id: 'sick', daily: 0.5, hourly: 3.75 }] },
  });
});

const { FullDay, HalfDayMorning } = DayPart;
/**
 * July 30 is split between two positions that together last as long as the one on the other days.
 * August 2 falls into the next school year, and July 29 is absent so that its length is unknown.
 */
const lookup = {
  '2027-07-30': { scheduledPositions: [{ fullWorkdayDuration: 300 }, { fullWorkdayDuration: 150 }] },
  '2027-07-31': { scheduledPositions: [{ fullWorkdayDuration: 450 }] },
  '2027-08-02': { scheduledPositions: [{ fullWorkdayDuration: 450 }] },
} as unknown as ScheduleDateLookup;

// With one reason the half day does no harm, since lengths are compared only when several share a
// day; with several, 7.5 hours against 3.75 rule it out.
test.each([
  ['one reason on a full and a half day', single({ id: 'sick' }), HalfDayMorning, '2027-07-31', ['sick'], true],
  ['several on days of one length', half, FullDay, '2027-07-31', ['sick'], true],
  ['several on a full and a half day', half, HalfDayMorning, '2027-07-31', ['sick'], false],
  ['several on a day that nothing is known of', half, FullDay, '2027-07-29', ['sick'], true],
  ['days that offer the same reasons in another order', half, FullDay, '2027-08-02', ['sick', 'jury'], true],
  ['days that offer other reasons', half, FullDay, '2027-08-02', ['sick'], false],
])('%s', (_, reasons, secondPart, secondDay, nextYear, canShare) => {
  // The next year's reasons matter only in the cases with August 2, because a window that none of
  // the days touches is ignored.
  const windows = [window('2026-08-01', '2027-07-31', 'jury', 'sick'), window('2027-08-01', '2028-07-31', ...nextYear)];
  // The first day is a full one in each case; only the second takes the part under test.
  const timesOf = (date: string) => AbsenceFormTimes.simple({ dayPart: date === secondDay ? secondPart : FullDay });
  const days = ['2027-07-30', secondDay];
  expect(canUseSameReasonsForEachDay(days, lookup, windows, () => reasons, timesOf)).toBe(canShare);
});
