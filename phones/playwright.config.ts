import {defineConfig} from '@playwright/test';

import type {Options} from './phone';

/** Playwright only runs these tests. The one browser among them shows what a web view would. */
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
