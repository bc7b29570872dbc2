const { withAppDelegate, withMainActivity } = require('expo/config-plugins');

/** Has the phones draw the component that the app registers under this name. */
module.exports = (config, name) => {
  const rename = (file) => {
    const { contents } = file.modResults;
    const place = /(withModuleName: |getMainComponentName\(\): String = )"[^"]*"/;
    if (!place.test(contents)) throw new Error(`${file.modResults.path} names no root component`);
    file.modResults.contents = contents.replace(place, (_, before) => before + JSON.stringify(name));
    return file;
  };
  return withMainActivity(withAppDelegate(config, rename), rename);
};
