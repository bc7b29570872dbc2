import { CommonActions } from '@react-navigation/native';
import { Linking } from 'react-native';
import { call, put, select } from 'redux-saga/effects';
import { dispatch } from '#/core/routes/navigationRef';
import { signInStart } from '#/core/session/identity';
import { triggerNavigationAction } from '#/core/session/triggerNavigationAction';
import { logoutAction } from '#/core/store/actions';
import { type RootState, selectRootState } from '#/core/store/rootState';

/** Checks the restored session when the app starts, and opens the link that started it. */
export function* onAuthSaga() {
  const { auth, user }: RootState = yield select(selectRootState);
  const link: string | null = yield call(() => Linking.getInitialURL());
  if (auth.credentials?.access_token && auth.refreshToken && user.interfaceType) {
    triggerNavigationAction(link);
    return;
  }
  yield put(logoutAction());
  const route = { name: signInStart(), params: link ? { link } : {} };
  dispatch(CommonActions.reset({ index: 0, routes: [route] }));
}
