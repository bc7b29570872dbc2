import { absenceFinders } from './absences.js';
import { approvalFinders } from './approvals.js';
import { clockFinders } from './clock.js';
import { jobFinders } from './jobs.js';
import { peopleFinders } from './people.js';
import { timesheetFinders } from './timesheets.js';
import { vacancyFinders } from './vacancies.js';
import { verificationFinders } from './verification.js';

/**
 * What tests ask the district for, in words instead of numbers. Each feature adds its finders here.
 *
 * A finder that finds nothing fails: with nothing in hand, a test would fail later, and say less.
 */
export function createFinders(district) {
  const finders = {
    ...absenceFinders(district),
    ...approvalFinders(district),
    ...clockFinders(district),
    ...jobFinders(district),
    ...peopleFinders(district),
    ...timesheetFinders(district),
    ...vacancyFinders(district),
    ...verificationFinders(district),
  };
  for (const [name, find] of Object.entries(finders)) {
    finders[name] = (...wishes) => {
      const found = find(...wishes);
      if (found) return found;
      throw new Error(`The district has no ${name} for ${JSON.stringify(wishes)}`);
    };
  }
  return finders;
}
