import type {Browser, BrowserContext, CDPSession, Page} from '@playwright/test';

import {startSandbox} from '../../sandbox/server';
import type {MultiLineContestType, QuestionGroupType} from '../../src/services/records';
import {clientFolder} from '../setUp';
import {createThrottledPage, getMedian} from './measuring';

const CONTEST_ROUTE = '**/api/v1/contests/multiLine/pick-em?*';
const PICK_COUNT = 6;
/** In milliseconds. */
const SCROLL_TIME = 3000;
/** Pixels and milliseconds between touch events. Simulates a fast swipe of 2,000 pixels per second. */
const SCROLL_STEP = {distance: 50, delay: 25};
/** Start and end of each swipe, in pixels from the top. */
const SWIPE = {from: 700, to: 200};
/** In milliseconds. */
const FRAME_TIME = 1000 / 60;

/**
 * Adds or removes questions. Added questions are copies with other players. The original questions stay at the top,
 * because the sandbox only accepts picks for them.
 */
function setQuestionCount({sections = []}: MultiLineContestType, count: number) {
  const filledSections = sections.filter(({qG}) => qG?.length);
  for (const section of filledSections) {
    const originalGroups = section.qG!;
    const groups: QuestionGroupType[] = [];
    let questionCount = 0;
    while (questionCount < count / filledSections.length) {
      const {q: questions = [], ...group} = originalGroups[groups.length % originalGroups.length]!;
      const copyNumber = Math.floor(groups.length / originalGroups.length) || '';
      groups.push({
        ...group,
        playerId: `${group.playerId}${copyNumber}`,
        q: questions.map(question => ({
          ...question,
          _id: `${question._id}${copyNumber && `-${copyNumber}`}`,
        })),
      });
      questionCount += questions.length;
    }
    section.qG = groups;
  }
}

/** Counts the frames during `duration`, and measures the longest one in milliseconds. */
const measureFrames = (page: Page, duration: number) =>
  page.evaluate(async time => {
    const start = performance.now();
    const result = {frames: 0, longestFrame: 0};
    let lastFrame = start;
    while (lastFrame - start < time) {
      const frame = await new Promise<number>(requestAnimationFrame);
      result.frames += 1;
      result.longestFrame = Math.max(result.longestFrame, frame - lastFrame);
      lastFrame = frame;
    }
    return result;
  }, duration);

/** Swipes up repeatedly for `duration` milliseconds. */
async function scroll(page: Page, session: CDPSession, duration: number) {
  const {distance, delay} = SCROLL_STEP;
  // Send touch events without waiting for the page to handle them, like a real finger.
  const responses: Promise<unknown>[] = [];
  const sendTouch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...positions: number[]) =>
    responses.push(
      session.send('Input.dispatchTouchEvent', {type, touchPoints: positions.map(y => ({x: 187, y}))}),
    );
  const end = Date.now() + duration;
  while (Date.now() < end) {
    sendTouch('touchStart', SWIPE.from);
    for (let y = SWIPE.from - distance; y >= SWIPE.to; y -= distance) {
      await page.waitForTimeout(delay);
      sendTouch('touchMove', y);
    }
    sendTouch('touchEnd');
  }
  await Promise.all(responses);
}

/** Returns the milliseconds from the tap to the first frame after `attribute` changes on any element. */
async function measureTap(page: Page, tap: () => Promise<void>, attribute: string) {
  await page.evaluate(changedAttribute => {
    performance.clearMarks();
    document.addEventListener('click', () => performance.mark('tapped'), {capture: true, once: true});
    new MutationObserver((_, observer) => {
      observer.disconnect();
      // Set the mark right after the frame, before any tasks that the app has postponed.
      requestAnimationFrame(
        () => void scheduler.postTask(() => performance.mark('painted'), {priority: 'user-blocking'}),
      );
    }).observe(document, {subtree: true, attributeFilter: [changedAttribute]});
  }, attribute);
  await tap();
  const duration = await page.waitForFunction(() => {
    const [tapped, painted] = ['tapped', 'painted'].map(
      name => performance.getEntriesByName(name)[0]?.startTime,
    );
    return tapped && painted && painted - tapped;
  });
  return Number(await duration.jsonValue());
}

async function measureContest(context: BrowserContext, url: string, questionCount: number) {
  const page = await createThrottledPage(context);
  await page.route(CONTEST_ROUTE, async route => {
    const response = await route.fetch();
    const json = await response.json();
    setQuestionCount(json.data.multiLineContest, questionCount);
    await route.fulfill({response, json});
  });
  await page.goto(url);
  const choices = page.getByRole('button', {name: /\dx$/}).filter({visible: true});
  await choices.first().waitFor();
  await page.waitForTimeout(2000);

  const pickTimes: number[] = [];
  for (let index = 0; index < PICK_COUNT; index += 1) {
    pickTimes.push(await measureTap(page, () => choices.nth(index).tap(), 'aria-pressed'));
    await page.waitForTimeout(700);
  }

  const leagueTabs = page.getByRole('tablist').first().getByRole('tab');
  const tabSwitchTimes: number[] = [];
  for (const index of [1, 0, 1, 0]) {
    tabSwitchTimes.push(await measureTap(page, () => leagueTabs.nth(index).tap(), 'aria-hidden'));
    await page.waitForTimeout(700);
  }

  const session = await context.newCDPSession(page);
  const frameMeasurement = measureFrames(page, SCROLL_TIME);
  await scroll(page, session, SCROLL_TIME);
  const {frames, longestFrame} = await frameMeasurement;

  await session.send('HeapProfiler.collectGarbage');
  const {usedSize} = await session.send('Runtime.getHeapUsage');
  await page.close();
  return {
    questions: questionCount,
    'tap to painted pick (ms)': Math.round(getMedian(pickTimes)),
    'tab switch (ms)': Math.round(getMedian(tabSwitchTimes)),
    'frames per second': Math.round((frames / SCROLL_TIME) * 1000),
    'most dropped frames in a row': Math.round(longestFrame / FRAME_TIME) - 1,
    'memory (MB)': Math.round(usedSize / 1024 / 1024),
  };
}

/** Measures the pick'em contest with different numbers of questions. The results should be similar. */
export async function measureContests(browser: Browser, questionCounts: number[]) {
  const sandbox = await startSandbox({clientFolder});
  const rows = [];
  for (const questionCount of questionCounts) {
    const context = await browser.newContext({viewport: {width: 375, height: 812}, hasTouch: true});
    await context.addInitScript(() => {
      localStorage.root ??= JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}});
    });
    rows.push(await measureContest(context, `${sandbox.url}?signedInAs=ann`, questionCount));
    await context.close();
  }
  await sandbox.close();
  return rows;
}
