const common = {
  resolver: 'react-native-worklets/jest/resolver',
  setupFiles: ['react-native-gesture-handler/jestSetup'],
  // The services of the phone are answered by their browser twins, which really do the work.
  moduleNameMapper: {
    '^#/device/(\\w+)$': ['<rootDir>/src/device/$1/index.web', '<rootDir>/src/device/$1'],
    '^#/core/settings$': '<rootDir>/src/core/settings/forTests.js',
  },
  transformIgnorePatterns: [
    '/node_modules/(?!((jest-)?react-native|@react-native(-community)?|@react-native-firebase|react-redux|expo|@expo|@react-navigation|@shopify/flash-list|@apollo/client|immer|i18next|@datadog))',
    '/node_modules/react-native-reanimated/plugin/',
    '/node_modules/@react-native/babel-preset/',
  ],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/ios/', '<rootDir>/android/'],
};

const project = (displayName, preset, testMatch, more) => ({ ...common, displayName, preset, testMatch, ...more });
const screens = ['<rootDir>/src/**/*.test.tsx'];
const forScreens = { setupFilesAfterEnv: ['<rootDir>/jest.setup.js'] };

module.exports = {
  projects: [
    project('logic', 'jest-expo/ios', ['<rootDir>/{src,backend,scripts}/**/*.test.ts']),
    project('iOS look', 'jest-expo/ios', [...screens, '!**/*.android.test.tsx'], forScreens),
    project('Android look', 'jest-expo/android', [...screens, '!**/*.ios.test.tsx'], forScreens),
  ],
};
