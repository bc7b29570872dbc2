const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const source = `${__dirname}/src/`;

// In the browser the app still has a look. A module of ours is taken from its browser twin first,
// then from the look's file. The look stands in the address of the bundle, or in APP_LOOK for a build.
config.resolver.resolveRequest = (context, name, platform) => {
  // Node.js has no second thread that could draw: animations run there as in the browser.
  if (process.env.FOR_NODE && context.originModulePath.includes('/react-native-worklets/')) {
    return context.resolveRequest({ ...context, preferNativePlatform: false }, name, null);
  }
  if (platform !== 'web' || !context.originModulePath.startsWith(source)) {
    return context.resolveRequest(context, name, platform);
  }
  const look = context.customResolverOptions?.look ?? process.env.APP_LOOK ?? 'ios';
  const sourceExts = ['web.tsx', 'web.ts', `${look}.tsx`, `${look}.ts`, ...context.sourceExts];
  return context.resolveRequest({ ...context, sourceExts }, name, platform);
};

// A module loads when it is first used: the first screen doesn't wait for the pages behind it.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

module.exports = config;
