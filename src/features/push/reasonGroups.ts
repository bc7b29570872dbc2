/*
 * Sorts the notification reasons into lists that `onOpenNotification` searches. Three lists decide
 * which role a message is for, and two more decide which page an employee gets. They are typed as
 * plain strings so that `includes` accepts whatever id a message carries.
 */
import { NOTIFICATION_REASON_IDS } from '#/core/constants/notifications';

// Which role a notification is for.

export const SUBSTITUTE_NITIFICATION_REASON_IDS: readonly string[] = [
  NOTIFICATION_REASON_IDS.Sub_AvailableAssignment,
  NOTIFICATION_REASON_IDS.Sub_AssignedByOther,
  NOTIFICATION_REASON_IDS.Sub_AssignedBySelf,
  NOTIFICATION_REASON_IDS.Sub_RemovedByOther,
  NOTIFICATION_REASON_IDS.Sub_RemovedBySelf,
  NOTIFICATION_REASON_IDS.Sub_AssignmentUpdatedByOther,
  NOTIFICATION_REASON_IDS.Sub_PostPublished,
];

/**
 * Apart from `Emp_PostPublished`, each of these is also in one of the two redirecting lists below.
 * A reason added here alone would bring the role but, unless it is about an urgent post, no page.
 */
export const EMPLOYEE_NOTIFICATION_REASON_IDS: readonly string[] = [
  NOTIFICATION_REASON_IDS.Emp_AbsenceCreatedByOther,
  NOTIFICATION_REASON_IDS.Emp_AbsenceCreatedBySelf,
  NOTIFICATION_REASON_IDS.Emp_AbsenceDeletedByOther,
  NOTIFICATION_REASON_IDS.Emp_AbsenceDeletedBySelf,
  NOTIFICATION_REASON_IDS.Emp_SubAssignedByAny,
  NOTIFICATION_REASON_IDS.Emp_SubRemovedByAny,
  NOTIFICATION_REASON_IDS.Emp_AbsenceApproved,
  NOTIFICATION_REASON_IDS.Emp_AbsenceDenied,
  NOTIFICATION_REASON_IDS.Emp_PostPublished,
];

/**
 * Here a new reason needs no second list, as the administrator's page follows from the object
 * type, with `Admin_WorkflowWaiting` as the exception.
 */
export const ADMIN_NOTIFICATION_REASON_IDS: readonly string[] = [
  NOTIFICATION_REASON_IDS.Admin_AbsenceOrVacancyCreatedByAny,
  NOTIFICATION_REASON_IDS.Admin_AbsenceOrVacancyDeletedByAny,
  NOTIFICATION_REASON_IDS.Admin_SubAssignedByAny,
  NOTIFICATION_REASON_IDS.Admin_SubRemovedByAny,
  NOTIFICATION_REASON_IDS.Admin_SubRemovedBySub,
  NOTIFICATION_REASON_IDS.Admin_SubRemovedLateBySub,
  NOTIFICATION_REASON_IDS.Admin_WorkflowWaiting,
  NOTIFICATION_REASON_IDS.Admin_PostPublished,
];

// What an opened notification shows.

export const EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_SCHEDULE: readonly string[] = [
  NOTIFICATION_REASON_IDS.Emp_AbsenceDeletedByOther,
  NOTIFICATION_REASON_IDS.Emp_AbsenceDeletedBySelf,
  NOTIFICATION_REASON_IDS.Emp_AbsenceDenied,
];

/**
 * Shares no reason with the schedule list. That one is checked first, so a reason in both would
 * open the schedule.
 */
export const EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_ABSENCE: readonly string[] = [
  NOTIFICATION_REASON_IDS.Emp_AbsenceCreatedByOther,
  NOTIFICATION_REASON_IDS.Emp_AbsenceCreatedBySelf,
  NOTIFICATION_REASON_IDS.Emp_SubAssignedByAny,
  NOTIFICATION_REASON_IDS.Emp_SubRemovedByAny,
  NOTIFICATION_REASON_IDS.Emp_AbsenceApproved,
];
