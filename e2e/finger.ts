import {expect, type Locator, type Page} from '@playwright/test';

/** Between two taps of somebody who waits for something to happen, in milliseconds. */
const impatience = 500;

/** A real one, so the page scrolls, takes presses and lets them go as a phone does. */
export class Finger {
  private constructor(private send: (type: string, points: {x: number; y: number}[]) => Promise<unknown>) {}

  static async on(page: Page) {
    const device = await page.context().newCDPSession(page);
    return new Finger((type, touchPoints) =>
      device.send('Input.dispatchTouchEvent', {type: type as 'touchStart', touchPoints}),
    );
  }

  down = (x: number, y: number) => this.send('touchStart', [{x, y}]);
  move = (x: number, y: number) => this.send('touchMove', [{x, y}]);
  up = () => this.send('touchEnd', []);
}

/** Where a finger meets it, once it stands still and takes presses. */
export async function centreOf(target: Locator) {
  await target.click({trial: true});
  const {x, y, width, height} = (await target.boundingBox())!;
  return [x + width / 2, y + height / 2] as const;
}

/**
 * Taps as people do: not quite still, and again every half second until the result can be seen. Who sees the target go
 * waits.
 */
export async function tapUntil(target: Locator, result: Locator) {
  const page = target.page();
  const finger = await Finger.on(page);
  await expect(target).toBeVisible();
  await expect(async () => {
    const box = await target.boundingBox({timeout: 50}).catch(() => undefined);
    if (box) {
      const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
      await finger.down(x, y);
      await finger.move(x + 2, y - 3);
      await page.waitForTimeout(60);
      await finger.up();
    }
    await expect(result).toBeVisible({timeout: impatience});
  }).toPass({intervals: [0]});
}
