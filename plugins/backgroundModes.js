const { withInfoPlist } = require('expo/config-plugins');

/** A message may wake the app. `expo-task-manager` would also declare "fetch", which it never does in the background. */
module.exports = (config) =>
  withInfoPlist(config, (file) => {
    file.modResults.UIBackgroundModes = ['remote-notification'];
    return file;
  });
