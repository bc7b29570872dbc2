/** @jest-environment ./testing/zoneEnvironment.js */
import { act, renderHook } from '@testing-library/react-native';
import { getSchoolTime, keepSchoolTime, learnSchoolTime, useSchoolLead } from './schoolTime';

declare const setTimeZone: (zone: string) => void;

const now = '2026-03-04T10:00:00';
// The zone is set first, since `new Date(now)` reads its text as local time. The fake clock stands
// still, which makes the leads exact.
beforeEach(() => {
  setTimeZone('America/Denver');
  jest.useFakeTimers({ now: new Date(now) });
});
afterEach(() => jest.useRealTimers());

const utcOf = (time: string) => new Date(time).toISOString();
const leadOf = (orgId: string) => (getSchoolTime(orgId).getTime() - Date.now()) / 3_600_000;

test('a phone in another time zone counts by the clocks of each school, once it has heard of them', () => {
  const { result } = renderHook(() => useSchoolLead('west'));
  // Being 20 minutes ahead still rounds to no lead, and 09:00 gives -1. At 35 minutes the nearest
  // hour is 25 minutes off, more than is allowed, so -1 stays, as it does for null.
  const leads = [
    // The district rounds to the start of the shift.
    '2026-03-04T10:20:00',
    '2026-03-04T09:00:00',
    '2026-03-04T10:35:00',
    null,
  ].map((schoolTime) => {
    act(() => learnSchoolTime('west', utcOf(now), schoolTime));
    return result.current / 3_600_000;
  });
  expect(leads).toEqual([0, -1, -1, -1]);
  act(() => learnSchoolTime('east', utcOf(now), '2026-03-04T12:00:00'));
  // The leads live in the module and outlast a test, so each test has organisations of its own.
  // One without a lead counts as 0.
  expect(['west', 'east', 'unheard of'].map(leadOf)).toEqual([-1, 2, 0]);
});

test('a school without summer time is as far away as today, whatever its other seasons say', () => {
  const summer = '2026-08-24T08:00:00';
  learnSchoolTime('Arizona', utcOf(summer), '2026-08-24T07:00:00');
  // March 2 is nearer to the current March 4 than August is, so it replaces the lead of -1, and
  // the August moment that follows is ignored.
  learnSchoolTime('Arizona', utcOf('2026-03-02T08:00:00'), '2026-03-02T08:00:00');
  learnSchoolTime('Arizona', utcOf(summer), '2026-08-24T07:00:00');
  expect(leadOf('Arizona')).toBe(0);
});

test('a moment of the hour that comes twice in autumn moves no clock', () => {
  setTimeZone('America/New_York');
  // This is the second 1:30 of that night. Both sides are read from local texts and so fall on the
  // same one; compared with the UTC moment itself, the school would seem an hour behind.
  learnSchoolTime('autumn', '2026-11-01T06:30:00.000Z', '2026-11-01T01:30:00');
  expect(leadOf('autumn')).toBe(0);
});

test('what was learnt outlives the app’s end, and what an earlier version stored harms nothing', async () => {
  const stored = new Map([['schoolTime', '{"ms":3600000,"phoneOffset":420}']]);
  const storage = {
    getItem: async (key: string) => stored.get(key) ?? null,
    setItem: async (key: string, value: string) => void stored.set(key, value),
    removeItem: async () => {},
  };
  // The store has to be handed over before the lead is learnt, or nothing would be written to it.
  // The old value is no array and is passed over.
  keepSchoolTime(storage);
  learnSchoolTime('kept', utcOf(now), '2026-03-04T11:00:00');
  // A fresh copy of the module starts without leads, so the hour can only come from the store; the
  // awaits let the stored text arrive.
  await jest.isolateModulesAsync(async () => {
    const anew = require('./schoolTime') as typeof import('./schoolTime');
    anew.keepSchoolTime(storage);
    await null;
    await null;
    expect(anew.getSchoolTime('kept').getTime() - Date.now()).toBe(3_600_000);
  });
});
