import { assignmentWebLink } from '#/core/constants/app';
import { UserInterfaceType } from '#/core/constants/interface';
import { navigationRef } from '#/core/routes/navigationRef';
import { MAIN_ROUTE, SCHEDULE_ROUTE } from '#/core/routes/routeNames';
import { whenPageIsThere } from '#/core/routes/whenPageIsThere';
import { fromOutside } from '#/core/session/unsavedWork';
import { type SessionStore, workAs } from '#/core/session/workAs';
import { t } from '#/core/text';
import { notify } from '#/ui/notify';
import { isHeld, triggerNavigationAction } from './triggerNavigationAction';

const { SUBSTITUTE_TYPE } = UserInterfaceType;

/** An administrator who has yet to choose an organisation, for one, has no role's pages open. */
const isOutside = () => navigationRef.isReady() && navigationRef.getRootState()?.routes.at(-1)?.name !== MAIN_ROUTE;

/**
 * Opens the assignment of a link, such as stands in each of its events in the phone's calendar, in the role that has a
 * page for it. Answers whether there is anything to open: otherwise everything stays as it is.
 */
export function openLink(store: SessionStore, link: string | null | undefined, afterSignIn = isOutside()) {
  if (!link?.startsWith(assignmentWebLink) || isHeld()) return false;
  if (!store.getState().user.availableInterfaceTypes.includes(SUBSTITUTE_TYPE)) {
    notify({ alertType: 'warn', title: t('Only substitutes can open this assignment.') });
    return false;
  }
  const arrive = () => {
    if (afterSignIn) triggerNavigationAction(link, true);
    else whenPageIsThere(SCHEDULE_ROUTE, () => triggerNavigationAction(link));
  };
  fromOutside(() => workAs(store, { role: SUBSTITUTE_TYPE }, arrive));
  return true;
}
