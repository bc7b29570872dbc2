import { readdirSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { standInSettings } from './src/core/settings/standIn';

type Settings = ReturnType<typeof standInSettings>;
type SettingName = keyof Settings;

const bundleId = 'com.velmora.app';

/** What a build for real users can't do without. The others may stay empty. */
const required: SettingName[] = [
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
];

/** By these a developer acts with one token, whoever signs in. */
const forDevelopers = ({ LOCALDEV = '', BEARER = '' }: { [name: string]: string | undefined }) => ({
  LOCALDEV,
  BEARER,
});

/** Without ENV_NAME the app is built for the stand-in server; with it, every setting comes from the environment. */
function readSettings(env: NodeJS.ProcessEnv): Settings {
  const standIn = standInSettings(env.STAND_IN_ORIGIN ?? 'http://localhost:4000');
  if (!env.ENV_NAME) return { ...standIn, ...forDevelopers(env) };

  const names = Object.keys(standIn) as SettingName[];
  refuseBuild(
    'Missing build settings',
    required.filter((name) => !env[name]),
  );
  const readable = [...names, 'UPDATES_URL'].filter((name) => /^http:/i.test(env[name] ?? ''));
  refuseBuild('Build settings with an address that others could read along (http:)', readable);
  return {
    ...(Object.fromEntries(names.map((name) => [name, env[name] ?? ''])) as Settings),
    ...forDevelopers({}),
    APP_NAME: env.APP_NAME || 'main',
  };
}

function refuseBuild(fault: string, names: string[]) {
  if (names.length === 0) return;
  console.error(
    `${fault}: ${names.join(', ')}. Set them in the environment, or leave ENV_NAME unset to build for the stand-in server.`,
  );
  process.exit(1);
}

const settings = readSettings(process.env);
const firebase = { ios: process.env.GOOGLE_SERVICE_INFO_PLIST, android: process.env.GOOGLE_SERVICES_JSON };

/** Where newer scripts lie, asked at each start. Without an address the app stays as it was installed. */
const updatesUrl = process.env.UPDATES_URL;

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
  runtimeVersion: { policy: 'appVersion' },
  updates: updatesUrl ? { url: updatesUrl, checkAutomatically: 'ON_LOAD' } : { enabled: false },
  ios: {
    bundleIdentifier: bundleId,
    supportsTablet: false,
    associatedDomains: associatedDomains(settings.WEB_APP_URI),
    infoPlist: { UIBackgroundModes: ['remote-notification'], LSApplicationQueriesSchemes: ['tel', 'mailto', 'maps'] },
    ...(firebase.ios && { googleServicesFile: firebase.ios }),
  },
  android: {
    package: bundleId,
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
    // What isn't refused by name is asked for with a stock text.
    [
      'expo-calendar',
      { calendarPermission: 'Velmora writes your assignments into your calendar.', remindersPermission: false },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: 'Velmora checks where you are when you clock in or out.',
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
      },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: 'Choose a photo for your profile or an absence.',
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
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-video',
    'expo-web-browser',
    './plugins/iosSounds.js',
    './plugins/settingsBundle.js',
    ['./plugins/rootComponent.js', settings.APP_NAME],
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
