const scriptPattern = '\\.[jt]sx?$';
const [, babelOptions] = require('jest-expo/jest-preset').transform[scriptPattern];

module.exports = {
  preset: 'jest-expo',
  setupFiles: [
    'react-native-gesture-handler/jestSetup',
    '@shopify/flash-list/jestSetup',
    '<rootDir>/tools/jest/setup.ts',
  ],
  // In milliseconds. Even fast tests can take this long on a busy machine.
  testTimeout: 30_000,

  // The next three options and the transformer mostly save time. If a new version of Jest breaks one, remove it:
  // - Without `testEnvironment`, tests use the environment of the `jest-expo` preset, which doesn't cancel timers.
  // - Without `runtime`, tests use `jest-runtime`.
  // - Without `testSequencer`, tests use `@jest/test-sequencer`.
  // - Without `[scriptPattern]` in `transform`, the preset transforms modules with `babel-jest` and the same options.
  //   The sequencer imports the transformer, so remove `testSequencer` too.
  testEnvironment: '<rootDir>/tools/jest/environment.js',
  runtime: '<rootDir>/tools/jest/runtime.js',
  testSequencer: '<rootDir>/tools/jest/sequencer.js',
  transform: {
    [scriptPattern]: ['<rootDir>/tools/jest/transformer.js', babelOptions],
    '\\.lottie$': 'jest-expo/src/preset/assetFileTransformer.js',
  },

  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    '^stacktrace-js$': '<rootDir>/tools/jest/stackTrace.js',
  },
  testMatch: ['**/*.test.ts', '**/*.test.tsx'],
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/e2e/', '<rootDir>/android/', '<rootDir>/ios/'],
  transformIgnorePatterns: [
    '/node_modules/(?!(.pnpm|react-native|@react-native|@react-native-community|expo|@expo|@expo-google-fonts|react-navigation|@react-navigation|immer|@reduxjs|react-redux|@shopify))',
    '/node_modules/react-native-reanimated/plugin/',
  ],
};
