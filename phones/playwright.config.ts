import {defineConfig} from '@playwright/test';

import type {Options} from './phone';

/** Playwright only runs these tests. The one browser among them shows what a web view would. */
export default defineConfig<Options>({
  testDir: '.',
  globalSetup: './globalSetup',
  outputDir: '../test-results/phones',
  reporter: [['list'], ['json', {outputFile: '../test-results/phones.json'}]],
  fullyParallel: true,
  workers: '100%',
  // For a machine that stalls for a moment. `npm test` names those that needed it.
  retries: 1,
  timeout: 60_000,
  expect: {timeout: 20_000},
  projects: [
    {name: 'android', use: {platform: 'android'}},
    {name: 'ios', use: {platform: 'ios'}},
  ],
});
