import type { ApolloClient } from '@apollo/client';
import { Linking } from 'react-native';
import { call, getContext, put, select } from 'redux-saga/effects';
import { leaveForSignIn } from '#/core/session/openSignInPage';
import { logoutAction } from '#/core/store/actions';
import { type RootState, selectRootState } from '#/core/store/rootState';
import { openLink } from '#/features/links';
import { attempt } from './signOut/attempt';
import { leavePhone } from './signOut/leavePhone';

/** Checks the restored session when the app starts, and opens the link that started it. */
export function* onAuthSaga() {
  const state: RootState = yield select(selectRootState);
  const { auth, user } = state;
  const link: string | null = yield call(() => Linking.getInitialURL());
  if (auth.credentials?.access_token && auth.refreshToken && user.interfaceType) {
    openLink(yield getContext('store'), link);
    return;
  }
  // The routers may have asked already, for whoever never finished to sign in.
  const client: ApolloClient = yield getContext('client');
  yield call(attempt, () => client.clearStore());
  if (auth.credentials) yield call(leavePhone, state);
  yield put(logoutAction());
  leaveForSignIn(link);
}
