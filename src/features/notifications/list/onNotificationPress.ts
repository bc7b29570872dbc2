import type { Action, Store } from 'redux';
import { UserInterfaceType } from '#/core/constants/interface';
import { inside } from '#/core/routes/openInShell';
import { NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS, NOTIFICATIONS_ROUTE_SUB } from '#/core/routes/routeNames';
import type { RootState } from '#/core/store/rootState';
import { heldRole, openInRole } from '#/features/push';
import type { Notification } from './filterNotifications';

const { ADMIN_TYPE, EMPLOYEE_TYPE, SUBSTITUTE_TYPE } = UserInterfaceType;

const roles: Partial<Record<string, UserInterfaceType>> = {
  ADMINISTRATOR: ADMIN_TYPE,
  EMPLOYEE: EMPLOYEE_TYPE,
  REPLACEMENT_EMPLOYEE: SUBSTITUTE_TYPE,
};

/** How long a page waits for its notification to be marked as read. */
const PATIENCE_MS = 1000;

interface Press {
  notification: Notification;
  /** Of the list: whoever has left it isn't taken elsewhere. */
  navigation: { isFocused: () => boolean };
  /** Marks it as read. The promise settles also when that failed. */
  readNotification: (wish: { variables: { notificationId: string } }) => Promise<unknown>;
  interfaceType: UserInterfaceType | null;
}

/** Marks a notification as read and opens what it is about, in the role that it is for, as a pushed one does. */
export async function onNotificationPress(
  { notification, navigation, readNotification, interfaceType }: Press,
  store: Store<RootState, Action>,
) {
  const { id, isLinkable, forOrgUserRole, orgId } = notification;
  const isRead = readNotification({ variables: { notificationId: id } });
  const patience = new Promise((resolve) => setTimeout(resolve, PATIENCE_MS));
  // What happened matters more than the mark.
  await Promise.race([isRead, patience]);

  const meant = roles[forOrgUserRole ?? ''] ?? interfaceType;
  const role = meant && heldRole(store.getState(), meant);
  const target = role && targetOf(role, notification);
  if (isLinkable && target && navigation.isFocused()) openInRole(store, { role, orgId: orgId ?? undefined, target });
  await isRead;
}

function targetOf(role: UserInterfaceType, { objectTypeId, forOrgUserRole, objectKey }: Notification) {
  const id = objectKey ?? undefined;
  if (role === SUBSTITUTE_TYPE) {
    if (objectTypeId !== 'ASSIGNMENT' || forOrgUserRole !== 'REPLACEMENT_EMPLOYEE') return;
    return {
      page: NOTIFICATIONS_ROUTE_SUB,
      params: inside([NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS], { assignmentId: id }),
    };
  }
  if (objectTypeId === 'ABSENCE') return { absenceId: id };
  if (objectTypeId === 'VACANCY' && role === ADMIN_TYPE) return { vacancyId: id };
}
