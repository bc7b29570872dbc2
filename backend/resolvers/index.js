import { absences } from './absences.js';
import { access } from './access.js';
import { approvals } from './approvals.js';
import { classicTimesheets } from './classicTimesheets.js';
import { clock } from './clock.js';
import { jobs } from './jobs.js';
import { messages } from './messages.js';
import { organisation } from './organisation.js';
import { people } from './people.js';
import { timesheets } from './timesheets.js';
import { vacancies } from './vacancies.js';

/** The fields that need more than the record behind them, by type. A domain adds its own to any type. */
export const resolvers = {};
for (const domain of [
  access,
  organisation,
  people,
  messages,
  jobs,
  absences,
  vacancies,
  approvals,
  timesheets,
  classicTimesheets,
  clock,
]) {
  for (const [type, fields] of Object.entries(domain)) resolvers[type] = { ...resolvers[type], ...fields };
}
