/*
 * Turns an opened notification into a role and a target, and hands both to `openInRole`. The
 * reason id decides the role; that role's function in `targets` then reads the reason, the object
 * type and the object id to choose a page, an absence or a vacancy. A reason that no role lists
 * leads nowhere. A known reason without a target still passes on the role and organisation, but no
 * page is opened for it.
 */
import { StatusBar } from 'react-native';
import type { Action, Store } from 'redux';
import { UserInterfaceType } from '#/core/constants/interface';
import {
  NOTIFICATION_REASON_IDS,
  newAssignmentCodes,
  newAvailableAssignmentCodes,
  removeAssignmentCodes,
} from '#/core/constants/notifications';
import { isIos } from '#/core/platform';
import { inside } from '#/core/routes/openInShell';
import {
  ADMIN_APPROVAL,
  ADMIN_APPROVAL_DETAILS,
  ADMIN_TASKS_ROUTE,
  ASSIGNMENTS_ROUTE,
  AVAIL_JOB_LIST_ROUTE,
  AVAIL_JOB_ROUTE,
  BULLETIN_BOARD_ADMIN,
  BULLETIN_BOARD_EMPLOYEE,
  BULLETIN_BOARD_SINGLE_POST_ROUTE,
  BULLETIN_BOARD_SUB,
  EMPLOYEE_SCHEDULE_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
} from '#/core/routes/routeNames';
import type { RouteName } from '#/core/routes/routeParams';
import type { RootState } from '#/core/store/rootState';
import type { PushMessage, PushMessageData } from '#/device/push';
import { OBJECT_TYPE_IDS } from './objectTypeIds';
import { heldRole, openInRole, type Target } from './openInRole';
import {
  ADMIN_NOTIFICATION_REASON_IDS,
  EMPLOYEE_NOTIFICATION_REASON_IDS,
  EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_ABSENCE,
  EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_SCHEDULE,
  SUBSTITUTE_NITIFICATION_REASON_IDS,
} from './reasonGroups';

const { ADMIN_TYPE, EMPLOYEE_TYPE, SUBSTITUTE_TYPE } = UserInterfaceType;

const roles = [
  { role: ADMIN_TYPE, reasons: ADMIN_NOTIFICATION_REASON_IDS },
  { role: EMPLOYEE_TYPE, reasons: EMPLOYEE_NOTIFICATION_REASON_IDS },
  { role: SUBSTITUTE_TYPE, reasons: SUBSTITUTE_NITIFICATION_REASON_IDS },
];

/** Takes the person to what a notification is about, in the role that it is for. */
export const onOpenNotification =
  (store: Store<RootState, Action>) =>
  ({ data = {} }: Pick<PushMessage, 'data'>) => {
    if (isIos) StatusBar.setBarStyle('dark-content', true);
    // A missing reason is looked up as an empty string. The first role whose list contains the
    // reason wins.
    const meant = roles.find(({ reasons }) => reasons.includes(data.NotificationReasonId ?? ''))?.role;
    // Somebody who no longer holds the intended role gets the present one, so the target below is
    // chosen by the role that will be in use, not by the one the message was meant for.
    const role = meant && heldRole(store.getState(), meant);
    if (role) openInRole(store, { role, orgId: data.OrgId, target: targets[role](data) });
  };

const post = (page: RouteName, postId = ''): Target => ({
  page,
  params: inside([BULLETIN_BOARD_SINGLE_POST_ROUTE], { postId }),
});

/**
 * Because of that fallback, a function here may receive a reason that belongs to another role. It
 * returns undefined for whatever it doesn't recognise.
 */
const targets: Record<UserInterfaceType, (data: PushMessageData) => Target | undefined> = {
  [ADMIN_TYPE]: ({ NotificationReasonId, ObjectTypeId, ObjectId: id }) => {
    if (ObjectTypeId === OBJECT_TYPE_IDS.UrgentPost) return post(BULLETIN_BOARD_ADMIN, id);
    if (ObjectTypeId === OBJECT_TYPE_IDS.Vacancy) return { vacancyId: id };
    if (ObjectTypeId !== OBJECT_TYPE_IDS.Absence) return;
    // For an absence this is the one reason that leads to the approval instead of the absence
    // form.
    if (NotificationReasonId === NOTIFICATION_REASON_IDS.Admin_WorkflowWaiting) {
      const params = { id: id ?? '', isNormalVacancy: false };
      // The approval pages sit one level deeper on iOS, inside the tasks tab, whereas on Android
      // they are a page of the shell itself. The path given to `inside` is therefore one name
      // longer on iOS.
      return isIos
        ? { page: ADMIN_TASKS_ROUTE, params: inside([ADMIN_APPROVAL, ADMIN_APPROVAL_DETAILS], params) }
        : { page: ADMIN_APPROVAL, params: inside([ADMIN_APPROVAL_DETAILS], params) };
    }
    return { absenceId: id };
  },

  [EMPLOYEE_TYPE]: ({ NotificationReasonId: reason = '', ObjectTypeId, ObjectId: id }) => {
    if (ObjectTypeId === OBJECT_TYPE_IDS.UrgentPost) return post(BULLETIN_BOARD_EMPLOYEE, id);
    // The object type is not looked at from here on: the reason alone decides between the schedule
    // and the absence.
    if (EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_SCHEDULE.includes(reason)) {
      return { page: EMPLOYEE_SCHEDULE_ROUTE };
    }
    if (!EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_ABSENCE.includes(reason)) return;
    return { absenceId: id };
  },

  [SUBSTITUTE_TYPE]: ({ NotificationReasonId: reason = '', ObjectTypeId, ObjectId: id }) => {
    if (ObjectTypeId === OBJECT_TYPE_IDS.UrgentPost) return post(BULLETIN_BOARD_SUB, id);
    if (newAvailableAssignmentCodes.includes(reason)) {
      const job = { name: AVAIL_JOB_ROUTE, params: { vacancyId: id ?? '' } };
      // The list goes beneath the job, since the last screen is the one shown and the back button
      // leads to the one before it.
      return { page: ASSIGNMENTS_ROUTE, screens: [{ name: AVAIL_JOB_LIST_ROUTE }, job], isAboveMain: false };
    }
    // `isAboveMain` matters on Android, where it keeps a main page behind the schedule to go back
    // to; iOS takes no notice of it.
    const schedule = { page: SCHEDULE_ROUTE, isAboveMain: true };
    const list = { name: MY_ASSIGNMENTS_ROUTE };
    if (newAssignmentCodes.includes(reason)) {
      const days = { name: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: id } };
      return { ...schedule, screens: [list, days] };
    }
    if (removeAssignmentCodes.includes(reason)) return { ...schedule, screens: [list] };
  },
};
