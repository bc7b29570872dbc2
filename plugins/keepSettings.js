const { writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

/** Keeps the build settings in the native projects, for when Xcode and Gradle read app.config.ts anew. */
module.exports = (config, settings) => {
  const keep = (file) => {
    const { platformProjectRoot } = file.modRequest;
    writeFileSync(join(platformProjectRoot, 'buildSettings.json'), JSON.stringify(settings, null, 2));
    return file;
  };
  return withDangerousMod(withDangerousMod(config, ['ios', keep]), ['android', keep]);
};
