/*
 * Reads the start of each sound's .caf file; the device default has no sound and is skipped.
 */
import { readFileSync } from 'node:fs';
import { notificationSounds } from './notificationSounds';

test('an iPhone has each sound in a format that it plays for a notification', () => {
  for (const { name, sound } of notificationSounds) {
    if (sound) expect(readFileSync(`src/assets/iosSound/${name}.caf`, 'latin1').slice(0, 4)).toBe('caff');
  }
});
