import { act, renderHook } from '@testing-library/react-native';
import { learnSchoolTime, useSchoolLead } from './schoolTime';

test('a phone in another time zone counts by the school’s clocks, once one of its events has come back', () => {
  const { result } = renderHook(useSchoolLead);
  const sent = new Date('2026-03-04T10:00:00').toISOString();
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
