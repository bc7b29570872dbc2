export { GetUpcomingAssignments } from './operations.generated';
