import {defineConfig} from '@playwright/test';

import {getChromiumOptions} from './tools/setUp';

const chromium = getChromiumOptions();

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/buildClient',
  outputDir: 'test-results/browser',
  reporter: [['list'], ['json', {outputFile: 'test-results/browser.json'}]],
  fullyParallel: true,
  workers: '100%',
  // For a machine that stalls for a moment. `npm test` names those that needed it.
  retries: 1,
  timeout: 60_000,
  expect: {timeout: 20_000},
  use: {
    viewport: {width: 375, height: 812},
    deviceScaleFactor: 2,
    hasTouch: true,
    contextOptions: {reducedMotion: 'reduce'},
    // Cleared after each test, but with the client's scripts compiled already: a fifth of all work less.
    reuseContext: true,
    // Optimising scripts for pages that live for a few seconds is a tenth of all work.
    launchOptions: {...chromium, args: [...chromium.args, '--js-flags=--no-opt --no-maglev']},
    // Recording every first try would double the time.
    trace: 'on-first-retry',
  },
});
