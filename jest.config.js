const common = {
  resolver: 'react-native-worklets/jest/resolver',
  setupFiles: ['react-native-gesture-handler/jestSetup'],
  // The services of the phone are answered by their browser twins, which really do the work.
  moduleNameMapper: {
    '^#/device/(\\w+)$': ['<rootDir>/src/device/$1/index.web', '<rootDir>/src/device/$1'],
    '^#/core/settings$': '<rootDir>/testing/settings.js',
  },
  transformIgnorePatterns: [
    '/node_modules/(?!((jest-)?react-native|@react-native(-community)?|@react-native-firebase|react-redux|expo|@expo|@react-navigation|@shopify/flash-list|@apollo/client|immer|i18next|@datadog))',
    '/node_modules/react-native-reanimated/plugin/',
    '/node_modules/@react-native/babel-preset/',
  ],
  modulePathIgnorePatterns: ['<rootDir>/dist/', '<rootDir>/ios/', '<rootDir>/android/'],
};

const project = (displayName, preset, ...testMatch) => ({
  ...common,
  displayName,
  preset,
  testMatch,
  setupFilesAfterEnv: ['<rootDir>/jest.setup.js'],
});

// Each project makes every worker read the app anew, which takes longer than most tests: logic has none of its own.
module.exports = {
  // What fails says so itself; `--silent=false` shows what the app tells the console.
  silent: true,
  // Each test file leaves something in its worker's memory: one that holds so much makes room for a new one.
  workerIdleMemoryLimit: '1200MB',
  projects: [
    project(
      'iOS look and logic',
      'jest-expo/ios',
      '<rootDir>/{src,backend,scripts}/**/*.test.{ts,tsx}',
      '!**/*.android.test.tsx',
    ),
    project('Android look', 'jest-expo/android', '<rootDir>/src/**/*.test.tsx', '!**/*.ios.test.tsx'),
  ],
};
