import {mkdirSync, writeFileSync} from 'node:fs';
import {dirname} from 'node:path';

import {chromium} from '@playwright/test';

import {getChromiumOptions} from '../tools/setUp';

import type {Phone} from './phone';

/** Draws what phones show. Its browser stays open from one picture to the next. */
export async function openScreenshotBrowser() {
  const browser = await chromium.launch(getChromiumOptions());
  return {
    /** Writes a picture, and answers with what looks wrong on it. */
    async takeScreenshot(phone: Phone, file: string) {
      const {page: html, faults, screen} = phone.inspectScreen();
      const page = await browser.newPage({viewport: screen, deviceScaleFactor: 2});
      await page.setContent(html, {waitUntil: 'load'});
      await page.evaluate('document.fonts.ready');
      mkdirSync(dirname(file), {recursive: true});
      writeFileSync(file, await page.screenshot());
      await page.close();
      return faults;
    },
    close: () => browser.close(),
  };
}
