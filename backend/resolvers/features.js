// The answers of each feature, one line for each: the fields that need more than the record behind them, by type.
// Any feature may add fields to any type.
export { absences } from './absences.js';
export { access } from './access.js';
export { approvals } from './approvals.js';
export { checkIn } from './checkIn.js';
export { classicTimesheets } from './classicTimesheets.js';
export { clock } from './clock.js';
export { dailyReport } from './dailyReport.js';
export { jobs } from './jobs.js';
export { messages } from './messages.js';
export { organisation } from './organisation.js';
export { people } from './people.js';
export { timesheets } from './timesheets.js';
export { vacancies } from './vacancies.js';
