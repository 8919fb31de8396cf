import {defineConfig} from '@playwright/test';

import type {PlatformOptions} from './phone';

/** Runs the phone tests in Node.js. Only one test opens a browser, to simulate a web view. */
export default defineConfig<PlatformOptions>({
  testDir: '.',
  globalSetup: './globalSetup',
  outputDir: '../test-results/phones',
  reporter: [['list'], ['json', {outputFile: '../test-results/phones.json'}]],
  fullyParallel: true,
  workers: '100%',
  // Repeats failed tests once, because busy machines can cause timeouts. `npm test` lists tests that only passed on the
  // second attempt.
  retries: 1,
  timeout: 60_000,
  expect: {timeout: 20_000},
  projects: [
    {name: 'android', use: {platform: 'android'}},
    {name: 'ios', use: {platform: 'ios'}},
  ],
});
