/*
 * Checks how a day's pay is sent and how it is labelled. The first table runs days through
 * `choosePayOption`, `isOddDailyPortion` and `getVerifyInput`, joined as `useVerify` joins them;
 * the second tests `getPayLabel` alone.
 */
import { AbsenceReasonTrackingTypeId } from '#/core/api/schema.generated';
import type { DayToVerify } from './DayToVerify';
import { getPayLabel, isOddDailyPortion } from './getPayLabel';
import { choosePayOption, getVerifyInput } from './getVerifyInput';

const { Daily, Hourly } = AbsenceReasonTrackingTypeId;

/**
 * Found by name; the equivalent then replaces the day's own portion, as when 0.9 is sent as 1.
 */
const conversions = [
  { name: 'Half Day', dayEquivalent: 0.5 },
  { name: 'Full Day', dayEquivalent: 1 },
];

/**
 * This pay type belongs to the pay info. `choosePayOption` goes by the day's own, so an hourly day
 * stays hourly despite the match.
 */
const matching = (name: string) => ({ match: true, dayConversion: { name }, label: name, payTypeId: Daily });

/**
 * Unless a case says otherwise, 125 minutes were worked and nothing overrides them.
 */
const inputFor = (day: Partial<DayToVerify>) => {
  const whole = { id: '1', actualDuration: 125, payDurationOverride: null, payInfo: null, ...day } as DayToVerify;
  return getVerifyInput(conversions, choosePayOption(whole), isOddDailyPortion(whole), whole);
};

// An override of 125 equals the minutes worked and is sent as null, while 90 and even 0 are kept.
// A portion of 0 gets no conversion, but it is neither a half nor a whole day, so it still counts
// as daily.
test.each<[string, Partial<DayToVerify>, [AbsenceReasonTrackingTypeId, number | null, number | null]]>([
  ['by its conversion', { payTypeId: Daily, dayPortion: 0.9, payInfo: matching('Full Day') }, [Daily, 1, null]],
  ['by its own odd part of a day', { payTypeId: Daily, dayPortion: 0.75 }, [Daily, 0.75, null]],
  ['by the minute without a conversion', { payTypeId: Daily, dayPortion: 1 }, [Hourly, 1, null]],
  ['by the minutes worked', { payTypeId: Hourly, dayPortion: 1, payInfo: matching('Full Day') }, [Hourly, 1, null]],
  [
    'by those that an earlier verification left',
    { payTypeId: Hourly, dayPortion: 1, payDurationOverride: 125 },
    [Hourly, 1, null],
  ],
  ['by other minutes', { payTypeId: Hourly, dayPortion: 0.5, payDurationOverride: 90 }, [Hourly, 0.5, 90]],
  ['by no minutes', { payTypeId: Hourly, dayPortion: 0.5, payDurationOverride: 0 }, [Hourly, 0.5, 0]],
  ['by a part of nothing', { payTypeId: Daily, dayPortion: 0 }, [Daily, 0, null]],
])('a day is paid %s', (_, day, paid) => {
  const { payTypeId, dayPortion, payDurationOverride } = inputFor(day);
  expect([payTypeId, dayPortion, payDurationOverride]).toEqual(paid);
});

test.each([
  [true, Daily, 'Full Day', 0.9, 1, 'Full Day'],
  [false, Hourly, '2.5 Hours', 0.3, 1, '2.5 Hours'],
  [false, Daily, '', 1, 1, ''],
  [false, Daily, 'x', 0.5, 1, '0.5/1.0 Day'],
  [false, Daily, 'x', 1, 2, '1.0/2.0 Days'],
  [false, Daily, 'x', 0.75, 1, '0.8/1.0 Day'],
  [false, Daily, 'x', 0.1 + 0.2, 0.3, 'x'],
])('match %s, %s, "%s", %s of %s is "%s"', (match, payTypeId, label, portion, total, expected) =>
  expect(getPayLabel(match, payTypeId, label, portion, total, (key) => key)).toBe(expected),
);
