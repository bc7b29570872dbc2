const { withAndroidManifest } = require('expo/config-plugins');

/** Who may use the camera needs one, unless this says otherwise: the store would hide the app from many Chromebooks. */
module.exports = (config) =>
  withAndroidManifest(config, (file) => {
    file.modResults.manifest['uses-feature'] = ['camera', 'camera.autofocus'].map((name) => ({
      $: { 'android:name': `android.hardware.${name}`, 'android:required': 'false' },
    }));
    return file;
  });
