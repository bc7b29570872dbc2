/**
 * Writes a settings bundle with one page into the iOS project and enters it in the Xcode project.
 * Both are needed: a folder that Xcode doesn't know as a resource isn't copied into the app.
 */
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { IOSConfig, withXcodeProject } = require('expo/config-plugins');

/** One switch: with it, the sign-in starts at the password. */
const page = `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
  <key>PreferenceSpecifiers</key>
  <array>
    <dict>
      <key>Type</key>
      <string>PSToggleSwitchSpecifier</string>
      <key>Title</key>
      <string>Sign in without single sign-on</string>
      <key>Key</key>
      <string>SSO_DISABLED</string>
      <key>DefaultValue</key>
      <false/>
    </dict>
  </array>
</dict>
</plist>
`;

/** Gives the app a page of its own in the iOS settings. */
module.exports = (config) =>
  withXcodeProject(config, (project) => {
    const { platformProjectRoot, projectName } = project.modRequest;
    // Relative to the iOS project, as Xcode gets it; for writing, the root is put before it.
    const bundle = join(projectName, 'Settings.bundle');
    // With `recursive`, a folder that exists already is no error, so the plugin can run again.
    mkdirSync(join(platformProjectRoot, bundle), { recursive: true });
    writeFileSync(join(platformProjectRoot, bundle, 'Root.plist'), page);
    IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath: bundle,
      groupName: projectName,
      project: project.modResults,
      isBuildFile: true,
    });
    return project;
  });
