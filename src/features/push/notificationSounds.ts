import { type SoundPlayer, soundPlayer } from '#/device/soundPlayer';

export interface NotificationSound {
  label: string;
  /** The app's sound resource of a notification channel. */
  name: string;
  /** What the server stores as a person's choice, and names in its messages. */
  fileName: string;
  /** Lets people hear it. It loads when it first plays. */
  sound?: SoundPlayer;
}

const ownSound = (label: string, name: string, file: number): NotificationSound => ({
  label,
  name,
  fileName: `${name}.mp3`,
  sound: soundPlayer(file),
});

/** In the order in which people choose from them. */
export const notificationSounds: readonly NotificationSound[] = [
  { label: 'Device default', name: 'default', fileName: 'default' },
  ownSound('Alarma', 'alarma', require('#/assets/sound/alarma.mp3')),
  ownSound('Frenzy', 'alarm_frenzy', require('#/assets/sound/alarm_frenzy.mp3')),
  ownSound('Jingle Bells', 'jingle_bells_sms', require('#/assets/sound/jingle_bells_sms.mp3')),
  ownSound('Metallic', 'metallic', require('#/assets/sound/metallic.mp3')),
  ownSound('Open Your Eyes', 'open_your_eyes_and_see', require('#/assets/sound/open_your_eyes_and_see.mp3')),
  ownSound('Brellan 446', 'brellan_w446', require('#/assets/sound/brellan_w446.mp3')),
  ownSound('Brellan 453', 'brellan_w453', require('#/assets/sound/brellan_w453.mp3')),
  ownSound('Piece of Cake', 'piece_of_cake', require('#/assets/sound/piece_of_cake.mp3')),
  ownSound('Pluck', 'pluck', require('#/assets/sound/pluck.mp3')),
  ownSound('Serious Strike', 'serious_strike', require('#/assets/sound/serious_strike.mp3')),
];
