import type {Browser, Page} from '@playwright/test';

import {getBottomTabs, leaveAppAndReturn} from '../../e2e/client';
import {startSandbox, type Sandbox} from '../../sandbox/server';
import {clientFolder} from '../setUp';

/** In milliseconds: until the client has read what it shows, and until nothing more can come of what happened. */
const START = 10_000;
const AFTERMATH = 30_000;

/** Of a phone far from its next mast, in milliseconds. */
const LATENCY = 800;

type Scene = {
  name: string;
  /** More requests than these are too many. */
  limit: number;
  prepare?: (page: Page) => Promise<void>;
  happen: (page: Page, sandbox: Sandbox) => Promise<void>;
};

async function slowDown(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  const conditions = {offline: false, latency: LATENCY, downloadThroughput: -1, uploadThroughput: -1};
  await session.send('Network.emulateNetworkConditions', conditions);
}

const scenes: Scene[] = [
  {
    name: 'a short break',
    limit: 11,
    async happen(page, sandbox) {
      sandbox.control.disruptStreams('drop');
      await page.waitForTimeout(AFTERMATH);
    },
  },
  {
    name: 'a return to the front',
    limit: 13,
    prepare: slowDown,
    async happen(page) {
      await leaveAppAndReturn(page);
      await page.waitForTimeout(AFTERMATH);
    },
  },
  {
    name: 'ten odds changes, seen from another tab',
    limit: 1,
    async prepare(page) {
      await getBottomTabs(page).filter({hasText: 'Entries'}).click();
      await page.waitForTimeout(3000);
    },
    async happen(page, sandbox) {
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
    limit: 20,
    async happen(page, sandbox) {
      await sandbox.close();
      await page.waitForTimeout(60_000);
    },
  },
];

async function measureScene(browser: Browser, {name, limit, prepare, happen}: Scene) {
  const sandbox = await startSandbox({clientFolder});
  sandbox.world.unreadPopupPlayerIds.clear();
  const page = await browser.newPage({viewport: {width: 375, height: 812}});
  await page.addInitScript(() => {
    localStorage.root ??= JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}});
  });
  await page.goto(`${sandbox.url}?signedInAs=ann`);
  await page.waitForTimeout(START);
  await prepare?.(page);

  let requests = 0;
  let bytes = 0;
  page.on('request', () => (requests += 1));
  page.on('requestfinished', async request => {
    // One that ends with the page has no size any more.
    const sizes = await request.sizes().catch(() => undefined);
    bytes += sizes?.responseBodySize ?? 0;
  });
  await happen(page, sandbox);
  const measured = {'in one client': name, requests, 'at most': limit, kilobytes: Math.round(bytes / 1000)};
  await page.close();
  await sandbox.close();
  return measured;
}

/** What servers have to do for one client. A million of them may want it in the same hour. */
export const measureRequests = (browser: Browser) =>
  Promise.all(scenes.map(scene => measureScene(browser, scene)));
