import {chromium} from '@playwright/test';

import {getChromiumOptions} from '../setUp';
import {measureContests} from './contests';
import {measureIdleUsage} from './idleUsage';
import {measureRequests} from './requests';
import {measureStartUp} from './startUp';

async function bench() {
  const browser = await chromium.launch(getChromiumOptions());
  console.log('\nWith the processor slowed down four times\n\nStart-up');
  console.table([await measureStartUp(browser)]);
  console.log("\nThe pick'em contest");
  console.table(await measureContests(browser, [100, 1000, 3000]));
  console.log('\nAn evening, with the processor at its own speed');
  console.table(await measureIdleUsage(browser));
  console.log('\nWhat it asks of the servers');
  console.table(await measureRequests(browser));
  await browser.close();
}

bench().catch(failure => {
  console.error(failure);
  process.exit(1);
});
