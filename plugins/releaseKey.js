const { withAppBuildGradle } = require('expo/config-plugins');

/** The template signs releases with a key that everybody has. Without it they are signed as they are built, or not at all. */
module.exports = (config) =>
  withAppBuildGradle(config, (file) => {
    const { contents } = file.modResults;
    const place = /(\n {8}release \{[^}]*?)\n *signingConfig signingConfigs\.debug/;
    if (!place.test(contents)) throw new Error(`${file.modResults.path} signs releases in another way`);
    file.modResults.contents = contents.replace(place, '$1');
    return file;
  });
