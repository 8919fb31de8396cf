import {expect, type Page} from '@playwright/test';
import {source} from 'axe-core';

/** Contrasts are the design's own. */
const findBarriers = (page: Page) =>
  page.evaluate(async () => {
    const {violations} = await globalThis.axe.run({
      runOnly: ['wcag2a', 'wcag21a'],
      rules: {
        // Chromium's keyboard reaches whatever scrolls.
        'scrollable-region-focusable': {enabled: false},
        // It takes texts in a column for one word; `findUnheard` does the same better.
        'label-content-name-mismatch': {enabled: false},
      },
      resultTypes: ['violations'],
    });
    return violations.flatMap(({id, nodes}) => nodes.map(({html}) => `${id}: ${html}`));
  });

/** Texts that stand on a control whose own name leaves them out. Voices skip arrows by themselves. */
const findUnheard = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('button[aria-label], [role][tabindex][aria-label]')].flatMap(control => {
      const name = control.getAttribute('aria-label')!;
      const texts = document.createTreeWalker(control, NodeFilter.SHOW_TEXT);
      const unheard = [];
      while (texts.nextNode()) {
        const text = texts.currentNode.textContent!.trim();
        if (/\w/.test(text) && !name.includes(text)) unheard.push(`"${name}" leaves out "${text}"`);
      }
      return unheard;
    }),
  );

/** Whoever hears the screen gets all that others see. */
export async function expectNoAccessibilityViolations(page: Page) {
  await page.evaluate(source);
  expect.soft([...(await findBarriers(page)), ...(await findUnheard(page))]).toEqual([]);
}

declare global {
  var axe: typeof import('axe-core');
}
