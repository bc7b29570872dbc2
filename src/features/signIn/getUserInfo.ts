import type { ApolloClient } from '@apollo/client';
import { call, getContext, put, select } from 'redux-saga/effects';
import { type GetMyUserAccessQuery, GetMyUserAccessText } from '#/core/access/operations.generated';
import { postOperation } from '#/core/api/postOperation';
import { assignmentWebLink } from '#/core/constants/app';
import { UserInterfaceType } from '#/core/constants/interface';
import { dispatch } from '#/core/routes/navigationRef';
import { adminSelectRoleNavigationAction, mainRouteNavigationAction } from '#/core/routes/routeNames';
import { triggerNavigationAction } from '#/core/session/triggerNavigationAction';
import type { Me, OrgUser } from '#/core/session/user';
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
import { t } from '#/core/text';
import { toISODateString } from '#/core/time/dates';
import { unregister } from '#/device/push';
import { restoreDeviceSettings } from './restoreDeviceSettings';
import { submissionEnded, submissionStarted } from './signInForms';
import { attempt } from './signOut/attempt';

/** Sets the app up for the person who has just signed in and opens their first screen. */
export function* getUserInfo(accessToken: string, link: string | null | undefined, form: string) {
  const me: Me | null | undefined = yield call(askWhoIAm, accessToken);
  yield* forgetAnybodyElse(form, me?.id);
  yield put(setUserId(me?.id ?? ''));
  if (me?.user?.lastAppRatingAttemptUtc) yield put(updateUserAppRating());

  const orgUsers = me?.user?.orgUsers?.filter((orgUser) => orgUser !== null) ?? [];
  const interfaceTypes = interfaceTypesOf(orgUsers);
  yield* restoreDeviceSettings();
  yield put(updateUserInterfaceTypeAction(interfaceTypes[0] ?? null));
  yield put(updateAvailableInterfaceTypesAction(interfaceTypes));
  const [first, ...others] = orgUsers;
  if (first && others.length === 0) {
    yield put(selectOrgUserAction(first));
    yield put(selectOrgUserExternalIdAction(first.externalId ?? ''));
  }
  yield put(submissionEnded(form));

  if (link?.startsWith(assignmentWebLink)) {
    triggerNavigationAction(link, true);
    return;
  }
  const [admin, ...otherAdmins] = orgUsers.filter((orgUser) => orgUser.isAdmin);
  if (otherAdmins.length > 0) {
    dispatch(adminSelectRoleNavigationAction);
    return;
  }
  if (admin) yield put(selectOrgUserAction(admin));
  dispatch(mainRouteNavigationAction);
}

/** The query layer isn't asked: it would take the token from the store and act for somebody else. */
async function askWhoIAm(accessToken: string) {
  const variables = { now: toISODateString(new Date()) };
  const response = await postOperation(accessToken, GetMyUserAccessText, variables).catch(() =>
    Promise.reject(new Error(t('deviceOffline'))),
  );
  if (!response.ok) throw new Error(`${t('somethingWentWrong')} (${response.status})`);
  const answer: { data?: GetMyUserAccessQuery | null; errors?: { message: string }[] } = await response
    .json()
    .catch(() => Promise.reject(new Error(t('somethingWentWrong'))));
  const me = answer.data?.userAccess?.me;
  // Without it people would come into an app without a role.
  if (!me?.user && answer.errors?.[0]) throw new Error(answer.errors[0].message);
  return me;
}

/** Where a session has run out instead of being ended, the next to sign in may be another person. */
function* forgetAnybodyElse(form: string, userId?: string) {
  const { auth, user }: RootState = yield select(selectRootState);
  // Somebody whose sign-in stopped half-way is known only from the router's own question.
  const lastId = user.userId || user.user?.id;
  if (!lastId || lastId === userId || !auth.credentials) return;
  yield put(logoutAction());
  yield put(submissionStarted(form));
  yield put(updateAuthCredentialsAction(auth.credentials));
  yield put(updateAuthRefreshTokenAction(auth.refreshToken));
  const client: ApolloClient = yield getContext('client');
  // Empties what was loaded, then has the open queries ask again. One that fails tells so itself.
  client.resetStore().catch(() => {});
  // The server would go on to send the other person's messages here: only they could have ended that.
  void attempt(unregister);
}

const interfaceTypesOf = (orgUsers: OrgUser[]) => [
  ...(orgUsers.some((orgUser) => orgUser.isAdmin) ? [UserInterfaceType.ADMIN_TYPE] : []),
  ...(orgUsers.some((orgUser) => orgUser.isEmployee) ? [UserInterfaceType.EMPLOYEE_TYPE] : []),
  ...(orgUsers.some((orgUser) => orgUser.isReplacementEmployee) ? [UserInterfaceType.SUBSTITUTE_TYPE] : []),
];
