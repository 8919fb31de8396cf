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
  // Repeats failed tests once, because busy machines can cause timeouts. `npm test` lists tests that only passed on the
  // second attempt.
  retries: 1,
  timeout: 60_000,
  expect: {timeout: 20_000},
  use: {
    viewport: {width: 375, height: 812},
    deviceScaleFactor: 2,
    hasTouch: true,
    contextOptions: {reducedMotion: 'reduce'},
    // Keeps the app's compiled scripts between tests, which saves 20% of the CPU time. Playwright still clears cookies
    // and storage.
    reuseContext: true,
    // Disables V8's optimizing compilers. They would use 10% of the CPU time, which doesn't pay off for pages that only
    // live for a few seconds.
    launchOptions: {...chromium, args: [...chromium.args, '--js-flags=--no-opt --no-maglev']},
    // Tracing every test would double the duration.
    trace: 'on-first-retry',
  },
});
