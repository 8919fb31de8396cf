import type {Browser, Page} from '@playwright/test';

import {getBottomTabs, leaveAppAndReturn} from '../../e2e/client';
import {startSandbox, type Sandbox} from '../../sandbox/server';
import {clientFolder} from '../setUp';

/** Time in milliseconds. Long enough for the app to load everything that it shows. */
const START_TIME = 10_000;
/** Time in milliseconds. Long enough for the app to send all requests after an event. */
const REACTION_TIME = 30_000;
/** In milliseconds. Simulates a weak mobile connection. */
const LATENCY = 800;

type Scenario = {
  name: string;
  maxRequests: number;
  prepare?: (page: Page) => Promise<void>;
  /** Requests are only counted while this function runs. */
  run: (page: Page, sandbox: Sandbox) => Promise<void>;
};

async function setHighLatency(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  const conditions = {offline: false, latency: LATENCY, downloadThroughput: -1, uploadThroughput: -1};
  await session.send('Network.emulateNetworkConditions', conditions);
}

const scenarios: Scenario[] = [
  {
    name: 'interrupted event streams',
    maxRequests: 11,
    async run(page, sandbox) {
      sandbox.control.disruptStreams('drop');
      await page.waitForTimeout(REACTION_TIME);
    },
  },
  {
    name: 'return to the foreground',
    maxRequests: 13,
    prepare: setHighLatency,
    async run(page) {
      await leaveAppAndReturn(page);
      await page.waitForTimeout(REACTION_TIME);
    },
  },
  {
    name: 'ten odds changes while another tab is open',
    maxRequests: 1,
    async prepare(page) {
      await getBottomTabs(page).filter({hasText: 'Entries'}).click();
      await page.waitForTimeout(3000);
    },
    async run(page, sandbox) {
      const [question] = sandbox.world.questions.all;
      for (let change = 0; change < 10; change += 1) {
        sandbox.control.changeOdds({questionId: question!.id, factor: change % 2 ? 0.95 : 1.05});
        await page.waitForTimeout(1500);
      }
      await getBottomTabs(page).first().click();
      await page.waitForTimeout(5000);
    },
  },
  {
    name: 'a minute without a server',
    maxRequests: 20,
    async run(page, sandbox) {
      await sandbox.close();
      await page.waitForTimeout(60_000);
    },
  },
];

async function measureScenario(browser: Browser, {name, maxRequests, prepare, run}: Scenario) {
  const sandbox = await startSandbox({clientFolder});
  sandbox.world.unreadPopupPlayerIds.clear();
  const page = await browser.newPage({viewport: {width: 375, height: 812}});
  await page.addInitScript(() => {
    localStorage.root ??= JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}});
  });
  await page.goto(`${sandbox.url}?signedInAs=ann`);
  await page.waitForTimeout(START_TIME);
  await prepare?.(page);

  let requests = 0;
  let bytes = 0;
  page.on('request', () => (requests += 1));
  page.on('requestfinished', async request => {
    // Sizes are unavailable after the page has closed.
    const sizes = await request.sizes().catch(() => undefined);
    bytes += sizes?.responseBodySize ?? 0;
  });
  await run(page, sandbox);
  const results = {scenario: name, requests, 'at most': maxRequests, kilobytes: Math.round(bytes / 1000)};
  await page.close();
  await sandbox.close();
  return results;
}

/**
 * Counts the app's requests after common events. An event can reach all running apps at once, so each app should only
 * send a few.
 */
export const measureRequests = (browser: Browser) =>
  Promise.all(scenarios.map(scenario => measureScenario(browser, scenario)));
