/*
 * Opens the page of one schedule day, passing its assignment's id, if any, and its own.
 */
import { navigate } from '#/core/routes/navigationRef';
import { ASSIGNMENT_ROUTE } from '#/core/routes/routeNames';
import type { ScheduleDay } from './useGetSchedule';

export const openDay = ({ id, assignment }: ScheduleDay) =>
  navigate(ASSIGNMENT_ROUTE, { assignmentId: assignment?.id, assignmentDetailId: id });
