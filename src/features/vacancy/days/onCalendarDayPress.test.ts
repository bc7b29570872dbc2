/*
 * Checks what tapping calendar days does to a vacancy, without a store or a screen. A helper plays
 * the taps in turn and catches each dispatched record, which becomes the input of the next tap.
 * The tests then compare the final record, in part after passing it through the switch for equal
 * days, the builder of the server input and the check for unchanged answers, since these must
 * agree with what a tap leaves behind.
 */
import { CalendarDayType, DayPart } from '#/core/api/schema.generated';
import { setSameForAllDays } from '../record/changes';
import { DAY_PART_OPTIONS } from '../record/dayParts';
import { isUnchanged } from '../record/savedAnswers';
import type { SavedDay, VacancyForm, VacancyFormDay } from '../record/VacancyForm';
import type { updateVacancyAction } from '../record/vacancyReducer';
import { getVacancyUpdateInput } from '../server/vacancyInputs';
import { type MarkedDate, onCalendarDayPress } from './onCalendarDayPress';

const illness = { id: '1', name: 'Illness' };
const other = { id: '2', name: 'Other' };
const chosen: VacancyFormDay = { selected: true, selectedByAdmin: true };
/**
 * Has a type, unlike the days of a vacancy, and that is what the handler looks at to refuse a tap.
 */
const closed: MarkedDate = { type: CalendarDayType.NonWorkDay, selectedByAdmin: false };

/** The vacancy after some taps, one after the other. */
function tap(
  vacancy: VacancyForm,
  days: string[],
  more: { savedDates?: VacancyForm['DATES']; earliestDateToAdd?: undefined } = {},
) {
  // Carries the record from tap to tap. It stays the very same object when the handler returns
  // without dispatching.
  let present = vacancy;
  for (const dateString of days) {
    // The vacancy's own days are spread last, so a chosen 2027-03-13 replaces the closed mark.
    onCalendarDayPress({
      markedDates: { '2027-03-13': closed, ...present.DATES },
      day: { dateString },
      dispatch: ((action: ReturnType<typeof updateVacancyAction>) => {
        // No reducer runs: the payload is the whole new record and simply takes the place of the
        // old one.
        present = action.payload;
      }) as never,
      vacancy: present,
      initialParams: { REASON: [illness, other], TIME: DAY_PART_OPTIONS },
      earliestDateToAdd: new Date('2027-03-08T00:00'),
      ...more,
    });
  }
  return present;
}

test('the first day brings what is usual, and later ones leave what was chosen', () => {
  const first = tap({}, ['2027-03-08']);
  // toEqual passes over keys that are undefined, so isSetAside, which the handler writes as
  // undefined here, need not be listed.
  expect(first).toEqual({
    DATES: { '2027-03-08': chosen },
    SAME_FOR_ALL_DAYS: true,
    REASON: illness,
    TIME: { id: DayPart.FullDay, name: 'Full Day' },
  });
  expect(tap({ ...first, REASON: other }, ['2027-03-09']).REASON).toBe(other);
});

test('days stand in their order, and a second tap takes one off', () => {
  // 2027-03-31 is tapped twice and drops out; the other two come back sorted, though April was
  // tapped first.
  const { DATES = {} } = tap({}, ['2027-04-01', '2027-03-31', '2027-03-09', '2027-03-31']);
  expect(Object.keys(DATES)).toEqual(['2027-03-09', '2027-04-01']);
});

test('details that a new day has set aside come back', () => {
  const [fullDay, morning] = DAY_PART_OPTIONS;
  const own = { ...chosen, TIME: morning, REASON: other };
  // The days differ at the start, so this tap sets SAME_FOR_ALL_DAYS to true and also isSetAside,
  // the trace that the earlier details can return.
  const vacancy = tap({ TIME: fullDay, REASON: illness, SAME_FOR_ALL_DAYS: false, DATES: { '2027-03-08': own } }, [
    '2027-03-09',
  ]);
  expect(vacancy.SAME_FOR_ALL_DAYS).toBe(true);
  const back = setSameForAllDays(vacancy, false);
  // The old day gets its morning and its reason back, while the new one takes the values that the
  // vacancy as a whole has.
  expect(back.DATES).toMatchObject({ '2027-03-08': own, '2027-03-09': { TIME: fullDay, REASON: illness } });
  // Whoever turns the switch on decides for all days.
  const decided = setSameForAllDays({ ...setSameForAllDays(back, true), REASON: illness }, false);
  // After the switch was turned on by hand, the old day's own values are gone and it follows the
  // vacancy: full day and illness.
  expect(decided.DATES).toMatchObject({ '2027-03-08': { TIME: fullDay, REASON: illness } });
});

test.each([
  ['a day without work', '2027-03-13'],
  ['a day that is too long ago', '2027-03-07'],
])('%s can’t be chosen', (_, day) => {
  const vacancy = { SAME_FOR_ALL_DAYS: false };
  // toBe compares identity, so this proves that nothing was dispatched, not merely that the
  // content is alike.
  expect(tap(vacancy, [day])).toBe(vacancy);
});

test('a day of the vacancy can be taken off, also when nobody works on it', () => {
  expect(tap({ DATES: { '2027-03-13': chosen } }, ['2027-03-13']).DATES).toEqual({});
});

test('a saved day that is tapped off and on again is the same day', () => {
  const savedDates = { '2027-03-09': { ...chosen, id: '77', REASON: other } };
  // The second tap on 2027-03-09 must restore the saved entry with its id 77 and its reason.
  // 2027-03-10 has no saved entry and gets the plain one.
  const vacancy = tap({ DATES: savedDates }, ['2027-03-09', '2027-03-09', '2027-03-10'], { savedDates });
  expect(vacancy.DATES).toEqual({ ...savedDates, '2027-03-10': chosen });
});

test.each<[string, string, Partial<SavedDay>]>([
  ['that is over', '2127-03-10', {}],
  ['of verified days', '2026-03-10', { verifiedAtUtc: '2026-03-09T22:00:00Z' }],
])(
  'a vacancy %s keeps its worked days when another is added, and is as before without it',
  (_, added, verification) => {
    const [TIME, morning] = DAY_PART_OPTIONS;
    const worked = { id: '77', startTimeLocal: '2026-03-09T08:00:00', ...verification } as SavedDay;
    // Written out as undefined, this overrides the helper's limit of 2027-03-08, which would
    // otherwise refuse the tap on 2026-03-10.
    const more = { earliestDateToAdd: undefined };
    const over: VacancyForm = {
      id: '1',
      details: [worked],
      DATES: { '2026-03-09': { ...chosen, id: '77' } },
      SAME_FOR_ALL_DAYS: true,
      REASON: illness,
      TIME,
    };
    // The time is changed after the tap, so the morning may reach only the added day; the worked
    // one must still be sent as a full day.
    const prolonged = { ...tap(over, [added], more), TIME: morning };
    expect(getVacancyUpdateInput(prolonged, '1').details).toMatchObject([
      { id: '77', dayPartId: DayPart.FullDay },
      { date: added, dayPartId: DayPart.HalfDayMorning },
    ]);
    // Tapping the added day again takes it off. Although the time was changed in between, the
    // record must then count as equal to the one it began as.
    expect(isUnchanged(tap(prolonged, [added], { ...more, savedDates: over.DATES }), over)).toBe(true);
  },
);
