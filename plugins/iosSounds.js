const { copyFileSync, readdirSync } = require('node:fs');
const { join, parse } = require('node:path');
const { withFinalizedMod } = require('expo/config-plugins');

const folder = 'src/assets/iosSound';

/**
 * An iPhone plays no MP3 for a notification. It looks for the file that the message names, "pluck.mp3", and reads it by
 * what it holds: under these names it gets the same sounds in a format that it plays.
 */
module.exports = (config) =>
  withFinalizedMod(config, [
    'ios',
    (file) => {
      const { projectRoot, platformProjectRoot, projectName } = file.modRequest;
      for (const sound of readdirSync(join(projectRoot, folder))) {
        const name = `${parse(sound).name}.mp3`;
        copyFileSync(join(projectRoot, folder, sound), join(platformProjectRoot, projectName, name));
      }
      return file;
    },
  ]);
