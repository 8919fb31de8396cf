const scripts = '\\.[jt]sx?$';
const [, babelOptions] = require('jest-expo/jest-preset').transform[scripts];

module.exports = {
  preset: 'jest-expo',
  setupFiles: [
    'react-native-gesture-handler/jestSetup',
    '@shopify/flash-list/jestSetup',
    '<rootDir>/tools/jest/setup.ts',
  ],
  setupFilesAfterEnv: ['<rootDir>/tools/jest/unrefTimers.ts'],
  // A busy machine may need long for what takes a moment.
  testTimeout: 30_000,
  testEnvironment: '<rootDir>/tools/jest/environment.js',
  runtime: '<rootDir>/tools/jest/runtime.js',
  testSequencer: '<rootDir>/tools/jest/sequencer.js',
  transform: {
    [scripts]: ['<rootDir>/tools/jest/transformer.js', babelOptions],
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
