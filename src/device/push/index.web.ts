/*
 * Plays the push service in a browser: `deliver` makes a message and sends it the way it would
 * take on a phone. While the page is in sight it goes to the foreground listeners. Otherwise it
 * goes to the one background handler, on iOS after a notification has been shown. Messages posted
 * by the surrounding page enter through the same function.
 */
import { newAvailableAssignmentCodes, PUSH_NOTIFICATION_CATEGORIES } from '#/core/constants/notifications';
import { isIos } from '#/core/platform';
import { getUniqueId } from '#/device/deviceInfo';
import { showNotification } from '#/device/notifications';
import type { PushMessage, PushMessageData } from './index';

type Listener<Value> = (value: Value) => void;

let tokenListeners: Listener<string>[] = [];
let messageListeners: Listener<PushMessage>[] = [];
let handleInBackground: ((message: PushMessage) => Promise<void>) | undefined;

export const getToken = async () => `token of ${await getUniqueId()}`;

export const onNewToken = (listener: Listener<string>) => {
  // A new array each time, so that a listener which comes or goes during a loop over the old one
  // doesn't disturb it.
  tokenListeners = [...tokenListeners, listener];
  return () => {
    tokenListeners = tokenListeners.filter((other) => other !== listener);
  };
};

export const unregister = async () => {};

export const onForegroundMessage = (listener: Listener<PushMessage>) => {
  messageListeners = [...messageListeners, listener];
  return () => {
    messageListeners = messageListeners.filter((other) => other !== listener);
  };
};

export const onBackgroundMessage = (handler: (message: PushMessage) => Promise<void>) => {
  handleInBackground = handler;
};

/** What the push service does now and then. */
export const renewToken = (token: string) => {
  for (const listener of tokenListeners) listener(token);
};

interface Push {
  title: string;
  body: string;
  data?: PushMessageData;
  inBackground?: boolean;
}

/** Does as the server, the push service and the phone's system do together. */
export async function deliver({ title, body, data, inBackground = globalThis.document?.hidden }: Push) {
  // The given data is spread last: a Title or Body in it wins over `title` and `body`.
  const message: PushMessage = {
    data: { Title: title, Body: body, ...data },
    ...(isIos && { notification: { title, body } }),
  };
  if (!inBackground) {
    for (const listener of messageListeners) listener(message);
    return;
  }
  if (isIos) {
    // Only these reasons give the notification a category, and it has buttons only if
    // `setCategory` was called for that category before.
    const isNewJob = newAvailableAssignmentCodes.includes(data?.NotificationReasonId ?? '');
    const categoryId = isNewJob ? PUSH_NOTIFICATION_CATEGORIES.SUBSTITUTE_NEW_JOB_AVAIL : undefined;
    await showNotification({ title, body, data: message.data, categoryId });
  }
  await handleInBackground?.(message);
}

// The page around the app sends them: `postMessage({ velmora: { push: { title, body, data } } })`.
globalThis.addEventListener?.('message', ({ origin, data }) => {
  // Messages of another origin are passed over, as are those without a push in them.
  if (origin === location.origin && data?.velmora?.push) void deliver(data.velmora.push);
});
