import {chromium} from '@playwright/test';

import {chromiumOptions} from '../setUp';
import {measureStartUp} from './startUp';

async function bench() {
  const browser = await chromium.launch(chromiumOptions());
  console.log('\nStart-up, with the processor slowed down four times');
  console.table([await measureStartUp(browser)]);
  await browser.close();
}

bench().catch(failure => {
  console.error(failure);
  process.exit(1);
});
