// Plain CommonJS, since app.config.ts reads it as well and is run by Node as it stands.

/**
 * The build settings with which the app talks to the stand-in server at `origin`.
 * @param {string} origin
 */
const standInSettings = (origin) => ({
  APP_NAME: 'main',
  ENV_NAME: 'development',
  SERVER_URI: origin,
  SERVER_API: `${origin}/graphql`,
  REST_API: origin,
  WEB_APP_URI: `${origin}/web`,
  UPLOAD_AVATAR_URI: `${origin}/api/AvatarUpload`,
  HELP_CENTER_URL: `${origin}/help`,
  IP_RESTRICTIONS_HELP_URL: `${origin}/help/ip-restrictions`,
  APP_STORE_URL: `${origin}/store/ios`,
  PLAY_STORE_URL: `${origin}/store/android`,
  FUSIONAUTH_DOMAIN: origin,
  FUSIONAUTH_CLIENT_ID: 'velmora-app',
  FUSIONAUTH_SCOPE: 'openid offline_access',
  FUSIONAUTH_TENANT_ID: 'velmora',
  FUSIONAUTH_HEADER: 'dmVsbW9yYS1hcHA6c3RhbmQtaW4=',
  FUSIONAUTH_AUDIENCE_URI: origin,
  FUSIONAUTH_REDIRECT_URI: 'velmora://signed-in',
  DATADOG_CLIENT_TOKEN: '',
  DATADOG_APPLICATION_ID: '',
  LOCALDEV: '',
  BEARER: '',
});

module.exports = { standInSettings };
