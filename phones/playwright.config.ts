import {defineConfig} from '@playwright/test';

import type {Options} from './phone';

/** Playwright only runs these tests: nothing here needs a browser. */
export default defineConfig<Options>({
  testDir: '.',
  globalSetup: './prepare',
  outputDir: '../test-results/phones',
  reporter: [['list'], ['json', {outputFile: '../test-results/phones.json'}]],
  fullyParallel: true,
  // A machine that stalls for a moment must not hold up a release.
  retries: process.env.CI ? 1 : 0,
  timeout: 60_000,
  projects: [
    {name: 'android', use: {platform: 'android'}},
    {name: 'ios', use: {platform: 'ios'}},
  ],
});
