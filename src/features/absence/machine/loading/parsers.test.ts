/*
 * Checks the functions that turn server answers into the records used while an absence is loaded.
 * Each case hands a partial object, cast to the answer's type, straight to one parser and compares
 * what comes out. Null rows are mixed into the lists, as the parsers must drop them. The
 * projection cases share one result, built while the tests are being collected, and the second of
 * them checks identity against it.
 */
import { PositionScheduleMode } from '#/core/api/schema.generated';
import type {
  AbsenceEmployeeReturn,
  AbsenceReasonBalanceReturn,
  AbsenceReturn,
  EffectiveAbsenceReasonForEmployeeReturn,
  GetProjectedAbsenceWithVacanciesQuery,
} from '../../operations.generated';
import { parseAbsence } from './parseAbsence';
import { parseEffectiveAbsenceReason } from './parseEffectiveAbsenceReason';
import { parseEmployee } from './parseEmployee';
import { parseReasonBalances } from './parseReasonBalances';
import { unifyProjectedAbsence } from './unifyProjectedAbsence';

// Answers with the few fields that a case is about.
const answer = <Answer>(fields: object) => fields as Answer;
/**
 * A row of a single day, as its end is its start; fields in more are spread last, so they add to
 * these or replace them.
 */
const day = (id: string, startDate: string, more = {}) => ({ id, startDate, endDate: startDate, ...more });

// Days 2 and 3 share a date, and v1 and v2 share a position: of such a pair the later row in the
// answer stays.
test('an absence keeps its days by date and its vacancies by position, without what has no real date', () => {
  // Times are seconds from midnight, so these hours run from 8:00 to 10:00.
  const hours = { positionId: '7', locationId: '3', startTime: 28_800, endTime: 36_000 };
  const absence = parseAbsence(
    answer<AbsenceReturn>({
      id: '1',
      closedDetails: [day('c1', '2024-03-01'), day('c2', 'soon'), null],
      details: [
        day('1', '2024-02-30'),
        day('2', '2024-03-04'),
        null,
        day('3', '2024-03-04', { plannedHoursPositionDetails: [hours, null] }),
        day('4', '2024-03-05', { plannedHoursPositionDetails: null }),
      ],
      vacancies: [
        { id: 'v1', positionId: '7', details: [] },
        {
          id: 'v2',
          positionId: '7',
          details: [day('s1', '2024-03-04'), { id: 's2', startDate: '2024-03-04', endDate: null }],
          extraVacancyInfo: { needsReplacementDetails: [{ date: '2024-03-04' }, { date: null }] },
        },
      ],
    }),
  );
  // Text that is no date costs a row its place, just as null does.
  expect(absence.closedDetails.map(({ id }) => id)).toEqual(['c1']);
  // Day 1 falls out because February 30 doesn't exist, and day 3 replaces day 2 under 2024-03-04.
  expect(Object.values(absence.details).map(({ id }) => id)).toEqual(['3', '4']);
  // The position id becomes the key and is no longer part of the value.
  expect(absence.details['2024-03-04']?.plannedHoursPositionDetails).toEqual({
    7: { locationId: '3', startTime: 28_800, endTime: 36_000 },
  });
  // A day whose list is null gets an empty record, so readers can look up a position without
  // checking for null first.
  expect(absence.details['2024-03-05']?.plannedHoursPositionDetails).toEqual({});
  // Arrays must match in length even here, so this also proves that the shift without an end and
  // the need without a date are gone.
  expect(absence.vacancies['7']).toMatchObject({
    id: 'v2',
    details: [{ id: 's1' }],
    extraVacancyInfo: { needsReplacementDetails: [{ date: '2024-03-04' }] },
  });
});

test('an absence is taken only from positions that have a schedule and both dates', () => {
  const dates = { startDate: '2023-08-01', endDate: '2024-07-31' };
  const { effectivePositions } = parseEmployee(
    answer<AbsenceEmployeeReturn>({
      effectivePositions: [
        { id: '1', positionScheduleMode: PositionScheduleMode.Normal, ...dates },
        { id: '2', positionScheduleMode: PositionScheduleMode.FlexibleNoSchedule, ...dates },
        { id: '3', positionScheduleMode: PositionScheduleMode.Normal, ...dates, endDate: null },
        null,
      ],
    }),
  );
  // Position 2 has no schedule and position 3 has no end date.
  expect(effectivePositions.map(({ id }) => id)).toEqual(['1']);
});

test('a balance that counts for a whole category is found under it alone', () => {
  const ofReason = answer<AbsenceReasonBalanceReturn>({ id: '1', absenceReasonId: '5' });
  const ofCategory = answer<AbsenceReasonBalanceReturn>({
    id: '2',
    absenceReasonId: '6',
    absenceReasonCategoryId: '9',
  });
  // The second balance also names reason 6, yet no key 6 may appear: the category is looked at
  // first and the reason id is then ignored.
  expect(parseReasonBalances([ofReason, ofCategory])).toEqual({
    byReasonId: { 5: ofReason },
    byCategoryId: { 9: ofCategory },
  });
});

test('a window of reasons without an end is today', () => {
  // A time without an offset is local, so today must be the local date: west of Greenwich it is
  // already March 11 in UTC at this moment.
  jest.useFakeTimers({ now: new Date('2027-03-10T23:30') });
  const contract = { contractId: '4', addFullDayAbsence: true };
  const reasons = { absenceReasons: [null, { id: '5', effectiveAbsenceReasonContracts: [null, contract] }] };
  const window = { start: '2026-08-01', end: '2027-07-31', ...reasons };
  const parse = (fields: object) =>
    parseEffectiveAbsenceReason(answer<EffectiveAbsenceReasonForEmployeeReturn>(fields));
  // Contracts move from a list into a record by contract id, under a shorter name.
  expect(parse(window)).toEqual({
    start: '2026-08-01',
    end: '2027-07-31',
    absenceReasons: [{ id: '5', contracts: { 4: contract } }],
  });
  // The start moves to today as well, although the answer gives one.
  expect(parse({ ...window, end: null })).toMatchObject({ start: '2027-03-10', end: '2027-03-10' });
  jest.useRealTimers();
});

describe('a projection', () => {
  const usages = [{ sequence: 2 }, null, { sequence: 1 }];
  // Each answer is a deep copy, so no two share an object. Only then does toBe further down prove
  // that a record was taken over from the previous projection.
  const project = (projectedAbsenceWithVacancies: object | null) =>
    structuredClone(answer<GetProjectedAbsenceWithVacanciesQuery>({ absence: { projectedAbsenceWithVacancies } }));
  const shifts = [day('s1', '2024-03-04'), day('s2', '2024-03-05')];
  const needs = [
    { date: '2024-03-04', needsReplacement: true },
    { date: '2024-03-04', needsReplacement: false },
  ];
  // The days are out of order on purpose, and the last one has an impossible end date, so it must
  // vanish.
  const details = [
    day('b', '2024-03-05', { reasonUsages: usages }),
    day('a', '2024-03-04'),
    { ...day('c', '2024-03-06'), endDate: '2024-03-36' },
  ];
  const vacancies = [
    { id: 'v', positionId: '7', details: shifts, extraVacancyInfo: { needsReplacementDetails: needs } },
  ];
  const first = unifyProjectedAbsence(undefined, project({ details, vacancies }));

  test('has its days in their order and its shifts by id', () => {
    expect(Object.keys(first?.details ?? {})).toEqual(['2024-03-04', '2024-03-05']);
    // The id is gone, the usages are sorted by sequence without the null, and hours that the
    // answer lacks became an empty record.
    expect(first?.details['2024-03-05']).toEqual({
      startDate: '2024-03-05',
      endDate: '2024-03-05',
      plannedHoursPositionDetails: {},
      reasonUsages: [{ sequence: 1 }, { sequence: 2 }],
    });
    expect(first?.vacancies['7']?.details.s2).toEqual(shifts[1]);
    // Of two needs on one date the later one counts.
    expect(first?.vacancies['7']?.extraVacancyInfo?.needsReplacementDetails).toEqual({ '2024-03-04': needs[1] });
  });

  test('stays when an answer has none, and its unchanged days stay the same records', () => {
    expect(unifyProjectedAbsence(first, project(null))).toBe(first);
    expect(unifyProjectedAbsence(undefined, project(null))).toBeUndefined();

    // Four days go in and three come out, since the one with the impossible end is dropped again.
    const next = unifyProjectedAbsence(first, project({ details: [...details, day('d', '2024-03-07')], vacancies }));
    expect(Object.keys(next?.details ?? {})).toHaveLength(3);
    expect(next?.details['2024-03-05']).toBe(first?.details['2024-03-05']);
    expect(next?.vacancies).toBe(first?.vacancies);
  });
});
