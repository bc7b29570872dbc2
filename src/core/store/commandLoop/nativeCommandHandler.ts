/*
 * Carries out the commands that need the phone or a plain HTTP request. An alert answers nothing
 * at once and sends an action when a button is pressed, whereas a post answers with a promise of
 * its success or fail action.
 */
import { Alert } from 'react-native';
import type { Action } from 'redux';
import { clientName } from '#/core/api/client';
import { hasSenderLeft } from '#/core/api/errors';
import { post } from '#/core/api/post';
import { timeLimit } from '#/core/api/timeLimit';
import { sendSignedIn } from '#/core/session/getAccessToken';
import type { AlertRequest, HttpPostRequest } from '../appCmd';
import type { Handlers, StoreAccess } from './commandLoop';

/** Uploads may take minutes on a slow network. */
const longestPostMs = 5 * 60_000;

export const nativeCommandHandler: Handlers['native'] = (store) => ({
  execute: ({ cmd, dispatch }) => {
    switch (cmd.instruction) {
      case 'alert':
        showAlert(cmd.alert, dispatch);
        return undefined;
      case 'httpPost':
        return httpPost(cmd, store);
    }
  },
});

function showAlert({ title, message, buttons, options }: AlertRequest, dispatch: (action: Action) => void) {
  // A button without `onPress` stays without one; for the others the returned action, if any, is
  // dispatched at the press.
  const pressable = buttons?.map(({ onPress, ...button }) => ({
    ...button,
    ...(onPress && {
      onPress: (value?: unknown) => {
        const action = onPress(value);
        if (action) dispatch(action);
      },
    }),
  }));
  Alert.alert(title, message, pressable, options);
}

async function httpPost(request: HttpPostRequest, store: StoreAccess) {
  let body: unknown;
  try {
    const { headers, ...options } = request.config ?? {};
    // The order of the spreads decides: `config` may replace the time limit, but not the body, and
    // credentials win over a caller's header of the same name.
    const send = (credentials: HeadersInit) =>
      post(request.url, {
        signal: timeLimit(longestPostMs),
        ...options,
        headers: { ...headers, ...credentials },
        body: request.data,
      });
    const { answer } = await (request.addAuth === false
      ? send({})
      : sendSignedIn(store.getRootState, store.rootDispatch, (token) =>
          send({ authorization: `Bearer ${token}`, vmClient: clientName }),
        ));
    body = answer;
  } catch (error) {
    // Then no action is sent at all, not even the fail action.
    if (hasSenderLeft(error)) return undefined;
    return request.failActionCreator(error);
  }
  // Outside the `try`: an error thrown here doesn't make a finished post look failed.
  return request.successActionCreator(body as never);
}
