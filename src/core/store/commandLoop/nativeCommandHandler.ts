import { Alert } from 'react-native';
import type { Action } from 'redux';
import { clientName } from '#/core/api/client';
import { failUnsent } from '#/core/api/errors';
import { post } from '#/core/api/post';
import { timeLimit } from '#/core/api/timeLimit';
import { getAccessToken } from '#/core/session/getAccessToken';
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
    const credentials = request.addAuth === false ? {} : await sessionHeaders(store).catch(failUnsent);
    const { answer } = await post(request.url, {
      signal: timeLimit(longestPostMs),
      ...options,
      headers: { ...headers, ...credentials },
      body: request.data,
    });
    body = answer;
  } catch (error) {
    return request.failActionCreator(error);
  }
  return request.successActionCreator(body as never);
}

const sessionHeaders = async ({ getRootState, rootDispatch }: StoreAccess) => ({
  authorization: `Bearer ${await getAccessToken(getRootState, rootDispatch)}`,
  vmClient: clientName,
});
