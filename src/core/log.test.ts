/*
 * Checks on a fake clock that repeated errors reach the sink once while they stand.
 */
import { log, setLogSink } from './log';

test('a failure that goes on is logged once, and again when it comes back', () => {
  jest.useFakeTimers();
  const sink = jest.fn();
  setLogSink(sink);
  const minutes = (count: number) => jest.advanceTimersByTime(count * 60_000);
  // Six failures, ten minutes apart: each renews the time last seen, so the one at minute 40 is
  // still held back.
  for (let minute = 0; minute < 60; minute += 10) {
    log.error('Query failed', { message: 'offline' });
    minutes(10);
  }
  log.error('Query failed', { message: 'refused' });
  expect(sink).toHaveBeenCalledTimes(2);
  // Now it is minute 91, and "offline" was last seen at minute 50: 41 minutes are more than 30.
  minutes(31);
  log.error('Query failed', { message: 'offline' });
  expect(sink).toHaveBeenCalledTimes(3);
});
