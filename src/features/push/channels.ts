import { PUSH_NOTIFICATION_CATEGORIES } from '#/core/constants/notifications';
import { t } from '#/core/text';
import { createChannel, createChannelGroup, deleteChannel, setCategory } from '#/device/notifications';
import { notificationSounds } from './notificationSounds';

/** The channel on which Android plays a sound. */
export const channelOf = (sound = '') => `${sound || 'default'}-V2`;

export async function createChannels() {
  const groupId = await createChannelGroup('in-app-notifications', 'In-app notifications');
  // Channels of earlier versions bore the bare file names.
  await Promise.all(notificationSounds.map(({ fileName }) => deleteChannel(fileName)));
  await Promise.all(
    notificationSounds.map(({ fileName, label, name }) =>
      createChannel({ id: channelOf(fileName), name: label, sound: name, groupId }),
    ),
  );
}

export const PUSH_NOTIFICATION_ACTIONS_IDS = {
  SUBSTITUTE_ACCEPT_NEW_JOB: 'SUBSTITUTE_ACCEPT_NEW_JOB',
  SUBSTITUTE_DECLINE_NEW_JOB: 'SUBSTITUTE_DECLINE_NEW_JOB',
} as const;

/** Gives the notification of a new job its two buttons. */
export const createCategories = () =>
  setCategory({
    id: PUSH_NOTIFICATION_CATEGORIES.SUBSTITUTE_NEW_JOB_AVAIL,
    buttons: [
      { id: PUSH_NOTIFICATION_ACTIONS_IDS.SUBSTITUTE_ACCEPT_NEW_JOB, title: t('accept') },
      { id: PUSH_NOTIFICATION_ACTIONS_IDS.SUBSTITUTE_DECLINE_NEW_JOB, title: t('dismiss') },
    ],
  });
