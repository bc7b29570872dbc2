/** @jest-environment ./testing/zoneEnvironment.js */
import { act, renderHook } from '@testing-library/react-native';
import { learnSchoolTime, useSchoolLead } from './schoolTime';

declare const setTimeZone: (zone: string) => void;

test('a phone in another time zone counts by the school’s clocks, once one of its events has come back', () => {
  const { result } = renderHook(useSchoolLead);
  const sent = new Date('2026-03-04T10:00:00').toISOString();
  // Against 10:00, a school time of 10:20 is 20 minutes off and rounds to 0 hours, while 09:00
  // gives -60 minutes. Null can't be read as a date, so the lead learnt before it stays.
  const leads = [
    // The district rounds to the start of the shift.
    '2026-03-04T10:20:00',
    '2026-03-04T09:00:00',
    null,
  ].map((schoolTime) => {
    act(() => learnSchoolTime(sent, schoolTime));
    return result.current / 60_000;
  });
  expect(leads).toEqual([0, -60, -60]);
});

test('a clock event of the hour that comes twice in autumn moves no clock', () => {
  setTimeZone('America/New_York');
  const { result } = renderHook(useSchoolLead);
  // 06:30 UTC is the second 01:30 of that night in New York. Both sides are reread as plain local
  // times, so they match.
  act(() => learnSchoolTime('2026-11-01T06:30:00.000Z', '2026-11-01T01:30:00'));
  expect(result.current).toBe(0);
});
