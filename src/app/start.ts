/*
 * Puts the app's lasting parts together once, when it is first imported, and shares the client,
 * the store and its persistor. Client and store need each other, so the client first gets a bridge
 * with empty answers, which are replaced once the store exists.
 */
import { configureGraphqlClient, type TokenBridge } from '#/core/api/client';
import { getAccessToken } from '#/core/session/getAccessToken';
import { configureIdentity } from '#/core/session/identity';
import { selectSender } from '#/core/session/selectSender';
import { keepSchoolTime } from '#/core/time/schoolTime';
import { authorise } from '#/device/authorisation';
import { keyValueStore } from '#/device/keyValueStore';
import { isSettingOn } from '#/device/settingsBundle';
import { answerInBackground } from '#/features/push';
import { configureStore } from './configureStore';
import { listenToPreview } from './preview';

configureIdentity({ authorise, isSettingOn });
keepSchoolTime(keyValueStore);

// The client is built before the store, which carries out commands with it; the token lives in the store.
const bridge: TokenBridge = {
  getAccessToken: async () => undefined,
  getActingUserId: () => undefined,
  getSender: () => '',
};
export const client = configureGraphqlClient(bridge);
export const { store, persistor } = configureStore(client);
// The methods are replaced on the object that the client was given; a new object would never reach
// it. Each reads the state when called, so it follows sign-ins and sign-outs.
bridge.getAccessToken = (refused) => getAccessToken(store.getState, store.dispatch, refused);
bridge.getActingUserId = () => store.getState().user.impersonation.actingUserId;
bridge.getSender = () => selectSender(store.getState());

answerInBackground(store, persistor);
listenToPreview(store, client);
