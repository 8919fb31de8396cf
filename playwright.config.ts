import {defineConfig} from '@playwright/test';

import {chromiumOptions} from './tools/setUp';

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/buildClient',
  outputDir: 'test-results/browser',
  reporter: [['list'], ['json', {outputFile: 'test-results/browser.json'}]],
  fullyParallel: true,
  workers: '100%',
  // A machine that stalls for a moment must not hold up a release; whoever works on the client sees it at once.
  retries: process.env.CI ? 1 : 0,
  timeout: 60_000,
  expect: {timeout: 20_000},
  use: {
    viewport: {width: 375, height: 812},
    deviceScaleFactor: 2,
    hasTouch: true,
    contextOptions: {reducedMotion: 'reduce'},
    launchOptions: chromiumOptions(),
    // Recording costs a quarter of the time, and nobody looks at it there.
    trace: process.env.CI ? 'off' : 'retain-on-failure',
  },
});
