/*
 * Plays a sound file in the browser through a single audio element, made at the first play and
 * rewound for each later one.
 */
import { Asset } from 'expo-asset';
import { log } from '#/core/log';
import type { SoundPlayer } from './index';

export const soundPlayer = (file: number): SoundPlayer => {
  let audio: HTMLAudioElement | undefined;
  return {
    play: () => {
      audio ??= new Audio(Asset.fromModule(file).uri);
      audio.currentTime = 0;
      audio.play().catch((error) => log.error('Sound Error', { error: String(error) }));
    },
    stop: (onStopped) => {
      audio?.pause();
      onStopped?.();
    },
  };
};
