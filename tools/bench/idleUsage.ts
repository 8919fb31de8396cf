import type {Browser, CDPSession, Page} from '@playwright/test';

import {startSandbox, type Sandbox} from '../../sandbox/server';
import {clientFolder} from '../setUp';

/** In milliseconds. */
const MINUTE = 60_000;
/** Time in milliseconds. Long enough for the app to render its hidden tabs. */
const START_TIME = 15_000;
/** In milliseconds. */
const ODDS_CHANGE_INTERVAL = 1000;
/** Time in milliseconds. Long enough to avoid countdowns, which use CPU time. */
const TIME_UNTIL_LOCK = 2.5 * 60 * MINUTE;

const CONTEST_PATH = '/api/v1/contests/multiLine/:id';

const getAvailableQuestions = ({world}: Sandbox) =>
  world.questions.all.filter(({status}) => status === 'available');

/** Returns the CPU time that the app has used so far, in milliseconds. Excludes the browser's own work. */
async function getProcessorTime(session: CDPSession) {
  const {metrics} = await session.send('Performance.getMetrics');
  const appMetrics = ['ScriptDuration', 'RecalcStyleDuration', 'LayoutDuration'];
  const seconds = metrics
    .filter(({name}) => appMetrics.includes(name))
    .reduce((sum, {value}) => sum + value, 0);
  return Math.round(1000 * seconds);
}

/** Opens each league once, as most players do. Opened leagues stay rendered, so they affect the measurement. */
async function openLeagues(page: Page) {
  const leagueTabs = page.getByRole('tablist').first().getByRole('tab', {disabled: false});
  for (let index = (await leagueTabs.count()) - 1; index >= 0; index -= 1) {
    await leagueTabs.nth(index).click();
    await page.waitForTimeout(500);
  }
}

/** Changes the odds of a different question each second, for one minute. */
async function changeOddsForMinute(page: Page, sandbox: Sandbox) {
  const questions = getAvailableQuestions(sandbox).filter(({contest}) => contest.renderType === 'multiLine');
  for (let change = 0; change * ODDS_CHANGE_INTERVAL < MINUTE; change += 1) {
    const {id} = questions[(change * 7) % questions.length]!;
    sandbox.control.changeOdds({questionId: id, factor: change % 2 ? 0.95 : 1.05});
    await page.waitForTimeout(ODDS_CHANGE_INTERVAL);
  }
}

const scenarios = {
  'nothing changes': (page: Page) => page.waitForTimeout(MINUTE),
  'odds change every second': changeOddsForMinute,
};

async function measureScenario(browser: Browser, name: keyof typeof scenarios) {
  const sandbox = await startSandbox({clientFolder});
  sandbox.world.unreadPopupPlayerIds.clear();
  for (const question of getAvailableQuestions(sandbox)) question.lockTime = Date.now() + TIME_UNTIL_LOCK;
  const page = await browser.newPage({viewport: {width: 375, height: 812}});
  await page.addInitScript(() => {
    localStorage.root ??= JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}});
  });
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', {timeDomain: 'threadTicks'});
  await page.goto(`${sandbox.url}?signedInAs=ann`);
  await page.waitForTimeout(START_TIME);
  await openLeagues(page);
  await page.waitForTimeout(2000);

  const countContestRequests = () => sandbox.control.getRequests('GET', CONTEST_PATH).length;
  let bytes = 0;
  page.on('requestfinished', async request => {
    // Sizes are unavailable after the page has closed.
    const sizes = await request.sizes().catch(() => undefined);
    bytes += sizes?.responseBodySize ?? 0;
  });
  const contestRequestsBefore = countContestRequests();
  const processorTimeBefore = await getProcessorTime(session);
  await scenarios[name](page, sandbox);
  const results = {
    'during one minute': name,
    'processor time (ms)': (await getProcessorTime(session)) - processorTimeBefore,
    'contest requests': countContestRequests() - contestRequestsBefore,
    kilobytes: Math.round(bytes / 1000),
  };
  await page.close();
  await sandbox.close();
  return results;
}

/** Measures the app's CPU time and data usage while the player does nothing. */
export async function measureIdleUsage(browser: Browser) {
  return [
    await measureScenario(browser, 'nothing changes'),
    await measureScenario(browser, 'odds change every second'),
  ];
}
