import {expect, test as base, type CDPSession, type Locator, type Page} from '@playwright/test';

import {startSandbox, type Sandbox} from '../sandbox/server';
import type {SeededPlayer} from '../sandbox/world/players';
import {clientFolder} from '../tools/setUp';
import {createTouch, type Touch} from './touch';

type OpenOptions = {
  edition?: string;
  signedInAs?: SeededPlayer;
  /** Screen to open on top of the first one. Receives `inputs` as props. */
  screen?: string;
  inputs?: Record<string, unknown>;
  /** Mocked results of vendor SDK methods, such as `{'locationPermission.check': 'granted'}`. */
  sdkResults?: Record<string, unknown>;
  /** Shows the full-screen Pick 'Em tutorial, as on a new device. */
  isNewDevice?: boolean;
};

/** Clicks the last button with this name, because covered screens come before the top screen in the DOM. */
export const press = (container: Page | Locator, name: string | RegExp) =>
  container.getByRole('button', {name, exact: true}).last().click();

export const getField = (container: Page | Locator, label: string) =>
  container.getByLabel(label, {exact: true}).last();

export const fill = (container: Page | Locator, label: string, text: string) =>
  getField(container, label).fill(text);

/** Returns the tabs of the bottom bar, which comes last in the DOM. */
export const getBottomTabs = (page: Page) => page.getByRole('tablist').last().getByRole('tab');

/** Simulates switching to another app and back. */
export const leaveAppAndReturn = (page: Page) =>
  page.evaluate(() => {
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', {value: state, configurable: true});
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

/** Pauses requests with this path. Returns a function that continues them and waits for the first response. */
export async function pauseRequest(page: Page, path: string) {
  let release = () => {};
  const released = new Promise<void>(resolve => (release = resolve));
  await page.route(`**${path}`, async route => {
    await released;
    await route.continue();
  });
  const response = page.waitForResponse(
    received => received.request().method() !== 'OPTIONS' && received.url().endsWith(path),
  );
  return () => {
    release();
    return response;
  };
}

export class Client {
  constructor(
    readonly page: Page,
    private sandbox: Sandbox,
  ) {}

  async open({sdkResults, isNewDevice = false, inputs = {}, ...target}: OpenOptions = {}) {
    await this.page.addInitScript(results => {
      globalThis.__sandboxAnswers = {...results, ...globalThis.__sandboxAnswers};
    }, sdkResults);
    if (!isNewDevice) {
      await this.page.addInitScript(() => {
        localStorage.root ??= JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}});
      });
    }
    const inputParameters = Object.entries(inputs).map(([name, value]) => [name, JSON.stringify(value)]);
    const query = new URLSearchParams({...target, ...Object.fromEntries(inputParameters)});
    await this.page.goto(`${this.sandbox.url}?${query}`);
  }

  /** Simulates a tap on a push notification with a deep link, such as `{path: 'deposits'}`. */
  async openNotification(deepLink: {path: string} & Record<string, unknown>) {
    const notification = {
      messageId: JSON.stringify(deepLink),
      data: {action: 'deepLink', data: JSON.stringify(deepLink)},
    };
    await this.page.evaluate(
      event => globalThis.__sandbox?.emitEvent('push.onNotificationOpened', event),
      notification,
    );
  }

  /** Returns the arguments of each call to a vendor SDK method, such as `analytics.logEvent`. */
  getCalls(name: string) {
    return this.page.evaluate(method => globalThis.__sandbox?.getCalls(method) ?? [], name);
  }
}

/** Network latency in milliseconds. Immediate responses would hide bugs that occur while a request is pending. */
export const typicalLatency = 100;

/**
 * Starts as 0, which selects a free port. Later sandboxes reuse the selected port so that the browser can reuse the
 * app's compiled scripts.
 */
let port = 0;

/**
 * Gives each test its own sandbox and an app without stored data. Afterward, checks that all balances match the
 * payments.
 */
export const test = base.extend<{
  latency: number;
  sandbox: Sandbox;
  client: Client;
  devTools: CDPSession;
  touch: Touch;
}>({
  latency: [0, {option: true}],
  // Depends on `page` so that Playwright closes the previous test's app first. Otherwise, that app would send requests
  // to this sandbox.
  sandbox: async ({browser, latency, page, permissions}, provide) => {
    const context = page.context();
    await context.clearPermissions();
    if (permissions) await context.grantPermissions(permissions);
    const sandbox = await startSandbox({clientFolder, latency, port});
    port = Number(new URL(sandbox.url).port);
    // Don't show the marketing popup, which would cover the screen.
    sandbox.world.unreadPopupPlayerIds.clear();
    await provide(sandbox);
    // Close apps in other contexts. Their requests would otherwise use up the next test's mocked responses.
    for (const otherContext of browser.contexts()) {
      if (otherContext !== context) await otherContext.close();
    }
    await sandbox.close();
    expect(sandbox.world.findWrongBalances()).toEqual([]);
  },
  client: async ({page, sandbox}, provide) => provide(new Client(page, sandbox)),
  devTools: async ({page}, provide) => {
    const session = await page.context().newCDPSession(page);
    await provide(session);
    // Resets emulated settings, such as the time zone. Otherwise, they would affect later tests, which reuse the page.
    await session.detach();
  },
  touch: async ({devTools}, provide) => provide(createTouch(devTools)),
});

export {expect};
