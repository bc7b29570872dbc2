/*
 * Checks the form's short texts without rendering anything: the card of a vacancy, the message for
 * days that share their details, and the lines of a failed projection. Vacancies are built by
 * summaryOf from a compact list of shifts, so that a case names just what matters to it. Errors
 * are handed over as plain objects in the shape that the functions read.
 */
import { CombinedGraphQLErrors } from '@apollo/client/errors';
import { RequestError } from '#/core/api/errors';
import { AbsenceVacancyDetailId } from '../machine';
import type { AbsenceVacancyView, AbsenceVacancyViewRow } from '../screen/getVacancyViews';
import { getOtherDaysMessage } from './getOtherDaysMessage';
import { getVacancySummary } from './getVacancySummary';
import { getProjectionErrorLines } from './ProjectionError';

/**
 * Hours are whole numbers of the day. What a case leaves out becomes a shift from 8 to 15 at the
 * north school that needs a substitute and has none.
 */
type Shift = { date: string; from?: number; to?: number; at?: string; sub?: string; needs?: boolean };

/** The vacancy with these shifts, in their order. */
function summaryOf(shifts: readonly Shift[]) {
  const fromServer: Record<string, AbsenceVacancyViewRow> = {};
  const detailStructure: Record<string, AbsenceVacancyDetailId[]> = {};
  for (const [index, { date, from = 8, to = 15, at = 'north', sub, needs = true }] of shifts.entries()) {
    // The index gives every shift an id of its own, also when two of them fall on the same date.
    const id = AbsenceVacancyDetailId.fromServer({ serverId: `s${index}` });
    // Hours become minutes: 8 is 480 and 15 is 900, which the card shows as 8:00 AM and 3:00 PM.
    const times = { from: { minutesFromMidnight: from * 60 }, to: { minutesFromMidnight: to * 60 } };
    const detail = { times, locationId: at, needsReplacement: needs };
    fromServer[`s${index}`] = { id, date, detail, substituteId: sub } as unknown as AbsenceVacancyViewRow;
    // Shifts of one date are gathered under it in the order given, which is the order in which
    // their times are compared later.
    detailStructure[date] = [...(detailStructure[date] ?? []), id];
  }
  // One school is known, so a shift at any other place tests what happens when the name can't be
  // found.
  const locationLookup = { north: { id: 'north', name: 'North High' } };
  // Both people are in the lookup in every case, whether or not they have a shift. That is how a
  // case can show that somebody without one is left off the card.
  const [sara, ben] = ['sara', 'ben'].map((id) => ({ id, firstName: id, lastName: 'Lee' }));
  const vacancy = { detailLookup: { fromServer, localOnly: {} }, detailStructure, locationLookup };
  return getVacancySummary({ ...vacancy, subLookup: { sara, ben } as AbsenceVacancyView['subLookup'] });
}

const [monday, tuesday] = ['2024-01-08', '2024-01-09'];

// Each case lists just the fields it is about, and the others aren't compared. Arrays are compared
// in full, so Ben turning up among the substitutes of the second case would fail it.
test.each<[string, Shift[], Partial<ReturnType<typeof summaryOf>>]>([
  [
    'one day',
    [{ date: monday }],
    { fillStatus: 'unfilled', daysLabel: 'Mon, Jan 8', shiftLabel: '8:00 AM - 3:00 PM', locationLabel: 'North High' },
  ],
  [
    'the same shift on two days, one of them taken, without the one who has none any more',
    [{ date: monday, sub: 'sara' }, { date: tuesday }],
    {
      fillStatus: 'partial',
      daysLabel: '2 days',
      shiftLabel: '8:00 AM - 3:00 PM',
      subs: [{ id: 'sara', firstName: 'sara', lastName: 'Lee' }],
    },
  ],
  [
    'two shifts on each day',
    [monday, tuesday].flatMap((date) => [
      { date, to: 11, sub: 'sara' },
      { date, from: 12, sub: 'ben', at: 'south' },
    ]),
    { fillStatus: 'filled', shiftLabel: '2 shifts', locationLabel: '2 locations' },
  ],
  ['days that differ', [{ date: monday }, { date: tuesday, to: 12 }], { shiftLabel: 'Varies by day' }],
  [
    'nothing for a substitute to do, at a school that the position has left',
    [{ date: monday, needs: false, sub: 'sara', at: 'gone' }],
    { fillStatus: 'noSubNeeded', locationLabel: 'Unknown location' },
  ],
])('the card of a vacancy with %s', (_, shifts, expected) => {
  expect(summaryOf(shifts)).toMatchObject(expected);
});

test('days that share their details say which of them can’t be had, and why', () => {
  // Monday lacks a reason, Wednesday overlaps, and Tuesday does both, so the outcome depends on
  // which day comes first.
  const missing = { reasons: { type: 'missingReasons' } } as const;
  const taken = { times: { type: 'overlapsAbsence', start: 480, end: 900 } } as const;
  const wednesday = '2024-01-10';
  const errors = {
    [monday]: { date: monday, errors: missing },
    [tuesday]: { date: tuesday, errors: { ...missing, ...taken } },
    [wednesday]: { date: wednesday, errors: taken },
  };
  // Monday already says that the reason is missing, so Tuesday's same message is dropped, and the
  // overlap gathers Tuesday and Wednesday in one line.
  expect(getOtherDaysMessage([monday, tuesday, wednesday], errors)).toBe(
    'Tue, Jan 9, Wed, Jan 10: Overlaps with absence from 8:00 AM to 3:00 PM',
  );
  // With Wednesday first it is the other way round: the overlap is already said, and Tuesday's
  // missing reason is left.
  expect(getOtherDaysMessage([wednesday, tuesday], errors)).toBe('Tue, Jan 9: Required.');
  expect(getOtherDaysMessage([monday])).toBeUndefined();
});

test('a failed projection tells what the server refused, or why it was not reached', () => {
  const refusal = (data: object) => ({ message: '', extensions: { data } });
  const error = new CombinedGraphQLErrors({
    errors: [
      refusal({ code: 'OverlappingDetails', text: 'Overlap', severity: 'Error' }),
      refusal({ code: 'NegativeBalances', severity: 'Warning' }),
      refusal({ code: 'Other', text: 'The year is closed.', severity: 'Error' }),
    ],
  });
  // The first refusal shows its translation rather than the server's text, the warning is dropped,
  // and the third has no translation and keeps its own text.
  expect(getProjectionErrorLines(error)).toEqual(['Error:', 'Absence times cannot overlap.', 'The year is closed.']);
  expect(getProjectionErrorLines(new RequestError('offline', 'No connection'))).toEqual(['Error:', 'No connection']);
});
