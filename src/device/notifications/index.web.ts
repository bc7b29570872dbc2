/*
 * Plays the phone's part in a browser: a shown notification is kept in a map under a counted id
 * and drawn as a box at the top of the page. A click on the box or a button goes through `press`
 * to held events, so one that comes before anybody listens waits. Categories and channels must be
 * set before a notification that names them is shown, since `draw` looks them up once.
 */
import { heldEvents } from './heldEvents';
import type { ButtonPress, Category, Channel, LocalNotification, ShownNotification } from './index';

const presses = heldEvents<ShownNotification>();
const buttonPresses = heldEvents<ButtonPress>();

export const onNotificationPress = presses.listen;
export const onNotificationButton = buttonPresses.listen;

export const isAllowedToNotify = async () => true;
export const askToNotify = async () => true;

/** What the phone keeps, for tests to look at. */
export const channels = new Map<string, Channel>();
export const categories = new Map<string, Category>();
export const shown = new Map<string, LocalNotification>();

let count = 0;

export const showNotification = async (notification: LocalNotification) => {
  count += 1;
  const id = String(count);
  shown.set(id, notification);
  // Without a document the whole call is skipped, `draw` included, and the notification is only
  // kept in `shown`.
  globalThis.document?.body.append(draw(id, notification));
};

export const removeNotification = async (id: string) => {
  shown.delete(id);
  globalThis.document?.getElementById(elementId(id))?.remove();
};

export const removeNotifications = async () => {
  // The ids are copied first, because each removal takes one out of the map.
  for (const id of [...shown.keys()]) await removeNotification(id);
};

/** Presses a notification, which leaves then, or one of its buttons. */
export const press = (id: string, buttonId?: string) => {
  // Read before `removeNotification`, which deletes the entry at once and its data with it.
  const notification = { id, data: shown.get(id)?.data };
  // A button leaves the notification in `shown` and on the page: whoever answers has to remove it.
  if (buttonId) return buttonPresses.emit({ notification, pressAction: { id: buttonId } });
  void removeNotification(id);
  presses.emit(notification);
};

export const setCategory = async (category: Category) => void categories.set(category.id, category);
export const createChannelGroup = async (id: string) => id;
export const createChannel = async (channel: Channel) => void channels.set(channel.id, channel);
export const deleteChannel = async (id: string) => void channels.delete(id);

/**
 * After this time only the drawn box goes. The entry stays in `shown`, so `press` still finds its
 * data.
 */
const IN_SIGHT_MS = 10_000;

const elementId = (id: string) => `notification-${id}`;

const element = (tag: 'div' | 'strong' | 'button', css: string, ...children: (string | Node)[]) => {
  const made = document.createElement(tag);
  made.style.cssText = css;
  made.append(...children);
  return made;
};

function draw(id: string, { title, body, color, categoryId = '', channelId = '' }: LocalNotification) {
  const buttons = (categories.get(categoryId)?.buttons ?? []).map((button) => {
    const drawn = element('button', 'all:unset;cursor:pointer;font-weight:600;padding:10px 16px 0 0', button.title);
    drawn.onclick = (event) => {
      // Otherwise the click would reach the box too, which would remove the notification and emit
      // a second press.
      event.stopPropagation();
      press(id, button.id);
    };
    return drawn;
  });
  const sound = channels.get(channelId)?.name;
  const notification = element(
    'div',
    `position:fixed;z-index:9999;top:10px;left:10px;right:10px;padding:12px 16px;border-radius:14px;cursor:pointer;
     font:14px/1.4 system-ui,sans-serif;color:#1d2340;background:#fff;box-shadow:0 4px 24px #0005`,
    element('div', `font-size:12px;color:${color ?? '#5a6180'}`, sound ? `Velmora · ${sound}` : 'Velmora'),
    element('strong', '', title),
    element('div', '', body),
    ...buttons,
  );
  notification.id = elementId(id);
  notification.setAttribute('role', 'alert');
  notification.onclick = () => press(id);
  // As on a phone, which keeps it out of sight then: the page's header is under it.
  setTimeout(() => notification.remove(), IN_SIGHT_MS);
  return notification;
}
