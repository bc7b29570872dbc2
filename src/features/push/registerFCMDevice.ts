/*
 * Registers this phone's push token with the server for the person who owns the phone, and repeats
 * that whenever the token is renewed. `registerFCMDevice` races `keepRegistered`, which does this
 * work, against `untilReplaced`, which ends at a sign-out or at the next owner's registration.
 * Whichever ends first cancels the other. Somebody who is merely acted as gets their external id
 * selected and leaves the running registration alone.
 */
import type { Action, Store } from 'redux';
import { buffers, eventChannel } from 'redux-saga';
import { call, getContext, put, race, select, take } from 'redux-saga/effects';
import { postOperation } from '#/core/api/postOperation';
import type { RegisterUserDeviceInput } from '#/core/api/schema.generated';
import { log } from '#/core/log';
import { isIos } from '#/core/platform';
import { sendSignedIn } from '#/core/session/getAccessToken';
import {
  LOGOUT_ACTION,
  REGISTER_FCM_DEVICE_ACTION,
  type registerFCMDevice as registerFCMDeviceAction,
  selectOrgUserExternalIdAction,
} from '#/core/store/actions';
import type { RootState } from '#/core/store/rootState';
import { appVersion, getUniqueId, systemVersion } from '#/device/deviceInfo';
import { askToNotify } from '#/device/notifications';
import { getToken, onNewToken } from '#/device/push';
import { createCategories, createChannels } from './channels';
import { RegisterUserDevice } from './operations.generated';

const getUserDeviceData = async () => ({
  mobileDeviceTypeId: isIos ? ('IOS' as const) : ('ANDROID' as const),
  deviceId: await getUniqueId(),
  softwareVersion: appVersion,
  operatingSystemVersion: systemVersion,
});

const registerDevice = ({ getState, dispatch }: Store<RootState, Action>, userDevice: RegisterUserDeviceInput) =>
  sendSignedIn(getState, dispatch, (token) => postOperation(token, RegisterUserDevice, { userDevice }));

type RegisterAction = ReturnType<typeof registerFCMDeviceAction>;

/** While a system administrator acts as somebody else, the phone stays the administrator's. */
const isPhoneOwner = ({ user }: RootState, userId: string) =>
  !user.impersonation.actingUserId || user.userAccess?.me?.actualUser?.id === userId;
const isSignedIn = ({ auth }: RootState) => Boolean(auth.credentials?.access_token);

/** Has the server send a person's messages to this phone, until the next person's come here or this one signs out. */
export function* registerFCMDevice({ payload: { userId, externalId } }: RegisterAction) {
  const isOwner: boolean = yield select(isPhoneOwner, userId);
  if (isOwner) yield race([call(keepRegistered, userId, externalId), call(untilReplaced)]);
  else yield put(selectOrgUserExternalIdAction(externalId));
}

function* untilReplaced() {
  for (;;) {
    const action: RegisterAction | Action<typeof LOGOUT_ACTION> = yield take([
      REGISTER_FCM_DEVICE_ACTION,
      LOGOUT_ACTION,
    ]);
    if (action.type === LOGOUT_ACTION) return;
    // A registration for a person who is merely acted as doesn't count as a replacement, so the
    // wait goes on.
    const isOwner: boolean = yield select(isPhoneOwner, action.payload.userId);
    if (isOwner) return;
  }
}

function* keepRegistered(userId: string, externalId: string | null | undefined) {
  // Opened before permission and the first token are asked for, so that a renewal in the meantime
  // is kept. The buffer holds one token, the newest: if 'a' and then 'b' arrive unread, 'b' is
  // sent.
  const newTokens = eventChannel<string>(onNewToken, buffers.sliding(1));
  try {
    const isAllowed: boolean = yield call(askToNotify);
    // Without permission nothing is sent and no channels or categories are created. The external
    // id is still selected, the loop below is skipped and the workflow ends.
    if (isAllowed) {
      const token: string | null = yield call(getToken);
      if (!isIos) yield call(createChannels);
      yield call(createCategories);
      if (token) yield call(tellServer, userId, token);
    }
    yield put(selectOrgUserExternalIdAction(externalId));
    // `isAllowed` doesn't change any more, so this loop goes on until the race cancels it.
    while (isAllowed) {
      const token: string = yield take(newTokens);
      // Has its own catch so that one failed request is logged and the next token is still
      // awaited. The outer catch would end the loop.
      try {
        yield call(tellServer, userId, token);
      } catch (error) {
        logFailure(error);
      }
    }
  } catch (error) {
    logFailure(error);
  } finally {
    // Runs on cancellation as well, which is how the listener for tokens is dropped when the next
    // person takes over.
    newTokens.close();
  }
}

const logFailure = (error: unknown) => log.error('registerFCMDevice Error: ', { error: String(error) });

function* tellServer(userId: string, firebaseTokenId: string) {
  // A token may arrive when there is no session; it is then passed over without an error.
  const hasSession: boolean = yield select(isSignedIn);
  if (!hasSession) return;
  const store: Store<RootState, Action> = yield getContext('store');
  const phone: Awaited<ReturnType<typeof getUserDeviceData>> = yield call(getUserDeviceData);
  yield call(registerDevice, store, { ...phone, userId, firebaseTokenId });
}
