import type {Browser, BrowserContext} from '@playwright/test';

import {startSandbox} from '../../sandbox/server';
import {clientFolder, emptyAppFolder} from '../setUp';
import {median, createThrottledPage} from './measuring';

const RUNS = 7;
const TABS = 'More Games';
const QUESTIONS = 'Points';

/** Milliseconds from the address to the frame that shows each text. */
async function timesUntilShown(context: BrowserContext, address: string, texts: string[]) {
  const page = await createThrottledPage(context);
  await page.addInitScript(sought => {
    const missing = new Set(sought);
    new MutationObserver(changes => {
      for (const {textContent} of changes.flatMap(({addedNodes}) => [...addedNodes])) {
        for (const text of missing) {
          if (!textContent?.includes(text)) continue;
          missing.delete(text);
          // After the frame that draws it.
          requestAnimationFrame(() => setTimeout(() => performance.mark(text)));
        }
      }
    }).observe(document, {subtree: true, childList: true});
  }, texts);
  await page.goto(address);
  const times: number[] = [];
  for (const text of texts) {
    const shown = await page.waitForFunction(mark => performance.getEntriesByName(mark)[0]?.startTime, text);
    times.push(Number(await shown.jsonValue()));
  }
  await page.close();
  return times;
}

/** A player who has been here before opens the client; the empty app takes the same road in the same minute. */
export async function measureStartUp(browser: Browser) {
  const [client, empty] = await Promise.all(
    [clientFolder, emptyAppFolder].map(folder => startSandbox({clientFolder: folder})),
  );
  const context = await browser.newContext({viewport: {width: 375, height: 812}});
  const firstVisit = await context.newPage();
  await firstVisit.goto(`${client!.url}?signedInAs=ann`);
  await firstVisit.getByText(QUESTIONS).first().waitFor({state: 'attached'});
  await firstVisit.close();

  const runs: {empty: number; tabs: number; questions: number}[] = [];
  for (let run = 0; run < RUNS; run += 1) {
    const [none] = await timesUntilShown(context, empty!.url, ['An empty app']);
    const [tabs, questions] = await timesUntilShown(context, client!.url, [TABS, QUESTIONS]);
    runs.push({empty: none!, tabs: tabs!, questions: questions!});
  }
  await context.close();
  await Promise.all([client!.close(), empty!.close()]);

  const timeOf = (kind: keyof (typeof runs)[number]) => Math.round(median(runs.map(run => run[kind])));
  return {
    'empty app (ms)': timeOf('empty'),
    'to the lobby (ms)': timeOf('tabs'),
    'times the empty app': Number((timeOf('tabs') / timeOf('empty')).toFixed(1)),
    'to the first questions (ms)': timeOf('questions'),
  };
}
