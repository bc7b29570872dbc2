import type { Action, Store } from 'redux';
import { UserInterfaceType } from '#/core/constants/interface';
import { inside } from '#/core/routes/openInShell';
import { NOTIFICATIONS_ASSIGNMENT_MULTIPLE_DAYS, NOTIFICATIONS_ROUTE_SUB } from '#/core/routes/routeNames';
import type { RootState } from '#/core/store/rootState';
import { openInRole } from '#/features/push';
import type { Notification } from './filterNotifications';

const { ADMIN_TYPE, EMPLOYEE_TYPE, SUBSTITUTE_TYPE } = UserInterfaceType;

const roles: Partial<Record<string, UserInterfaceType>> = {
  ADMINISTRATOR: ADMIN_TYPE,
  EMPLOYEE: EMPLOYEE_TYPE,
  REPLACEMENT_EMPLOYEE: SUBSTITUTE_TYPE,
};

/** How long a page waits for its notification to be marked as read. */
const PATIENCE_MS = 1000;

type Press = {
  notification: Notification;
  /** Settles when it is marked as read, or could not be. */
  isMarked: Promise<unknown>;
  /** Whether the list is still in front. */
  isWanted: () => boolean;
};

/** Opens what a notification is about, in the role that it is for, as a pushed one does. */
export async function onNotificationPress(
  store: Store<RootState, Action>,
  { notification, isMarked, isWanted }: Press,
) {
  const patience = new Promise((resolve) => setTimeout(resolve, PATIENCE_MS));
  // What happened matters more than the mark.
  await Promise.race([isMarked, patience]);

  const { isLinkable, forOrgUserRole, orgId } = notification;
  const role = roles[forOrgUserRole ?? ''] ?? store.getState().user.interfaceType;
  const target = role && targetOf(role, notification);
  if (isLinkable && target && isWanted()) openInRole(store, { role, orgId: orgId ?? undefined, target });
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
