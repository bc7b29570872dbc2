/*
 * Feeds one answer to `learnFromAnswer` and reads the learned time back through `getSchoolTime`,
 * once for each place that can name the district.
 */
import { parse } from 'graphql';
import { getSchoolTime } from '../time/schoolTime';
import { learnFromAnswer } from './learnFromAnswer';

const query = parse('{ record { orgId organization { id } days { startTimeUtc startTimeLocal } } }');
const now = '2026-03-04T05:40:00';

test.each([
  ['its record', { orgId: 'north' }, {}, 'north'],
  ['its record’s organisation', { organization: { id: 'south' } }, {}, 'south'],
  ['the question', {}, { orgId: 'west' }, 'west'],
])('a day tells the time of the district that %s names', (_, names, variables, orgId) => {
  jest.useFakeTimers({ now: new Date(now) });
  // The local form is an hour ahead of the phone's 05:40, whatever zone the test runs in.
  const day = { startTimeUtc: new Date(now).toISOString(), startTimeLocal: '2026-03-04T06:40:00' };
  learnFromAnswer({ query, variables }, { record: { ...names, days: [day] } });
  expect(getSchoolTime(orgId)).toEqual(new Date('2026-03-04T06:40:00'));
});
