import { getApps } from '@react-native-firebase/app';
import {
  deleteToken,
  getAPNSToken,
  getMessaging,
  onMessage,
  onTokenRefresh,
  getToken as readToken,
  setBackgroundMessageHandler,
} from '@react-native-firebase/messaging';
import { isIos } from '#/core/platform';

/** What a message is about. Every value is text, ids too. */
export type PushMessageData = {
  NotificationReasonId?: string;
  ObjectTypeId?: string;
  ObjectId?: string;
  OrgId?: string;
  Title?: string;
  Body?: string;
  /** File name of the sound that the person chose for such messages. */
  Sound?: string;
};

export interface PushMessage {
  data?: PushMessageData;
  /** What iOS shows of it. */
  notification?: { title?: string; body?: string };
}

const none = () => {};

/** A build without Firebase's service files gets no messages. Made at start, since a message may be what starts the app. */
const messaging = getApps().length > 0 ? getMessaging() : undefined;

let isRegistered = false;
let unregistered: Promise<unknown> = Promise.resolve();

/** Apple's part of the address comes some time after the start, and without a way to Apple not at all. */
async function isAddressable(phone: NonNullable<typeof messaging>) {
  for (let tries = 0; tries < 20; tries += 1) {
    // Giving the address fails as long as the phone isn't registered with Apple.
    if (await getAPNSToken(phone).catch(() => null)) return true;
    await new Promise((resolve) => setTimeout(resolve, 250));
  }
  return false;
}

/** The address to which the server sends this phone's messages. If it isn't there yet, `onNewToken` tells it. */
export const getToken = async () => {
  if (!messaging) return null;
  isRegistered = true;
  // An address that is being given up would be read once more.
  await unregistered.catch(() => {});
  if (isIos && !(await isAddressable(messaging))) return null;
  return readToken(messaging);
};

/** Tells each new address, as long as the phone is registered. */
export const onNewToken = (listener: (token: string) => void) =>
  messaging ? onTokenRefresh(messaging, (token) => isRegistered && listener(token)) : none;

/** Makes the address invalid. The phone gets a new one at once, which is nobody's until somebody asks for it. */
export const unregister = async () => {
  isRegistered = false;
  if (messaging) unregistered = deleteToken(messaging);
  await unregistered;
};

/** Messages that come while the app is open. */
export const onForegroundMessage = (listener: (message: PushMessage) => void) =>
  messaging ? onMessage(messaging, (message) => listener(message as PushMessage)) : none;

/** Messages that come while the app is in the background or closed. The phone lets it run until the answer is there. */
export const onBackgroundMessage = (handler: (message: PushMessage) => Promise<void>) => {
  if (messaging) setBackgroundMessageHandler(messaging, (message) => handler(message as PushMessage));
};
