import { CommonActions, type NavigationState } from '@react-navigation/native';
import { StatusBar } from 'react-native';
import type { Action, Store } from 'redux';
import { UserInterfaceType } from '#/core/constants/interface';
import {
  ADMIN_NOTIFICATION_REASON_IDS,
  EMPLOYEE_NOTIFICATION_REASON_IDS,
  EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_ABSENCE,
  EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_SCHEDULE,
  NOTIFICATION_REASON_IDS,
  newAssignmentCodes,
  newAvailableAssignmentCodes,
  removeAssignmentCodes,
  SUBSTITUTE_NITIFICATION_REASON_IDS,
} from '#/core/constants/notifications';
import { OBJECT_TYPE_IDS } from '#/core/constants/objects';
import { isIos } from '#/core/platform';
import { navigationRef } from '#/core/routes/navigationRef';
import { returnTo } from '#/core/routes/returnTo';
import {
  ABSENCE_CREATE_EDIT_FORM_ROUTE,
  ADMIN_ADD_ROUTE,
  ADMIN_APPROVAL,
  ADMIN_APPROVAL_DETAILS,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
  ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT,
  ADMIN_TASKS_ROUTE,
  ASSIGNMENTS_ROUTE,
  AVAIL_JOB_LIST_ROUTE,
  AVAIL_JOB_ROUTE,
  BULLETIN_BOARD_ADMIN,
  BULLETIN_BOARD_EMPLOYEE,
  BULLETIN_BOARD_SINGLE_POST_ROUTE,
  BULLETIN_BOARD_SUB,
  CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_ABSENCE_MAIN_ROUTE,
  EMPLOYEE_ABSENCE_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE,
  EMPLOYEE_CREATE_ABSENCE_ROUTE,
  EMPLOYEE_SCHEDULE_ROUTE,
  MAIN_ROUTE,
  MY_ASSIGNMENTS_ROUTE,
  SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS,
  SCHEDULE_ROUTE,
} from '#/core/routes/routeNames';
import type { Destination, ParamsOf, RouteName, ScreenInside } from '#/core/routes/routeParams';
import { whenPageIsThere } from '#/core/routes/whenPageIsThere';
import { resetAbsence } from '#/core/store/resetAbsence';
import type { RootState } from '#/core/store/rootState';
import type { PushMessage, PushMessageData } from '#/device/push';
import { switchRoleOnNotification } from './switchRoleOnNotification';

type Target =
  /** Goes to a page of the role's shell and, inside it, to a screen above those that lead there. */
  | { page: RouteName; params?: ScreenInside; isAbsence?: boolean }
  /** Starts the page anew with these screens. On Android the main page may lie behind it. */
  | { page: RouteName; screens: Destination[]; isAboveMain: boolean };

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
    const role = roles.find(({ reasons }) => reasons.includes(data.NotificationReasonId ?? ''))?.role;
    if (!role || !switchRoleOnNotification(store)(role, { data })) return;
    const target = targets[role](data);
    if (!target) return;
    whenPageIsThere(target.page, (shell) => {
      if ('isAbsence' in target) store.dispatch(resetAbsence());
      open(target, shell);
    });
  };

/** The parameters that lead through a page's screens to the last of them. */
const inside = <Last extends RouteName>(screens: readonly [...RouteName[], Last], params: ParamsOf<Last>) =>
  screens.reduceRight<unknown>(
    (innerParams, screen) => ({ screen, params: innerParams, initial: false }),
    params,
  ) as ScreenInside;

const post = (page: RouteName, postId = ''): Target => ({
  page,
  params: inside([BULLETIN_BOARD_SINGLE_POST_ROUTE], { postId }),
});

const targets: Record<UserInterfaceType, (data: PushMessageData) => Target | undefined> = {
  [ADMIN_TYPE]: ({ NotificationReasonId, ObjectTypeId, ObjectId: id }) => {
    if (ObjectTypeId === OBJECT_TYPE_IDS.UrgentPost) return post(BULLETIN_BOARD_ADMIN, id);
    if (ObjectTypeId === OBJECT_TYPE_IDS.Vacancy) {
      return isIos
        ? {
            page: ADMIN_ADD_ROUTE,
            params: inside([CREATE_ABSENCE_FORM_ROUTE, ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE], { vacancyId: id }),
          }
        : {
            page: ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE,
            params: inside([ADMIN_CREATE_EDIT_VACANCY_FORM_ROUTE_ROOT], { vacancyId: id }),
          };
    }
    if (ObjectTypeId !== OBJECT_TYPE_IDS.Absence) return;
    if (NotificationReasonId === NOTIFICATION_REASON_IDS.Admin_WorkflowWaiting) {
      const params = { id: id ?? '', isNormalVacancy: false };
      return isIos
        ? { page: ADMIN_TASKS_ROUTE, params: inside([ADMIN_APPROVAL, ADMIN_APPROVAL_DETAILS], params) }
        : { page: ADMIN_APPROVAL, params: inside([ADMIN_APPROVAL_DETAILS], params) };
    }
    return {
      page: ADMIN_ADD_ROUTE,
      params: inside(
        isIos ? [CREATE_ABSENCE_FORM_ROUTE, ABSENCE_CREATE_EDIT_FORM_ROUTE] : [ABSENCE_CREATE_EDIT_FORM_ROUTE],
        { editingAbsence: id },
      ),
      isAbsence: true,
    };
  },

  [EMPLOYEE_TYPE]: ({ NotificationReasonId: reason = '', ObjectTypeId, ObjectId: id }) => {
    if (ObjectTypeId === OBJECT_TYPE_IDS.UrgentPost) return post(BULLETIN_BOARD_EMPLOYEE, id);
    if (EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_SCHEDULE.includes(reason)) {
      return { page: EMPLOYEE_SCHEDULE_ROUTE };
    }
    if (!EMPLOYEE_NOTIFICATION_REASON_IDS_REDIRECTING_TO_ABSENCE.includes(reason)) return;
    const params = { editingAbsence: id };
    return {
      page: EMPLOYEE_ABSENCE_ROUTE,
      params: isIos
        ? inside([EMPLOYEE_CREATE_ABSENCE_ROUTE, EMPLOYEE_CREATE_ABSENCE_FORM_ROUTE], params)
        : inside([EMPLOYEE_ABSENCE_MAIN_ROUTE], params),
      isAbsence: true,
    };
  },

  [SUBSTITUTE_TYPE]: ({ NotificationReasonId: reason = '', ObjectTypeId, ObjectId: id }) => {
    if (ObjectTypeId === OBJECT_TYPE_IDS.UrgentPost) return post(BULLETIN_BOARD_SUB, id);
    if (newAvailableAssignmentCodes.includes(reason)) {
      const job = { name: AVAIL_JOB_ROUTE, params: { vacancyId: id ?? '' } };
      return { page: ASSIGNMENTS_ROUTE, screens: [{ name: AVAIL_JOB_LIST_ROUTE }, job], isAboveMain: false };
    }
    const schedule = { page: SCHEDULE_ROUTE, isAboveMain: true };
    const list = { name: MY_ASSIGNMENTS_ROUTE };
    if (newAssignmentCodes.includes(reason)) {
      const days = { name: SCHEDULE_ASSIGNMENT_MULTIPLE_DAYS, params: { assignmentId: id } };
      return { ...schedule, screens: [list, days] };
    }
    if (removeAssignmentCodes.includes(reason)) return { ...schedule, screens: [list] };
  },
};

const stateOf = <Route>(routes: Route[]) => ({ index: routes.length - 1, routes });

function open(target: Target, { key }: NavigationState) {
  const { page } = target;
  if (!('screens' in target)) return navigationRef.dispatch({ ...returnTo(page, target.params), target: key });

  const routes = [{ name: page, state: stateOf(target.screens) }];
  if (isIos) {
    // The reset alone would leave the menu open above the page.
    navigationRef.dispatch({ ...returnTo(page, undefined), target: key });
    navigationRef.dispatch({ ...CommonActions.reset(stateOf(routes)), target: key });
  } else {
    const main = { name: MAIN_ROUTE, state: stateOf(routes) };
    navigationRef.resetRoot(stateOf(target.isAboveMain ? [{ name: MAIN_ROUTE }, main] : [main]));
  }
}
