import { CommonActions, type NavigationState } from '@react-navigation/native';
import type { Action, Store } from 'redux';
import type { UserInterfaceType } from '#/core/constants/interface';
import { isIos } from '#/core/platform';
import { navigationRef } from '#/core/routes/navigationRef';
import { openAbsence } from '#/core/routes/openAbsence';
import { openInShell, type Place } from '#/core/routes/openInShell';
import { openVacancy } from '#/core/routes/openVacancy';
import { returnTo } from '#/core/routes/returnTo';
import { MAIN_ROUTE } from '#/core/routes/routeNames';
import type { Destination, RouteName } from '#/core/routes/routeParams';
import { whenInside, whenPageIsThere } from '#/core/routes/whenPageIsThere';
import { closePages, fromOutside } from '#/core/session/unsavedWork';
import type { RootState } from '#/core/store/rootState';
import { switchRoleOnNotification } from './switchRoleOnNotification';

/** Starts the page anew with these screens. On Android the main page may lie behind it. */
interface FreshPage {
  page: RouteName;
  screens: Destination[];
  isAboveMain: boolean;
}

export type Target = { absenceId: string | undefined } | { vacancyId: string | undefined } | Place | FreshPage;

interface Opening {
  role: UserInterfaceType;
  /** An administrator works in one organisation at a time. */
  orgId?: string;
  target?: Target;
}

/** The role that something is for. Whoever doesn't hold it any more looks at it in the present one. */
export const heldRole = ({ user }: Pick<RootState, 'user'>, role: UserInterfaceType) =>
  user.availableInterfaceTypes.includes(role) ? role : user.interfaceType;

/** Takes the person to a page in the role and the organisation that it is for, once they can go anywhere. */
export const openInRole = (store: Store<RootState, Action>, { role, orgId, target }: Opening) =>
  whenInside(() => {
    const arrive = () => target && open(store, target);
    fromOutside(() => switchRoleOnNotification(store)(role, { data: orgId ? { OrgId: orgId } : {} }, arrive));
  });

function open(store: Store<RootState, Action>, target: Target) {
  if ('screens' in target) whenPageIsThere(target.page, (shell) => startAnew(target, shell));
  else if ('page' in target) openInShell(target);
  else if ('vacancyId' in target) openVacancy(store, target.vacancyId);
  else openAbsence(store, target);
}

const stateOf = <Route>(routes: Route[]) => ({ index: routes.length - 1, routes });

const startAnew = (target: FreshPage, shell: NavigationState) => closePages(() => replacePages(target, shell));

function replacePages({ page, screens, isAboveMain }: FreshPage, { key }: NavigationState) {
  const routes = [{ name: page, state: stateOf(screens) }];
  if (isIos) {
    // The reset alone would leave the menu open above the page.
    navigationRef.dispatch({ ...returnTo(page, undefined), target: key });
    navigationRef.dispatch({ ...CommonActions.reset(stateOf(routes)), target: key });
  } else {
    const main = { name: MAIN_ROUTE, state: stateOf(routes) };
    navigationRef.resetRoot(stateOf(isAboveMain ? [{ name: MAIN_ROUTE }, main] : [main]));
  }
}
