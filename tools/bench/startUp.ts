import type {Browser, BrowserContext} from '@playwright/test';

import {startSandbox} from '../../sandbox/server';
import {clientFolder, emptyAppFolder} from '../setUp';
import {median, slowPage} from './measuring';

const RUNS = 7;
const FIRST_LINE = 'Points';

/** Milliseconds from the address to the frame that shows the text. */
async function timeUntilShown(context: BrowserContext, address: string, text: string) {
  const page = await slowPage(context);
  await page.addInitScript(sought => {
    new MutationObserver((_, observer) => {
      if (!document.body?.textContent?.includes(sought)) return;
      observer.disconnect();
      // After the frame that draws it.
      requestAnimationFrame(() => setTimeout(() => performance.mark('shown')));
    }).observe(document, {subtree: true, childList: true});
  }, text);
  await page.goto(address);
  const shown = await page.waitForFunction(() => performance.getEntriesByName('shown')[0]?.startTime);
  const time = Number(await shown.jsonValue());
  await page.close();
  return time;
}

/** A player who has been here before opens the client; the empty app takes the same road in the same minute. */
export async function measureStartUp(browser: Browser) {
  const [client, empty] = await Promise.all(
    [clientFolder, emptyAppFolder].map(folder => startSandbox({clientFolder: folder})),
  );
  const context = await browser.newContext({viewport: {width: 375, height: 812}});
  const firstVisit = await context.newPage();
  await firstVisit.goto(`${client!.url}?signedInAs=ann`);
  await firstVisit.getByText(FIRST_LINE).first().waitFor({state: 'attached'});
  await firstVisit.close();

  const times: {client: number[]; empty: number[]} = {client: [], empty: []};
  for (let run = 0; run < RUNS; run += 1) {
    times.empty.push(await timeUntilShown(context, empty!.url, 'An empty app'));
    times.client.push(await timeUntilShown(context, client!.url, FIRST_LINE));
  }
  await context.close();
  await Promise.all([client!.close(), empty!.close()]);

  const [clientTime, emptyTime] = [median(times.client), median(times.empty)];
  return {
    'to the first questions (ms)': Math.round(clientTime),
    'empty app (ms)': Math.round(emptyTime),
    'times the empty app': Number((clientTime / emptyTime).toFixed(1)),
  };
}
