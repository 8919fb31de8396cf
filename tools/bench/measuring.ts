import type {BrowserContext} from '@playwright/test';

/** Simulates the CPU of a phone that is a few years old. */
const CPU_SLOWDOWN = 4;

export const getMedian = (numbers: number[]) => [...numbers].sort((a, b) => a - b)[numbers.length >> 1]!;

export async function createThrottledPage(context: BrowserContext) {
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate: CPU_SLOWDOWN});
  return page;
}
