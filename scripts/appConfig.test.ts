/*
 * Checks which settings `app.config` puts into a build and which ones stop it. `build` evaluates
 * the configuration anew under a given environment and returns either its settings or the fault
 * that it printed.
 */
import type { ExpoConfig } from 'expo/config';

/**
 * A complete set that passes; the tests below spoil or add one setting at a time.
 */
const real = {
  ENV_NAME: 'production',
  BUILD_NUMBER: '12',
  GOOGLE_SERVICES_JSON: './google-services.json',
  GOOGLE_SERVICE_INFO_PLIST: './GoogleService-Info.plist',
  SERVER_URI: 'https://velmora.test',
  SERVER_API: 'https://velmora.test/graphql',
  REST_API: 'https://velmora.test',
  WEB_APP_URI: 'https://velmora.test/web',
  UPLOAD_AVATAR_URI: 'https://velmora.test/avatar',
  HELP_CENTER_URL: 'https://help.velmora.test',
  APP_STORE_URL: 'https://store.test/ios',
  PLAY_STORE_URL: 'https://store.test/android',
  FUSIONAUTH_DOMAIN: 'identity.velmora.test',
  FUSIONAUTH_CLIENT_ID: 'app',
  FUSIONAUTH_SCOPE: 'openid offline_access',
  FUSIONAUTH_TENANT_ID: 'tenant',
  FUSIONAUTH_HEADER: 'header',
  FUSIONAUTH_REDIRECT_URI: 'velmora://signed-in',
};
const ofDeveloper = { LOCALDEV: '1', BEARER: 'my own token' };

const before = process.env;
afterEach(() => {
  process.env = before;
  jest.restoreAllMocks();
});

function build(env: Record<string, string>) {
  process.env = { ...before, ...env };
  // The real `exit` would end the test run, and one that did nothing would let the configuration
  // carry on. Throwing stops it at the same place.
  jest.spyOn(process, 'exit').mockImplementation(() => {
    throw new Error('No build');
  });
  const faults = jest.spyOn(console, 'error').mockImplementation();
  let config: ExpoConfig | undefined;
  try {
    // Without this, a second `require` would return the first result and ignore the changed
    // environment.
    jest.isolateModules(() => {
      config = require('../app.config').default;
    });
  } catch (error) {
    // An error without a printed fault isn't a refused build but a real failure, and must be seen.
    if (!faults.mock.lastCall) throw error;
  }
  return { config, settings: config?.extra?.settings, fault: faults.mock.lastCall?.[0] };
}

test('a developer’s own token goes into a build for the stand-in server, and into no other', () => {
  expect(build(ofDeveloper).settings).toMatchObject(ofDeveloper);
  expect(build({ ...real, ...ofDeveloper }).settings).toMatchObject({
    LOCALDEV: '',
    BEARER: '',
    SERVER_URI: real.SERVER_URI,
  });
});

// "1.2" fails where "12" passes, and an address fails with "http" in small or capital letters.
// `UPDATES_URL` isn't in `real`, so it is checked once it is given.
test.each([
  ['PLAY_STORE_URL', ''],
  ['GOOGLE_SERVICES_JSON', ''],
  ['FUSIONAUTH_SCOPE', ''],
  ['BUILD_NUMBER', '1.2'],
  ['REST_API', 'http://velmora.test'],
  ['UPDATES_URL', 'HTTP://updates.test'],
])('a build for real users stops when %s is "%s"', (name, value) => {
  const { settings, fault } = build({ ...real, [name]: value });
  expect(settings).toBeUndefined();
  expect(fault).toContain(`: ${name}.`);
});

test('what a native project keeps is enough to read the settings anew', () => {
  const { config, settings } = build(real);
  // Takes the second part of the plugin's entry, the settings that it is handed.
  const kept = config?.plugins?.find(([path]) => path === './plugins/keepSettings.js')?.[1];
  // Goes through JSON because the plugin stores them that way; a value that JSON drops or changes
  // would show here.
  expect(build(JSON.parse(JSON.stringify(kept))).settings).toEqual(settings);
});
