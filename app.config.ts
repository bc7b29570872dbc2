import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { standInSettings } from './src/core/settings/standIn';

type Settings = ReturnType<typeof standInSettings>;
type SettingName = keyof Settings;

const bundleId = 'com.velmora.app';

/** What a build for real users can't do without. The others may stay empty. */
const required: (SettingName | 'BUILD_NUMBER' | `GOOGLE_${string}`)[] = [
  'SERVER_URI',
  'SERVER_API',
  'REST_API',
  'WEB_APP_URI',
  'UPLOAD_AVATAR_URI',
  'HELP_CENTER_URL',
  'APP_STORE_URL',
  'PLAY_STORE_URL',
  'FUSIONAUTH_DOMAIN',
  'FUSIONAUTH_CLIENT_ID',
  // Without it the identity service gives no refresh token, and a sign-in leads nowhere.
  'FUSIONAUTH_SCOPE',
  'FUSIONAUTH_TENANT_ID',
  'FUSIONAUTH_HEADER',
  'FUSIONAUTH_REDIRECT_URI',
  // Higher than that of any release before, or the stores refuse the new one.
  'BUILD_NUMBER',
  // Firebase's service files: without them no message reaches a phone, and no substitute hears of a job.
  'GOOGLE_SERVICES_JSON',
  'GOOGLE_SERVICE_INFO_PLIST',
];

/**
 * Xcode and Gradle have this file read anew, often without the environment in which the native project was made: then
 * the settings hold that it has kept.
 */
function readEnvironment(): NodeJS.ProcessEnv {
  if (basename(process.argv[1] ?? '') !== 'getAppConfig.js') return process.env;
  const project = process.env.PODS_ROOT ? 'ios' : 'android';
  return { ...JSON.parse(readFileSync(join(project, 'buildSettings.json'), 'utf8')), ...process.env };
}

/** By these a developer acts with one token, whoever signs in. */
const forDevelopers = ({ LOCALDEV = '', BEARER = '' }: { [name: string]: string | undefined }) => ({
  LOCALDEV,
  BEARER,
});

const settingNames = Object.keys(standInSettings('')) as SettingName[];

/** Without ENV_NAME the app is built for the stand-in server; with it, every setting comes from the environment. */
function readSettings(env: NodeJS.ProcessEnv): Settings {
  const standIn = standInSettings(env.STAND_IN_ORIGIN ?? 'http://localhost:4000');
  if (!env.ENV_NAME) return { ...standIn, ...forDevelopers(env) };

  refuseBuild(
    'Missing build settings',
    required.filter((name) => !env[name]),
  );
  refuseBuild(
    'Build settings that are no whole number',
    ['BUILD_NUMBER'].filter((name) => !/^[1-9]\d*$/.test(env[name] ?? '')),
  );
  const readable = [...settingNames, 'UPDATES_URL'].filter((name) => /^http:/i.test(env[name] ?? ''));
  refuseBuild('Build settings with an address that others could read along (http:)', readable);
  return {
    ...(Object.fromEntries(settingNames.map((name) => [name, env[name] ?? ''])) as Settings),
    ...forDevelopers({}),
    APP_NAME: env.APP_NAME || 'main',
  };
}

/** What a native build has to know of this environment. A developer’s own token is given to each build anew. */
const keptSettings = (env: NodeJS.ProcessEnv) => ({
  ...Object.fromEntries(
    [...settingNames, 'STAND_IN_ORIGIN', 'UPDATES_URL', ...required].map((name) => [name, env[name]]),
  ),
  LOCALDEV: undefined,
  BEARER: undefined,
});

function refuseBuild(fault: string, names: string[]) {
  if (names.length === 0) return;
  console.error(
    `${fault}: ${names.join(', ')}. Set them in the environment, or leave ENV_NAME unset to build for the stand-in server.`,
  );
  process.exit(1);
}

const env = readEnvironment();
const settings = readSettings(env);
const buildNumber = env.BUILD_NUMBER || '1';
const firebase = { ios: env.GOOGLE_SERVICE_INFO_PLIST, android: env.GOOGLE_SERVICES_JSON };

/** Where newer scripts lie, asked at each start. Without an address the app stays as it was installed. */
const updatesUrl = env.UPDATES_URL;

const config: ExpoConfig = {
  name: 'Velmora',
  slug: 'velmora',
  version: '1.0.0',
  // By which the browser returns from single sign-on.
  scheme: new URL(settings.FUSIONAUTH_REDIRECT_URI).protocol.slice(0, -1),
  orientation: 'portrait',
  platforms: ['ios', 'android', 'web'],
  icon: './src/assets/image/icon.png',
  userInterfaceStyle: 'light',
  // Newer scripts go to the build that they were made for: an older one may lack native code that they use.
  runtimeVersion: { policy: 'nativeVersion' },
  updates: updatesUrl ? { url: updatesUrl, checkAutomatically: 'ON_LOAD' } : { enabled: false },
  ios: {
    bundleIdentifier: bundleId,
    buildNumber,
    supportsTablet: false,
    associatedDomains: associatedDomains(settings.WEB_APP_URI),
    // HTTPS only: no release waits for an answer about it.
    config: { usesNonExemptEncryption: false },
    infoPlist: { LSApplicationQueriesSchemes: ['tel', 'mailto', 'maps'] },
    ...(firebase.ios && { googleServicesFile: firebase.ios }),
  },
  android: {
    package: bundleId,
    versionCode: Number(buildNumber),
    adaptiveIcon: { foregroundImage: './src/assets/image/icon-foreground.png', backgroundColor: '#3D4ED7' },
    permissions: ['POST_NOTIFICATIONS', 'READ_CALENDAR', 'WRITE_CALENDAR', 'ACCESS_FINE_LOCATION', 'CAMERA'],
    // The project's template asks to draw over other apps.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: [linkOf(settings.WEB_APP_URI, '/substitute/assignment/')],
      },
    ],
    ...(firebase.android && { googleServicesFile: firebase.android }),
  },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    // Firebase's pods refuse to be installed as static frameworks.
    ['expo-build-properties', { ios: { useFrameworks: 'dynamic' } }],
    ['expo-splash-screen', { image: './src/assets/image/splash.png', imageWidth: 160, backgroundColor: '#FFFFFF' }],
    // What isn't refused by name is asked for with a stock text. The App Store refuses an app that names a service
    // without a reason: reminders, motion and Face ID are named by these modules, and never asked for.
    [
      'expo-calendar',
      {
        calendarPermission: 'Velmora writes your assignments into your calendar.',
        remindersPermission: 'Velmora doesn’t use your reminders.',
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Velmora checks where you are when you clock in or out.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: 'Velmora doesn’t use your motion and fitness data.',
      },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: 'Choose a photo for your profile.',
        cameraPermission: 'Take a photo for your profile.',
        microphonePermission: false,
      },
    ],
    'expo-font',
    [
      'expo-notifications',
      {
        icon: './src/assets/image/ic_stat_name.png',
        sounds: readdirSync('./src/assets/sound').map((file) => `./src/assets/sound/${file}`),
      },
    ],
    ['expo-secure-store', { faceIDPermission: 'Velmora doesn’t use Face ID.' }],
    'expo-video',
    'expo-web-browser',
    './plugins/backgroundModes.js',
    './plugins/iosSounds.js',
    './plugins/optionalCamera.js',
    ['./plugins/keepSettings.js', keptSettings(env)],
    './plugins/settingsBundle.js',
    ['./plugins/rootComponent.js', settings.APP_NAME],
    ...(env.ENV_NAME ? ['./plugins/releaseKey.js'] : []),
    // It names the file that is missing for a phone that is built.
    ...(firebase.ios || firebase.android ? ['@react-native-firebase/app'] : []),
  ],
  experiments: { reactCompiler: true },
  extra: { settings },
};

function linkOf(address: string, pathPrefix: string) {
  const url = new URL(address);
  return {
    scheme: url.protocol.slice(0, -1),
    host: url.hostname,
    pathPrefix: url.pathname.replace(/\/$/, '') + pathPrefix,
  };
}

function associatedDomains(address: string) {
  const url = new URL(address);
  return url.protocol === 'https:' ? [`applinks:${url.hostname}`] : [];
}

export default config;
