/*
 * Serves the page on which a sound is picked. The route says which preference is edited, pressing
 * a sound plays it and remembers it in state, and going back writes the remembered name. Nothing
 * is sent while listening, so trying five sounds costs one save.
 */
import { useState } from 'react';
import { log } from '#/core/log';
import { goBack } from '#/core/routes/navigationRef';
import { NOTIFICATION_SETTINGS_EDIT_SOUND } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useGetUser } from '#/features/profile';
import type { NotificationSound } from '#/features/push';
import { useSavePreferences } from './useSavePreferences';

/** The preference that the sound editor writes. */
export const EDIT_SOUND_MODE = {
  DEFAULT_SOUND: 'mobileAppDefaultSound',
  NEW_ASSIGNMENT_SOUND: 'mobileAppAvailableAssignmentSound',
} as const;
/**
 * The type shares its name with the object above. Its values are field names of the preferences,
 * which is why they can index the record directly.
 */
export type EDIT_SOUND_MODE = (typeof EDIT_SOUND_MODE)[keyof typeof EDIT_SOUND_MODE];

declare module '#/core/routes/routeParams' {
  // Merges with the interface of the routes, so that reading this route's parameters is
  // type-checked.
  interface RouteParams {
    [NOTIFICATION_SETTINGS_EDIT_SOUND]: { title: string; editingMode: EDIT_SOUND_MODE };
  }
}

/** Lets people hear the sounds, and keeps the last one when they go back. */
export function useEditSound() {
  const { title, editingMode } = useRouteParams(NOTIFICATION_SETTINGS_EDIT_SOUND);
  const { query, record } = useGetUser();
  const save = useSavePreferences();
  // Stays undefined until a sound is pressed, which is how going back tells a mere visit from a
  // choice.
  const [playingSound, setPlayingSound] = useState<{ sound: NotificationSound['sound']; name: string }>();

  return {
    title,
    query,
    playingSound,
    currentSoundName: record?.preferences?.[editingMode],
    // The sound heard before is stopped first, or the two would overlap. The new one's play is
    // handed to its own stop, so pressing the same sound again restarts it. A missing sound stays
    // silent but is still remembered.
    onPlay: ({ sound, fileName }: NotificationSound) => {
      playingSound?.sound?.stop();
      setPlayingSound({ sound, name: fileName });
      sound?.stop(sound.play);
    },
    onBack: () => {
      if (playingSound && record) {
        const { name } = playingSound;
        // Not awaited: the page closes at once and the save goes on without it.
        void save({
          userId: record.id,
          // Names one field only, so the other sound and the list of preferences stay out of the
          // request.
          change: () => ({ [editingMode]: name }),
          isKept: (preferences) => preferences[editingMode] === name,
        });
      } else if (playingSound) {
        // The monitoring service's searches know it by this name.
        log.error('src/pages/NotificationSettingsEditSound/utils/useEditSound');
      }
      goBack();
    },
  };
}
