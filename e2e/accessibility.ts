import {expect, type Page} from '@playwright/test';
import {source} from 'axe-core';

/** Checks WCAG level A only. Level AA also restricts color contrast, but our colors come from the design. */
const findAxeViolations = (page: Page) =>
  page.evaluate(async () => {
    const {violations} = await globalThis.axe.run({
      runOnly: ['wcag2a', 'wcag21a'],
      rules: {
        // Not needed, because Chromium makes all scrollable elements focusable.
        'scrollable-region-focusable': {enabled: false},
        // This rule ignores line breaks, which causes false positives. `findTextsMissingInLabels` replaces it.
        'label-content-name-mismatch': {enabled: false},
      },
      resultTypes: ['violations'],
    });
    return violations.flatMap(({id, nodes}) => nodes.map(({html}) => `${id}: ${html}`));
  });

/** Finds visible text that screen readers skip because the control's `aria-label` doesn't include it. */
const findTextsMissingInLabels = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('button[aria-label], [role][tabindex][aria-label]')].flatMap(control => {
      const label = control.getAttribute('aria-label')!;
      const textNodes = document.createTreeWalker(control, NodeFilter.SHOW_TEXT);
      const problems = [];
      while (textNodes.nextNode()) {
        const text = textNodes.currentNode.textContent!.trim();
        const hasWords = /\w/.test(text);
        if (hasWords && !label.includes(text))
          problems.push(`The label "${label}" doesn't include "${text}"`);
      }
      return problems;
    }),
  );

export async function expectNoAccessibilityViolations(page: Page) {
  await page.evaluate(source);
  expect.soft([...(await findAxeViolations(page)), ...(await findTextsMissingInLabels(page))]).toEqual([]);
}

declare global {
  var axe: typeof import('axe-core');
}
