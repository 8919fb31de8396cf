import {expect, type Locator} from '@playwright/test';

/** Returns the names and sizes of controls that are too small to tap. */
const findSmallControls = (container: Locator) =>
  container.evaluate(root => {
    /** In CSS pixels. The design requires 44, but rounding can make controls slightly smaller. */
    const minSize = 43.5;
    const controls = root.querySelectorAll('[role=button], [role=checkbox], [role=switch], [role=tab]');
    return [...controls].flatMap(control => {
      // Children can extend the touch area beyond the control.
      const boxes = [control, ...control.querySelectorAll('*')].map(element =>
        element.getBoundingClientRect(),
      );
      const width = Math.max(...boxes.map(box => box.right)) - Math.min(...boxes.map(box => box.left));
      const height = Math.max(...boxes.map(box => box.bottom)) - Math.min(...boxes.map(box => box.top));
      const name = control.getAttribute('aria-label') ?? control.textContent;
      return Math.min(width, height) < minSize ? [`${name}: ${width} x ${height}`] : [];
    });
  });

export const expectLargeTouchTargets = (container: Locator) =>
  expect.soft.poll(() => findSmallControls(container), {timeout: 5000}).toEqual([]);
