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
  // Tests can fail while a busy machine stalls. `npm test` lists the tests that passed only on the second attempt.
  retries: 1,
  timeout: 60_000,
  expect: {timeout: 20_000},
  use: {
    viewport: {width: 375, height: 812},
    deviceScaleFactor: 2,
    hasTouch: true,
    contextOptions: {reducedMotion: 'reduce'},
    // Keeps the compiled scripts of the app between tests, which saves a fifth of the CPU time. Playwright still clears
    // cookies and storage.
    reuseContext: true,
    // Turns off V8's optimizing compilers. Pages only live for a few seconds, and optimizing their scripts would take a
    // tenth of the CPU time.
    launchOptions: {...chromium, args: [...chromium.args, '--js-flags=--no-opt --no-maglev']},
    // Recording each first attempt would double the duration of the tests.
    trace: 'on-first-retry',
  },
});
