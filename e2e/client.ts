import {expect, test as base, type Locator, type Page} from '@playwright/test';

import {startSandbox, type Sandbox} from '../sandbox/server';
import {clientFolder} from '../tools/setUp';

type Opening = {
  edition?: string;
  /** Address of a seeded player whose session the device still holds. */
  signedInAs?: string;
  /** What outside services answer from the start, by "service.method". */
  answers?: Record<string, unknown>;
};

const password = 'letmein1';

/** The screens beneath stay in the page, so what is on top comes last. */
export const press = (place: Page | Locator, name: string | RegExp) =>
  place.getByRole('button', {name, exact: true}).last().click();

export const field = (place: Page | Locator, label: string) => place.getByLabel(label, {exact: true}).last();

export const fill = (place: Page | Locator, label: string, text: string) => field(place, label).fill(text);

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

  async open({edition, signedInAs, answers}: Opening = {}) {
    const session = signedInAs && (await this.logIn(signedInAs));
    await this.page.addInitScript(
      ({session, answers}) => {
        globalThis.__sandboxAnswers = {...answers, ...globalThis.__sandboxAnswers};
        if (!session || localStorage.getItem('root')) return;
        localStorage.setItem('root', '{}');
        localStorage.setItem('credentials', JSON.stringify({authentication: session}));
      },
      {session, answers},
    );
    await this.page.goto(this.sandbox.url + (edition ? `?edition=${edition}` : ''));
  }

  private async logIn(email: string) {
    const response = await fetch(`${this.sandbox.url}/production/api/v1/sessions`, {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify({authentication: {type: 'password', credentials: {email, password}}}),
    });
    return response.json();
  }

  /** What an outside service was told, by "service.method". */
  told(name: string) {
    return this.page.evaluate(method => globalThis.__sandbox?.callsOf(method) ?? [], name);
  }
}

/** Each test has a sandbox of its own, where no cent may go missing, and a client that knows nothing yet. */
export const test = base.extend<{sandbox: Sandbox; client: Client}>({
  // oxlint-disable-next-line no-empty-pattern
  sandbox: async ({}, provide) => {
    const sandbox = await startSandbox({clientFolder});
    await provide(sandbox);
    await sandbox.close();
    expect(sandbox.world.auditMoney()).toEqual([]);
  },
  client: async ({page, sandbox}, provide) => provide(new Client(page, sandbox)),
});

export {expect};
