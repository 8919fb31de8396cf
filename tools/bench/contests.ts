import type {Browser, BrowserContext, CDPSession, Page} from '@playwright/test';

import {startSandbox} from '../../sandbox/server';
import type {MultiLineContestType, QuestionGroupType} from '../../src/services/records';
import {clientFolder} from '../setUp';
import {median, createThrottledPage} from './measuring';

const CONTEST_ROUTE = '**/api/v1/contests/multiLine/pick-em?*';
const PICKS = 6;
const SCROLL_TIME = 3000;
/** As fast as a finger: 2,000 points a second. */
const SCROLL_STEP = {distance: 50, pause: 25};
const SCROLL_AREA = {from: 700, to: 200};
const FRAME = 1000 / 60;

/** The same is asked of others until there are so many questions. Those that the backend knows come first. */
function resize({sections = []}: MultiLineContestType, size: number) {
  const filled = sections.filter(({qG}) => qG?.length);
  for (const section of filled) {
    const own = section.qG!;
    const groups: QuestionGroupType[] = [];
    for (let questions = 0; questions < size / filled.length;) {
      const {q = [], ...group} = own[groups.length % own.length]!;
      const copy = Math.floor(groups.length / own.length) || '';
      groups.push({
        ...group,
        playerId: `${group.playerId}${copy}`,
        q: q.map(question => ({...question, _id: `${question._id}${copy && `-${copy}`}`})),
      });
      questions += q.length;
    }
    section.qG = groups;
  }
}

/** Counts frames while the page is busy with something else. */
const countFrames = (page: Page, time: number) =>
  page.evaluate(async length => {
    const start = performance.now();
    const seen = {frames: 0, longest: 0};
    for (let last = start; last - start < length;) {
      const now = await new Promise<number>(requestAnimationFrame);
      seen.frames += 1;
      seen.longest = Math.max(seen.longest, now - last);
      last = now;
    }
    return seen;
  }, time);

/** One swipe after the other, as long as that. */
async function scroll(page: Page, session: CDPSession, time: number) {
  const {distance, pause} = SCROLL_STEP;
  // A finger doesn't wait for the page.
  const answers: Promise<unknown>[] = [];
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
    answers.push(
      session.send('Input.dispatchTouchEvent', {type, touchPoints: heights.map(y => ({x: 187, y}))}),
    );
  for (const until = Date.now() + time; Date.now() < until;) {
    touch('touchStart', SCROLL_AREA.from);
    for (let y = SCROLL_AREA.from - distance; y >= SCROLL_AREA.to; y -= distance) {
      await page.waitForTimeout(pause);
      touch('touchMove', y);
    }
    touch('touchEnd');
  }
  await Promise.all(answers);
}

/** Milliseconds from the tap to the frame that shows it. */
async function timeTap(page: Page, tap: () => Promise<void>, attribute: string) {
  await page.evaluate(changing => {
    performance.clearMarks();
    document.addEventListener('click', () => performance.mark('tapped'), {capture: true, once: true});
    new MutationObserver((_, observer) => {
      observer.disconnect();
      // Right after the frame, before what the client itself keeps for later.
      requestAnimationFrame(
        () => void scheduler.postTask(() => performance.mark('painted'), {priority: 'user-blocking'}),
      );
    }).observe(document, {subtree: true, attributeFilter: [changing]});
  }, attribute);
  await tap();
  const painted = await page.waitForFunction(() => {
    const [from, to] = ['tapped', 'painted'].map(name => performance.getEntriesByName(name)[0]?.startTime);
    return from && to && to - from;
  });
  return Number(await painted.jsonValue());
}

async function measureContest(context: BrowserContext, address: string, size: number) {
  const page = await createThrottledPage(context);
  await page.route(CONTEST_ROUTE, async route => {
    const response = await route.fetch();
    const reply = await response.json();
    resize(reply.data.multiLineContest, size);
    await route.fulfill({response, json: reply});
  });
  await page.goto(address);
  const choices = page.getByRole('button', {name: /\dx$/}).filter({visible: true});
  await choices.first().waitFor();
  await page.waitForTimeout(2000);

  const picks: number[] = [];
  for (let nth = 0; nth < PICKS; nth += 1) {
    picks.push(await timeTap(page, () => choices.nth(nth).tap(), 'aria-pressed'));
    await page.waitForTimeout(700);
  }

  const leagues = page.getByRole('tablist').first().getByRole('tab');
  const tabs: number[] = [];
  for (const nth of [1, 0, 1, 0]) {
    tabs.push(await timeTap(page, () => leagues.nth(nth).tap(), 'aria-hidden'));
    await page.waitForTimeout(700);
  }

  const session = await context.newCDPSession(page);
  const counted = countFrames(page, SCROLL_TIME);
  await scroll(page, session, SCROLL_TIME);
  const {frames, longest} = await counted;

  await session.send('HeapProfiler.collectGarbage');
  const {usedSize} = await session.send('Runtime.getHeapUsage');
  await page.close();
  return {
    questions: size,
    'tap to painted pick (ms)': Math.round(median(picks)),
    'tab switch (ms)': Math.round(median(tabs)),
    'frames a second': Math.round((frames / SCROLL_TIME) * 1000),
    'frames missed in a row': Math.round(longest / FRAME) - 1,
    'memory (MB)': Math.round(usedSize / 1024 / 1024),
  };
}

/** The pick'em game with few and with many questions: what players do must cost the same. */
export async function measureContests(browser: Browser, sizes: number[]) {
  const sandbox = await startSandbox({clientFolder});
  const rows = [];
  for (const size of sizes) {
    const context = await browser.newContext({viewport: {width: 375, height: 812}, hasTouch: true});
    await context.addInitScript(() => {
      localStorage.root ??= JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}});
    });
    rows.push(await measureContest(context, `${sandbox.url}?signedInAs=ann`, size));
    await context.close();
  }
  await sandbox.close();
  return rows;
}
