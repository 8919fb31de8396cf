import {expect, test as base, type Locator, type Page} from '@playwright/test';

import {startSandbox, type Sandbox} from '../sandbox/server';
import type {SeededPlayer} from '../sandbox/world/players';
import {clientFolder} from '../tools/setUp';

type Opening = {
  edition?: string;
  signedInAs?: SeededPlayer;
  /** Opens this screen, with these inputs, above the first one. */
  screen?: string;
  inputs?: Record<string, unknown>;
  /** What outside services answer from the start, by "service.method". */
  sdkResults?: Record<string, unknown>;
  /** The pick'em game explains itself there, above everything else. */
  isNewDevice?: boolean;
};

/** The screens beneath stay in the page, so what is on top comes last. */
export const press = (place: Page | Locator, name: string | RegExp) =>
  place.getByRole('button', {name, exact: true}).last().click();

export const getField = (place: Page | Locator, label: string) =>
  place.getByLabel(label, {exact: true}).last();

export const fill = (place: Page | Locator, label: string, text: string) => getField(place, label).fill(text);

/** The client's own; screens may have others above. */
export const getBottomTabs = (page: Page) => page.getByRole('tablist').last().getByRole('tab');

/** The player looks at something else and comes back. */
export const leaveAndReturn = (page: Page) =>
  page.evaluate(() => {
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', {value: state, configurable: true});
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

/** The client on one player's device. */
export class Client {
  constructor(
    readonly page: Page,
    private sandbox: Sandbox,
  ) {}

  async open({sdkResults, isNewDevice = false, inputs = {}, ...place}: Opening = {}) {
    await this.page.addInitScript(chosen => {
      globalThis.__sandboxAnswers = {...chosen, ...globalThis.__sandboxAnswers};
    }, sdkResults);
    if (!isNewDevice) {
      await this.page.addInitScript(() => {
        localStorage.root ??= JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}});
      });
    }
    const texts = Object.entries(inputs).map(([name, value]) => [name, JSON.stringify(value)]);
    const address = new URLSearchParams({...place, ...Object.fromEntries(texts)});
    await this.page.goto(`${this.sandbox.url}?${address}`);
  }

  /** One that leads to a place in the client. */
  async openNotification(place: {path: string} & Record<string, unknown>) {
    const message = {
      messageId: JSON.stringify(place),
      data: {action: 'deepLink', data: JSON.stringify(place)},
    };
    await this.page.evaluate(
      tapped => globalThis.__sandbox?.emitEvent('push.onNotificationOpened', tapped),
      message,
    );
  }

  /** What an outside service was told, by "service.method". */
  getCalls(name: string) {
    return this.page.evaluate(method => globalThis.__sandbox?.getCalls(method) ?? [], name);
  }
}

/** Players are about so many milliseconds away from the servers. Replies that come at once hide faults of starts and taps. */
export const ordinaryLatency = 100;

/** A browser keeps what it has compiled for as long as it comes from the same place. */
let port = 0;

/** Each test has a sandbox of its own, where no cent may go missing, and a client that knows nothing yet. */
export const test = base.extend<{latency: number; sandbox: Sandbox; client: Client}>({
  latency: [0, {option: true}],
  // The page comes first: it leaves the client of the test before, which would go on talking to this sandbox.
  sandbox: async ({browser, latency, page, permissions}, provide) => {
    const own = page.context();
    await own.clearPermissions();
    if (permissions) await own.grantPermissions(permissions);
    const sandbox = await startSandbox({clientFolder, latency, port});
    port = Number(new URL(sandbox.url).port);
    // Else the season's message covers what a test is about.
    sandbox.world.unreadPopupPlayerIds.clear();
    await provide(sandbox);
    // Further clients would go on as well, and take the answers that are meant for the next test's.
    for (const context of browser.contexts()) if (context !== own) await context.close();
    await sandbox.close();
    expect(sandbox.world.auditMoney()).toEqual([]);
  },
  client: async ({page, sandbox}, provide) => provide(new Client(page, sandbox)),
});

export {expect};
