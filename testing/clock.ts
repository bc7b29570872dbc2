/** Wednesday, March 4, 2026, twenty to six: the moment in which every test begins. */
export const now = new Date('2026-03-04T05:40:00');

const waited = [
  'cancelAnimationFrame',
  'clearImmediate',
  'clearInterval',
  'clearTimeout',
  'hrtime',
  'nextTick',
  'performance',
  'queueMicrotask',
  'requestAnimationFrame',
  'setImmediate',
  'setInterval',
  'setTimeout',
] as const;

const runTimers = (date: Date) => jest.useFakeTimers({ now: date, doNotFake: [...waited], advanceTimers: true });

/** Sets the phone's date. Timers run as ever, unless the test has taken them over with `jest.useFakeTimers`. */
export function setDate(date: Date) {
  if ('clock' in setTimeout) jest.setSystemTime(date);
  else runTimers(date);
}

afterEach(() => {
  runTimers(now);
});
