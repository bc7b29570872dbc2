/** The server's ids of the reasons for a notification, as push messages carry them. */
export const NOTIFICATION_REASON_IDS = {
  Admin_AbsenceOrVacancyCreatedByAny: '1',
  Admin_AbsenceOrVacancyDeletedByAny: '2',
  Emp_AbsenceCreatedByOther: '3',
  Emp_AbsenceCreatedBySelf: '4',
  Emp_AbsenceDeletedByOther: '5',
  Emp_AbsenceDeletedBySelf: '6',
  Sub_AvailableAssignment: '7',
  Sub_AssignedByOther: '8',
  Sub_AssignedBySelf: '9',
  Sub_RemovedByOther: '10',
  Sub_RemovedBySelf: '11',
  Sub_AssignmentUpdatedByOther: '12',
  Emp_SubAssignedByAny: '13',
  Emp_SubRemovedByAny: '14',
  Admin_SubAssignedByAny: '15',
  Admin_SubRemovedByAny: '16',
  Admin_SubRemovedBySub: '17',
  Admin_SubRemovedLateBySub: '18',
  Emp_AbsenceApproved: '19',
  Emp_AbsenceDenied: '20',
  Admin_WorkflowWaiting: '21',
  Admin_PostPublished: '23',
  Emp_PostPublished: '24',
  Sub_PostPublished: '25',
} as const;

/**
 * Typed as plain strings so that includes takes whatever id a push message carries; the narrower
 * literal type would refuse an arbitrary string.
 */
export const newAvailableAssignmentCodes: readonly string[] = [NOTIFICATION_REASON_IDS.Sub_AvailableAssignment];

/**
 * Ids 8, 9 and 12: it doesn't matter who made the assignment, and a change to an existing one
 * counts like a new one.
 */
export const newAssignmentCodes: readonly string[] = [
  NOTIFICATION_REASON_IDS.Sub_AssignedByOther,
  NOTIFICATION_REASON_IDS.Sub_AssignedBySelf,
  NOTIFICATION_REASON_IDS.Sub_AssignmentUpdatedByOther,
];

/**
 * Ids 10 and 11, the removals told to the substitute. Those told to employees and admins (14 and
 * 16 to 18) are left out.
 */
export const removeAssignmentCodes: readonly string[] = [
  NOTIFICATION_REASON_IDS.Sub_RemovedByOther,
  NOTIFICATION_REASON_IDS.Sub_RemovedBySelf,
];

/** The notification of a new job, which can be answered without opening the app. */
export const PUSH_NOTIFICATION_CATEGORIES = { SUBSTITUTE_NEW_JOB_AVAIL: 'SUBSTITUTE_NEW_JOB_AVAIL' } as const;
