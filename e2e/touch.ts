import {expect, type Locator, type Page} from '@playwright/test';

type Place = readonly [x: number, y: number];

/** One that stays on the page as long as it likes, which lists follow, and which flicks them. */
export async function createTouch(page: Page) {
  const system = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: Place[]) =>
    system.send('Input.dispatchTouchEvent', {type, touchPoints: places.map(([x, y]) => ({x, y}))});

  const finger = {
    down: (...place: Place) => touch('touchStart', place),
    moveTo: (...place: Place) => touch('touchMove', place),
    up: () => touch('touchEnd'),
    async swipe([x, y]: Place, [right, down]: Place, steps = 5) {
      await finger.down(x, y);
      for (let step = 1; step <= steps; step += 1) {
        await finger.moveTo(x + (right * step) / steps, y + (down * step) / steps);
      }
      await finger.up();
    },
  };
  return finger;
}

/** Where a finger meets it, once it stands still and takes presses. */
export async function getTouchPoint(target: Locator): Promise<Place> {
  await target.scrollIntoViewIfNeeded();
  // A trial of Playwright's own would scroll about as long as something keeps presses away.
  const takesPresses = (element: Element) => {
    const {x, y, width, height} = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  await expect.poll(() => target.evaluate(takesPresses)).toBe(true);
  const {x, y, width, height} = (await target.boundingBox())!;
  return [x + width / 2, y + height / 2];
}

/**
 * Taps as people do: not quite still, and again every half second until the result can be seen. Who sees the target go
 * waits.
 */
export async function tapUntilVisible(target: Locator, result: Locator) {
  const page = target.page();
  const finger = await createTouch(page);
  await expect(target).toBeVisible();
  await expect(async () => {
    const box = await target.boundingBox({timeout: 50}).catch(() => undefined);
    if (box) {
      const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
      await finger.down(x, y);
      await finger.moveTo(x + 2, y - 3);
      await page.waitForTimeout(60);
      await finger.up();
    }
    await expect(result).toBeVisible({timeout: 500});
  }).toPass({intervals: [0]});
}
