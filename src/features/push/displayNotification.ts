import { newAvailableAssignmentCodes, PUSH_NOTIFICATION_CATEGORIES } from '#/core/constants/notifications';
import { log } from '#/core/log';
import { isEmulator } from '#/device/deviceInfo';
import { showNotification } from '#/device/notifications';
import type { PushMessage } from '#/device/push';
import { colorsV2 } from '#/ui/theme/colors';
import { channelOf } from './channels';

/** Shows a message in Android's notification area. On iOS the system does this itself. */
export async function displayNotification({ data = {} }: PushMessage) {
  if (isEmulator) return;
  const isNewJob = newAvailableAssignmentCodes.includes(data.NotificationReasonId ?? '');
  try {
    await showNotification({
      // Android shows nothing of a notification without any text.
      title: data.Title || ' ',
      body: data.Body || ' ',
      data,
      channelId: channelOf(data.Sound),
      categoryId: isNewJob ? PUSH_NOTIFICATION_CATEGORIES.SUBSTITUTE_NEW_JOB_AVAIL : undefined,
      color: colorsV2.deepRed100,
    });
  } catch (error) {
    log.error('A notification could not be shown', { error: String(error) });
  }
}
