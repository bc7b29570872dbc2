import { useState } from 'react';
import type { EDIT_SOUND_MODE } from '#/core/constants/interface';
import { goBack } from '#/core/routes/navigationRef';
import { NOTIFICATION_SETTINGS_EDIT_SOUND } from '#/core/routes/routeNames';
import { useRouteParams } from '#/core/routes/useRouteParams';
import { useGetUser } from '#/features/profile';
import type { NotificationSound } from '#/features/push';
import { useSavePreferences } from './useSavePreferences';

declare module '#/core/routes/routeParams' {
  interface RouteParams {
    [NOTIFICATION_SETTINGS_EDIT_SOUND]: { title: string; editingMode: EDIT_SOUND_MODE };
  }
}

/** Lets people hear the sounds, and keeps the last one when they go back. */
export function useEditSound() {
  const { title, editingMode } = useRouteParams(NOTIFICATION_SETTINGS_EDIT_SOUND);
  const { query, record } = useGetUser();
  const save = useSavePreferences();
  const [playingSound, setPlayingSound] = useState<NotificationSound>();

  return {
    title,
    query,
    playingSound,
    currentSoundName: record?.preferences?.[editingMode],
    onPlay: (next: NotificationSound) => {
      playingSound?.sound?.stop();
      setPlayingSound(next);
      next.sound?.stop(next.sound.play);
    },
    onBack: () => {
      if (playingSound && record) {
        const { fileName } = playingSound;
        void save({
          userId: record.id,
          changes: { [editingMode]: fileName },
          isKept: (preferences) => preferences[editingMode] === fileName,
        });
      }
      goBack();
    },
  };
}
