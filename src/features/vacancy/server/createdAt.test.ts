/** @jest-environment ./testing/zoneEnvironment.js */
import type { SavedVacancy } from '../record/getVacancyInitialData';
import { createdAt } from './findCreatedVacancy';

declare function setTimeZone(zone: string): void;

test.each(['America/Chicago', 'America/New_York', 'America/Los_Angeles'])(
  'a vacancy of a school in Chicago was made at one moment, also for a phone in %s',
  (zone) => {
    setTimeZone(zone);
    // Its first day lies in summer time.
    const day = { startTimeLocal: '2027-04-09T08:00:00', startTimeUtc: '2027-04-09T13:00:00Z' };
    const vacancy = { createdLocal: '2027-03-08T05:40:00', details: [day] } as unknown as SavedVacancy;
    expect(new Date(createdAt(vacancy)).toISOString()).toBe('2027-03-08T11:40:00.000Z');
  },
);
