import { DrawerActions } from '@react-navigation/native';
import type { Action, Store } from 'redux';
import { UserInterfaceType } from '#/core/constants/interface';
import { arePagesOpen, frontRoute } from '#/core/routes/frontRoute';
import { navigate, dispatch as navigateBy } from '#/core/routes/navigationRef';
import { ADMIN_SELECT_ORG_USER_ROUTE, MAIN_ROUTE, mainRouteNavigationAction } from '#/core/routes/routeNames';
import { stopWaiting } from '#/core/routes/whenPageIsThere';
import {
  selectOrgUserAction,
  takeMemberships,
  updateUserAction,
  updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import { resetClock } from '#/core/store/resetClock';
import type { RootState } from '#/core/store/rootState';
import { userChangedRole } from '#/core/store/userChangedRole';
import type { OrgUser, UserProfile } from './person';
import { leaveUnasked, leaveWork } from './unsavedWork';
import type { UserState } from './user';

const { ADMIN_TYPE } = UserInterfaceType;

export type SessionStore = Pick<Store<RootState, Action>, 'getState' | 'dispatch'>;

interface Workplace {
  role: UserInterfaceType;
  /** The membership in which an administrator works. Everybody else works in all of theirs at once. */
  orgUser?: OrgUser;
}

/** An administrator works in one organisation at a time. Whoever closed the app before choosing one goes on choosing. */
export const hasToChooseOrganisation = ({
  interfaceType,
  selectedOrgUser,
  availableAdminOrgUsers,
}: Pick<UserState, 'interfaceType' | 'selectedOrgUser' | 'availableAdminOrgUsers'>) =>
  interfaceType === ADMIN_TYPE && !selectedOrgUser && availableAdminOrgUsers.length > 1;

/**
 * The way into another role or organisation. Whoever would lose unsaved work is asked first, and `arrive` runs only if
 * they go. An administrator of several organisations who names none chooses one.
 */
export function workAs(store: SessionStore, { role, orgUser }: Workplace, arrive = () => {}) {
  const state = store.getState();
  const { interfaceType, selectedOrgUser, availableAdminOrgUsers } = state.user;
  const [first = null, ...others] = availableAdminOrgUsers;
  const hasToChoose = role === ADMIN_TYPE && !orgUser && others.length > 0;
  const current = role === interfaceType ? selectedOrgUser : null;
  const next = role === ADMIN_TYPE && !hasToChoose ? (orgUser ?? first ?? current) : current;
  const isElsewhere = role !== interfaceType || next?.id !== selectedOrgUser?.id;
  const go = () => {
    if (!isElsewhere && frontRoute() === ADMIN_SELECT_ORG_USER_ROUTE) stay(store, next);
    else move(store, role, next);
    if (hasToChoose) navigate(ADMIN_SELECT_ORG_USER_ROUTE);
    arrive();
  };
  if (isElsewhere) leaveWork(state, go);
  else go();
}

/**
 * Takes what the server says of the signed-in person. Who has lost the role or the organisation in which they work goes
 * on in one that is left.
 */
export function followServer(store: SessionStore, person: UserProfile) {
  const { dispatch, getState } = store;
  dispatch(updateUserAction(person));
  const orgUsers = person.orgUsers?.filter((orgUser) => orgUser !== null) ?? [];
  dispatch(takeMemberships(orgUsers));
  const { interfaceType, selectedOrgUser, availableInterfaceTypes: roles } = getState().user;
  const role = roles.find((one) => one === interfaceType) ?? roles[0];
  if (!role) return;
  if (!interfaceType) {
    // There was none yet when the person signed in. A sign-in that is under way chooses for itself.
    if (frontRoute() === MAIN_ROUTE) workAs(store, { role });
    return;
  }
  // Whoever has yet to choose an organisation goes on choosing, also if the app began before it knew of several.
  if (hasToChooseOrganisation(getState().user)) {
    if (frontRoute() === MAIN_ROUTE) navigate(ADMIN_SELECT_ORG_USER_ROUTE);
    return;
  }
  const next = placeLeft(role, orgUsers, selectedOrgUser);
  // Nothing that isn't saved could be saved there any more.
  if (role !== interfaceType || next?.id !== selectedOrgUser?.id) leaveUnasked(() => move(store, role, next));
}

function placeLeft(role: UserInterfaceType, orgUsers: OrgUser[], current: OrgUser | null) {
  const places = role === ADMIN_TYPE ? orgUsers.filter(({ isAdmin }) => isAdmin) : orgUsers;
  const [first = null, ...others] = places;
  const kept = places.find(({ id }) => id === current?.id);
  if (role === ADMIN_TYPE) return kept ?? first;
  return others.length === 0 ? (kept ?? null) : null;
}

/** Drops what belongs to the role and the organisation until now. */
function startAnew({ dispatch }: SessionStore) {
  stopWaiting();
  dispatch(userChangedRole());
  dispatch(resetClock());
}

/** Changes the role and the organisation with everything that belongs to them. */
function move(store: SessionStore, role: UserInterfaceType, orgUser: OrgUser | null) {
  const { getState, dispatch } = store;
  const { interfaceType, selectedOrgUser } = getState().user;
  const isSameOrganisation = orgUser?.id === selectedOrgUser?.id;
  const isOtherOrganisation = orgUser !== null && !isSameOrganisation;
  if (role !== interfaceType || isOtherOrganisation) startAnew(store);
  if (!isSameOrganisation) dispatch(selectOrgUserAction(orgUser));
  if (role !== interfaceType) dispatch(updateUserInterfaceTypeAction(role));

  // Pages that are open in the same role belong to the organisation before.
  const front = frontRoute();
  if (
    front === ADMIN_SELECT_ORG_USER_ROUTE ||
    (front === MAIN_ROUTE && role === interfaceType && isOtherOrganisation)
  ) {
    navigateBy(mainRouteNavigationAction);
  }
}

/** Whoever has looked for another organisation and stays in theirs begins anew there, unless they have unsaved work. */
function stay(store: SessionStore, orgUser: OrgUser | null) {
  navigateBy(mainRouteNavigationAction);
  if (frontRoute() === ADMIN_SELECT_ORG_USER_ROUTE && arePagesOpen()) {
    // The page with the work has refused to close.
    navigate(MAIN_ROUTE);
    navigateBy(DrawerActions.closeDrawer());
    return;
  }
  startAnew(store);
  store.dispatch(selectOrgUserAction(orgUser));
}
