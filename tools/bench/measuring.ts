import type {BrowserContext} from '@playwright/test';

/** What a few years old phone makes of this machine. */
const SLOWDOWN = 4;

export const median = (numbers: number[]) => [...numbers].sort((a, b) => a - b)[numbers.length >> 1]!;

export async function createThrottledPage(context: BrowserContext) {
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
  return page;
}
