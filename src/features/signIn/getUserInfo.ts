import type { ApolloClient } from '@apollo/client';
import { call, getContext, put, select } from 'redux-saga/effects';
import { GetMyUserAccess, type GetMyUserAccessQuery } from '#/core/access/operations.generated';
import { networkIsBack } from '#/core/api/connection';
import { postOperation } from '#/core/api/postOperation';
import { arePagesOpen } from '#/core/routes/frontRoute';
import { dispatch, navigate } from '#/core/routes/navigationRef';
import { adminSelectRoleNavigationAction, MAIN_ROUTE, mainRouteNavigationAction } from '#/core/routes/routeNames';
import { stopWaiting } from '#/core/routes/whenPageIsThere';
import { interfaceTypesOf } from '#/core/session/interfaceTypesOf';
import { leaveUnasked } from '#/core/session/unsavedWork';
import { followServer, hasToChooseOrganisation, type SessionStore } from '#/core/session/workAs';
import {
  logoutAction,
  selectOrgUserAction,
  selectOrgUserExternalIdAction,
  setUserId,
  updateAuthCredentialsAction,
  updateAuthRefreshTokenAction,
  updateAvailableInterfaceTypesAction,
  updateUserAppRating,
  updateUserInterfaceTypeAction,
} from '#/core/store/actions';
import { type RootState, selectRootState } from '#/core/store/rootState';
import { toISODateString } from '#/core/time/dates';
import { restoreDeviceSettings } from '#/features/jobs';
import { openLink } from '#/features/links';
import { latestLink } from './latestLink';
import { submissionEnded, submissionStarted } from './signInForms';
import { leavePhone } from './signOut/leavePhone';

/** Sets the app up for the person who has just signed in and opens their first screen. */
export function* getUserInfo(accessToken: string, initialLink: string | null | undefined, form: string) {
  const before: RootState = yield select(selectRootState);
  // Over a session that has run out, nobody is signed in until it is known who this is. A restart, or the router, would
  // go on in the role of the person before.
  const isOverSession = before.user.interfaceType !== null;
  if (isOverSession) yield put(updateAuthRefreshTokenAction(undefined));
  // The query layer isn't asked: it would take the token from the store and act for somebody else.
  const now = toISODateString(new Date());
  const answer: GetMyUserAccessQuery = yield call(() => postOperation(accessToken, GetMyUserAccess, { now }));
  const me = answer.userAccess?.me;
  const goesOn: boolean = yield* forgetAnybodyElse(before, form, me?.id);
  if (isOverSession) yield put(updateAuthRefreshTokenAction(before.auth.refreshToken));
  yield put(setUserId(me?.id ?? ''));
  if (me?.user?.lastAppRatingAttemptUtc) yield put(updateUserAppRating());

  const orgUsers = me?.user?.orgUsers?.filter((orgUser) => orgUser !== null) ?? [];
  const interfaceTypes = interfaceTypesOf(orgUsers);
  // Since the last sign-out the phone's calendar has got other events.
  if (!goesOn) yield* restoreDeviceSettings();
  const store: SessionStore = yield getContext('store');
  const admins = orgUsers.filter((orgUser) => orgUser.isAdmin);
  if (goesOn && me?.user) {
    followServer(store, { ...me.user, isSystemAdministrator: me.isSystemAdministrator });
  } else {
    yield put(updateUserInterfaceTypeAction(interfaceTypes[0] ?? null));
    yield put(updateAvailableInterfaceTypesAction(interfaceTypes));
    const [first, ...others] = orgUsers;
    if (first && others.length === 0) {
      yield put(selectOrgUserAction(first));
      yield put(selectOrgUserExternalIdAction(first.externalId ?? ''));
    } else if (admins.length === 1) {
      yield put(selectOrgUserAction(admins[0] ?? null));
    }
  }
  yield put(submissionEnded(form));

  const link = latestLink(initialLink);
  // For a system administrator the router may have taken the first organisation by now.
  const hasToChoose = goesOn
    ? hasToChooseOrganisation({ ...store.getState().user, availableAdminOrgUsers: admins })
    : admins.length > 1;
  if (goesOn && !hasToChoose && arePagesOpen()) {
    // The page that the sign-in has covered is still there, with what was typed.
    navigate(MAIN_ROUTE);
    // What couldn't be asked for without a session can be now.
    networkIsBack();
    openLink(store, link);
    return;
  }
  // Pages that are still open belong to somebody else.
  leaveUnasked(
    () =>
      openLink(store, link, true) ||
      dispatch(hasToChoose ? adminSelectRoleNavigationAction : mainRouteNavigationAction),
  );
}

/**
 * Where a session has run out instead of being ended, the next to sign in may be another person. Answers whether it is
 * the same one, who goes on with what the store holds.
 */
function* forgetAnybodyElse(before: RootState, form: string, userId?: string) {
  const { auth, user } = before;
  // Somebody whose sign-in stopped half-way is known only from the router's own question.
  const lastId = user.userId || user.user?.id;
  if (!lastId || !auth.credentials) return false;
  // Whom an administrator acted as may be the next to sign in.
  if (lastId === userId && !user.impersonation.actingUserId) return user.interfaceType !== null;
  yield call(leavePhone, before);
  yield put(logoutAction());
  stopWaiting();
  yield put(submissionStarted(form));
  yield put(updateAuthCredentialsAction(auth.credentials));
  yield put(updateAuthRefreshTokenAction(auth.refreshToken));
  const client: ApolloClient = yield getContext('client');
  // Empties what was loaded, then has the open queries ask again. One that fails tells so itself.
  client.resetStore().catch(() => {});
  return false;
}
