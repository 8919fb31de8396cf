import {expect, type CDPSession, type Locator} from '@playwright/test';

type Point = readonly [x: number, y: number];

export type Touch = ReturnType<typeof createTouch>;

/** Simulates holding, dragging, and swiping. Playwright's own `touchscreen` can only tap. */
export function createTouch(devTools: CDPSession) {
  const dispatch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: Point[]) =>
    devTools.send('Input.dispatchTouchEvent', {type, touchPoints: points.map(([x, y]) => ({x, y}))});

  const touch = {
    down: (...point: Point) => dispatch('touchStart', point),
    moveTo: (...point: Point) => dispatch('touchMove', point),
    up: () => dispatch('touchEnd'),
    async swipe([x, y]: Point, [right, down]: Point, steps = 5) {
      await touch.down(x, y);
      for (let step = 1; step <= steps; step += 1) {
        await touch.moveTo(x + (right * step) / steps, y + (down * step) / steps);
      }
      await touch.up();
    },
  };
  return touch;
}

/** Scrolls to the target, waits until nothing covers it, and returns its center. */
export async function getTouchPoint(target: Locator): Promise<Point> {
  await target.scrollIntoViewIfNeeded();
  // Doesn't use `click({trial: true})`, which would keep scrolling while something covers the target.
  const isUncovered = (element: Element) => {
    const {x, y, width, height} = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  await expect.poll(() => target.evaluate(isUncovered)).toBe(true);
  const {x, y, width, height} = (await target.boundingBox())!;
  return [x + width / 2, y + height / 2];
}

/** Taps the target every half second until the result is visible, like an impatient player. */
export async function tapUntilVisible(touch: Touch, target: Locator, result: Locator) {
  await expect(target).toBeVisible();
  await expect(async () => {
    // The result may have appeared since the last check. Another tap could then press something on the next screen.
    if (await result.isVisible()) return;
    const box = await target.boundingBox({timeout: 50}).catch(() => undefined);
    if (box) {
      const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
      await touch.down(x, y);
      // Fingers move a little during a tap.
      await touch.moveTo(x + 2, y - 3);
      await target.page().waitForTimeout(60);
      await touch.up();
    }
    await expect(result).toBeVisible({timeout: 500});
  }).toPass({intervals: [0]});
}
