/*
 * Decides at the start between going on with a restored session and starting over at the sign-in.
 * Both ways work on the state read at the beginning. A link that comes back from the sign-in
 * itself is handed to goOnSigningIn last.
 */
import type { ApolloClient } from '@apollo/client';
import { Linking } from 'react-native';
import type { Action, Store } from 'redux';
import { call, getContext, put, select } from 'redux-saga/effects';
import { leaveForSignIn } from '#/core/session/openSignInPage';
import { settings } from '#/core/settings';
import { logoutAction } from '#/core/store/actions';
import { type RootState, selectRootState } from '#/core/store/rootState';
import { openLink } from '#/features/links';
import { goOnSigningIn } from './goOnSigningIn';
import { attempt } from './signOut/attempt';
import { leavePhone } from './signOut/leavePhone';

/** Checks the restored session when the app starts, and opens the link that started it. */
export function* onAuthSaga() {
  const state: RootState = yield select(selectRootState);
  const { auth, user } = state;
  const store: Store<RootState, Action> = yield getContext('store');
  const link: string | null = yield call(() => Linking.getInitialURL());
  const isFromSignIn = link?.startsWith(settings.FUSIONAUTH_REDIRECT_URI);
  // Tokens alone aren't enough: without an interfaceType the sign-in was never finished, and the
  // session is dropped.
  if (auth.credentials?.access_token && auth.refreshToken && user.interfaceType) openLink(store, link);
  else yield* startOver(state, isFromSignIn ? null : link);
  // Comes after startOver, whose logoutAction would otherwise follow what is begun here.
  if (link && isFromSignIn) yield call(goOnSigningIn, store.dispatch, link);
}

/**
 * Cleans up before logoutAction, and leavePhone gets the earlier state, which still holds the
 * person and the calendar settings.
 */
function* startOver(state: RootState, link: string | null) {
  // The routers may have asked already, for whoever never finished to sign in.
  const client: ApolloClient = yield getContext('client');
  yield call(attempt, () => client.clearStore());
  if (state.auth.credentials) yield call(leavePhone, state);
  yield put(logoutAction());
  leaveForSignIn(link);
}
