import type {Browser, CDPSession, Page} from '@playwright/test';

import {startSandbox, type Sandbox} from '../../sandbox/server';
import {clientFolder} from '../setUp';

const MINUTE = 60_000;
/** Until the client has drawn its hidden tabs too. */
const START = 15_000;
const CHANGE_PAUSE = 1000;
/** Before that, games count down. */
const LOCKS_IN = 2.5 * 60 * MINUTE;

const CONTEST = '/api/v1/contests/multiLine/:id';

const available = ({world}: Sandbox) => world.questions.all.filter(({status}) => status === 'available');

/**
 * Milliseconds for which the client has kept the processor busy, however many others did meanwhile. What the browser
 * does for itself isn't counted.
 */
async function workOf(session: CDPSession) {
  const {metrics} = await session.send('Performance.getMetrics');
  const parts = ['ScriptDuration', 'RecalcStyleDuration', 'LayoutDuration'];
  const seconds = metrics.filter(({name}) => parts.includes(name)).reduce((sum, {value}) => sum + value, 0);
  return Math.round(1000 * seconds);
}

/** Whoever plays has looked into every league. */
async function openLeagues(page: Page) {
  const leagues = page.getByRole('tablist').first().getByRole('tab', {disabled: false});
  for (let nth = (await leagues.count()) - 1; nth >= 0; nth -= 1) {
    await leagues.nth(nth).click();
    await page.waitForTimeout(500);
  }
}

/** Somebody's odds change every second. */
async function moveOdds(page: Page, sandbox: Sandbox) {
  const questions = available(sandbox).filter(({contest}) => contest.renderType === 'multiLine');
  for (let change = 0; change * CHANGE_PAUSE < MINUTE; change += 1) {
    const {id} = questions[(change * 7) % questions.length]!;
    sandbox.control.changeOdds({questionId: id, factor: change % 2 ? 0.95 : 1.05});
    await page.waitForTimeout(CHANGE_PAUSE);
  }
}

const minutes = {
  'nothing happens': (page: Page) => page.waitForTimeout(MINUTE),
  'odds never stop': moveOdds,
};

async function measureMinute(browser: Browser, name: keyof typeof minutes) {
  const sandbox = await startSandbox({clientFolder});
  sandbox.world.unreadPopupPlayerIds.clear();
  for (const question of available(sandbox)) question.lockTime = Date.now() + LOCKS_IN;
  const page = await browser.newPage({viewport: {width: 375, height: 812}});
  await page.addInitScript(() => {
    localStorage.root ??= JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}});
  });
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', {timeDomain: 'threadTicks'});
  await page.goto(`${sandbox.url}?signedInAs=ann`);
  await page.waitForTimeout(START);
  await openLeagues(page);
  await page.waitForTimeout(2000);

  let bytes = 0;
  page.on('requestfinished', async request => {
    // One that ends with the page has no size any more.
    const sizes = await request.sizes().catch(() => undefined);
    bytes += sizes?.responseBodySize ?? 0;
  });
  const readsBefore = sandbox.control.getRequests('GET', CONTEST).length;
  const workBefore = await workOf(session);
  await minutes[name](page, sandbox);
  const measured = {
    'a minute in which': name,
    'processor (ms)': (await workOf(session)) - workBefore,
    'reads of the contest': sandbox.control.getRequests('GET', CONTEST).length - readsBefore,
    kilobytes: Math.round(bytes / 1000),
  };
  await page.close();
  await sandbox.close();
  return measured;
}

/** What the client costs while it is merely looked at, as for most of an evening. */
export async function measureIdleUsage(browser: Browser) {
  return [await measureMinute(browser, 'nothing happens'), await measureMinute(browser, 'odds never stop')];
}
