import { createVideoPlayer, type VideoPlayer } from 'expo-video';
import { log } from '#/core/log';

/** Plays one of the app's own sound files, over whatever else the phone plays. */
export const soundPlayer = (file: number) => {
  let player: VideoPlayer | undefined;

  const load = () => {
    const loaded = createVideoPlayer(file);
    loaded.audioMixingMode = 'mixWithOthers';
    loaded.addListener('statusChange', ({ error }) => {
      if (error) log.error('Sound Error', { error: error.message });
    });
    return loaded;
  };

  return {
    /** Plays it from its start. */
    play: () => {
      player ??= load();
      player.replay();
    },
    stop: (onStopped?: () => void) => {
      player?.pause();
      onStopped?.();
    },
  };
};

export type SoundPlayer = ReturnType<typeof soundPlayer>;
