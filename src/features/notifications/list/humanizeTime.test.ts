/*
 * Checks the wording for each span of time against a fixed present.
 */
import { humanizeTime } from './humanizeTime';

/**
 * Six days back is 26 February, which already gets a plain date, while the 27th is still "last
 * Friday". Without a zone these times are read as local.
 */
const now = new Date('2026-03-04T14:05:00');

test.each([
  ['2026-03-04T14:04:40', 'less than a minute ago'],
  ['2026-03-04T11:00:00', 'about 3 hours ago'],
  ['2026-03-03T23:50:00', 'yesterday at 11:50 PM'],
  ['2026-02-27T16:20:00', 'last Friday at 4:20 PM'],
  ['2026-02-26T23:59:00', 'Feb 26, 2026'],
  ['2026-03-05T09:00:00', 'tomorrow at 9:00 AM'],
])('what happened at %s was %s', (local, label) => {
  expect(humanizeTime(new Date(local).toISOString(), now)).toBe(label);
});
