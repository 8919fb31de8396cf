import type {Browser, BrowserContext} from '@playwright/test';

import {startSandbox} from '../../sandbox/server';
import {clientFolder, emptyAppFolder} from '../setUp';
import {createThrottledPage, getMedian} from './measuring';

const RUN_COUNT = 7;
/** Name of a tab that appears together with the lobby. */
const LOBBY_TEXT = 'More Games';
/** Name of a statistic that appears together with the first questions. */
const QUESTION_TEXT = 'Points';

/** Opens the URL and returns how many milliseconds it takes until each string is visible. */
async function measureTimesUntilVisible(context: BrowserContext, url: string, texts: string[]) {
  const page = await createThrottledPage(context);
  await page.addInitScript(expectedTexts => {
    const missingTexts = new Set(expectedTexts);
    new MutationObserver(changes => {
      for (const {textContent} of changes.flatMap(({addedNodes}) => [...addedNodes])) {
        for (const text of missingTexts) {
          if (!textContent?.includes(text)) continue;
          missingTexts.delete(text);
          // Set the mark after the frame with the text has rendered.
          requestAnimationFrame(() => setTimeout(() => performance.mark(text)));
        }
      }
    }).observe(document, {subtree: true, childList: true});
  }, texts);
  await page.goto(url);
  const times: number[] = [];
  for (const text of texts) {
    const time = await page.waitForFunction(mark => performance.getEntriesByName(mark)[0]?.startTime, text);
    times.push(Number(await time.jsonValue()));
  }
  await page.close();
  return times;
}

/**
 * Measures the startup time for a returning player. An empty app serves as the baseline so that results from different
 * machines are comparable.
 */
export async function measureStartUp(browser: Browser) {
  const [appServer, emptyAppServer] = await Promise.all(
    [clientFolder, emptyAppFolder].map(folder => startSandbox({clientFolder: folder})),
  );
  const context = await browser.newContext({viewport: {width: 375, height: 812}});
  const firstVisit = await context.newPage();
  await firstVisit.goto(`${appServer!.url}?signedInAs=ann`);
  await firstVisit.getByText(QUESTION_TEXT).first().waitFor({state: 'attached'});
  await firstVisit.close();

  const runs: {emptyApp: number; lobby: number; questions: number}[] = [];
  for (let run = 0; run < RUN_COUNT; run += 1) {
    const [emptyApp] = await measureTimesUntilVisible(context, emptyAppServer!.url, ['An empty app']);
    const [lobby, questions] = await measureTimesUntilVisible(context, appServer!.url, [
      LOBBY_TEXT,
      QUESTION_TEXT,
    ]);
    runs.push({emptyApp: emptyApp!, lobby: lobby!, questions: questions!});
  }
  await context.close();
  await Promise.all([appServer!.close(), emptyAppServer!.close()]);

  const getMedianTime = (kind: keyof (typeof runs)[number]) =>
    Math.round(getMedian(runs.map(run => run[kind])));
  return {
    'empty app (ms)': getMedianTime('emptyApp'),
    'lobby (ms)': getMedianTime('lobby'),
    'lobby / empty app': Number((getMedianTime('lobby') / getMedianTime('emptyApp')).toFixed(1)),
    'first questions (ms)': getMedianTime('questions'),
  };
}
