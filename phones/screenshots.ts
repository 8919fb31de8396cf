import {mkdirSync, writeFileSync} from 'node:fs';
import {dirname} from 'node:path';

import {chromium} from '@playwright/test';

import {getChromiumOptions} from '../tools/setUp';

import type {Phone} from './phone';

/** Opens a browser for taking screenshots. Call `close` after the last one. */
export async function openScreenshotBrowser() {
  const browser = await chromium.launch(getChromiumOptions());
  return {
    /** Saves a screenshot and returns the layout problems of the screen. */
    async takeScreenshot(phone: Phone, file: string) {
      const {html, layoutProblems, size} = phone.inspectScreen();
      const page = await browser.newPage({viewport: size, deviceScaleFactor: 2});
      await page.setContent(html, {waitUntil: 'load'});
      await page.evaluate('document.fonts.ready');
      mkdirSync(dirname(file), {recursive: true});
      writeFileSync(file, await page.screenshot());
      await page.close();
      return layoutProblems;
    },
    close: () => browser.close(),
  };
}
