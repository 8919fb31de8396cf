/*
 * Runs the measurements one after another in a shared Chromium and prints a table for each.
 * Awaiting each one keeps them from competing for the processor.
 */
import {chromium} from '@playwright/test';

import {getChromiumOptions} from '../setUp';
import {measureContests} from './contests';
import {measureIdleUsage} from './idleUsage';
import {measureRequests} from './requests';
import {measureStartUp} from './startUp';

async function bench() {
  const browser = await chromium.launch(getChromiumOptions());
  console.log('\nWith a processor that is four times slower\n\nStart-up');
  // The array turns the single result into one row.
  console.table([await measureStartUp(browser)]);
  console.log("\nThe pick'em contest");
  console.table(await measureContests(browser, [100, 1000, 3000]));
  console.log('\nOne minute in which the player does nothing, at full processor speed');
  console.table(await measureIdleUsage(browser));
  console.log('\nRequests that one app sends');
  console.table(await measureRequests(browser));
  await browser.close();
}

// The exit code tells the calling process about the failure.
bench().catch(error => {
  console.error(error);
  process.exit(1);
});
