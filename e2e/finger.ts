import type {Page} from '@playwright/test';

type Place = readonly [x: number, y: number];

/** One that stays on the page as long as it likes, which lists follow, and which flicks them. */
export async function fingerOn(page: Page) {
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
