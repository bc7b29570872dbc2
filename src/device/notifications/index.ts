import {
  AndroidImportance,
  addNotificationResponseReceivedListener,
  DEFAULT_ACTION_IDENTIFIER,
  deleteNotificationChannelAsync,
  dismissAllNotificationsAsync,
  dismissNotificationAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  type NotificationContent,
  type NotificationResponse,
  type NotificationTrigger,
  registerTaskAsync,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationCategoryAsync,
  setNotificationChannelAsync,
  setNotificationChannelGroupAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { isAndroid } from '#/core/platform';
import { heldEvents } from './heldEvents';

export interface LocalNotification {
  title: string;
  body: string;
  /** Comes back with a press. */
  data?: Record<string, string>;
  channelId?: string;
  /** Names the buttons. */
  categoryId?: string;
  color?: string;
}

export type ShownNotification = Pick<LocalNotification, 'data'> & { id: string };

export interface ButtonPress {
  notification: ShownNotification;
  pressAction: { id: string };
}

export interface Channel {
  id: string;
  name: string;
  /** A sound resource of the app, or "default". */
  sound: string;
  groupId: string;
}

export interface Category {
  id: string;
  buttons: { id: string; title: string }[];
}

const presses = heldEvents<ShownNotification>();
const buttonPresses = heldEvents<ButtonPress>();

/** A pressed notification, also one that opened the app, or was pressed while nobody listened. */
export const onNotificationPress = presses.listen;

let answered: Promise<unknown> = Promise.resolve();

/** A pressed button of a notification. The app stays where it is, and may have been started for this alone. */
export const onNotificationButton = (answer: (press: ButtonPress) => Promise<void>) =>
  buttonPresses.listen((press) => {
    answered = Promise.all([answered, answer(press)]);
  });

/** A task gets the response as the phone has it: the notification's data may still be a text. */
type TaskContent = NotificationContent & { dataString?: string };

// Android starts a closed app for a button only if it has such a task. With the task it ends the app, or stops its
// timers. A running app hears of the button here first.
const ANSWER_TASK = 'ANSWER_NOTIFICATION';
defineTask<Partial<NotificationResponse>>(ANSWER_TASK, async ({ data }) => {
  if (data.actionIdentifier) take(data as NotificationResponse);
  await answered;
});
if (isAndroid) void registerTaskAsync(ANSWER_TASK);

const isPushed = (trigger: NotificationTrigger) => trigger !== null && 'type' in trigger && trigger.type === 'push';

/** Most presses are told twice. A later notification may bear the name of an earlier one. */
const taken = new Set<string>();

const take = ({ actionIdentifier, notification: { date, request } }: NotificationResponse) => {
  const press = `${request.identifier} ${date} ${actionIdentifier}`;
  if (taken.has(press)) return;
  taken.add(press);

  const { trigger } = request;
  const { dataString = '{}', data: contentData = JSON.parse(dataString) }: TaskContent = request.content;
  const data = trigger && 'payload' in trigger ? trigger.payload : contentData;
  const notification = { id: request.identifier, data: data as LocalNotification['data'] };
  if (actionIdentifier === DEFAULT_ACTION_IDENTIFIER) presses.emit(notification);
  else buttonPresses.emit({ notification, pressAction: { id: actionIdentifier } });
};

addNotificationResponseReceivedListener(take);
const missed = getLastNotificationResponse();
if (missed) take(missed);

// While the app is open, the phone asks what to show. Of pushed messages the app tells in its own way.
setNotificationHandler({
  handleNotification: async ({ request: { trigger } }) => {
    const isOwn = !isPushed(trigger);
    return { shouldShowBanner: isOwn, shouldShowList: isOwn, shouldPlaySound: isOwn, shouldSetBadge: false };
  },
});

export const isAllowedToNotify = async () => (await getPermissionsAsync()).granted;

export const askToNotify = async () => (await requestPermissionsAsync()).granted;

export const showNotification = async ({ channelId, categoryId, ...content }: LocalNotification) => {
  await scheduleNotificationAsync({
    content: { ...content, sound: true, categoryIdentifier: categoryId },
    trigger: channelId ? { channelId } : null,
  });
};

export const removeNotification = (id: string) => dismissNotificationAsync(id);

export const removeNotifications = () => dismissAllNotificationsAsync();

export const setCategory = async ({ id, buttons }: Category) => {
  const options = { opensAppToForeground: false, isAuthenticationRequired: false };
  await setNotificationCategoryAsync(
    id,
    buttons.map((button) => ({ identifier: button.id, buttonTitle: button.title, options })),
  );
};

// Only Android has channels: they decide on a notification's sound.

export const createChannelGroup = async (id: string, name: string) =>
  (await setNotificationChannelGroupAsync(id, { name }))?.id ?? id;

export const createChannel = async ({ id, ...channel }: Channel) => {
  await setNotificationChannelAsync(id, {
    ...channel,
    importance: AndroidImportance.HIGH,
    enableVibrate: true,
    enableLights: false,
  });
};

export const deleteChannel = (id: string) => deleteNotificationChannelAsync(id);
