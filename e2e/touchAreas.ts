import {expect, type Locator} from '@playwright/test';

/** What a finger could miss, with what reaches beyond it. */
const smallControls = (place: Locator) =>
  place.evaluate(root =>
    [...root.querySelectorAll('[role=button], [role=checkbox], [role=switch], [role=tab]')].flatMap(
      control => {
        const boxes = [control, ...control.querySelectorAll('*')].map(part => part.getBoundingClientRect());
        const width = Math.max(...boxes.map(box => box.right)) - Math.min(...boxes.map(box => box.left));
        const height = Math.max(...boxes.map(box => box.bottom)) - Math.min(...boxes.map(box => box.top));
        const name = control.getAttribute('aria-label') ?? control.textContent;
        return Math.min(width, height) < 43.5 ? [`${name}: ${width} x ${height}`] : [];
      },
    ),
  );

export const expectLargeTouchTargets = (place: Locator) =>
  expect.soft.poll(() => smallControls(place), {timeout: 5000}).toEqual([]);
