import type {Page as BrowserPage} from '@playwright/test';

import type {
  CommandName,
  Navigation,
  NavigationOptions,
  ScreenLayout,
  StackLayout,
} from '../../src/platform/navigation/types';
import {test as base} from '../client';

type Event = {event: string; [detail: string]: unknown};

declare global {
  /** In the page: the toy client's commands and what it reported. */
  var harness: {navigation: Navigation; events: Event[]; launchAgain: () => void};
}

type Page = {id?: string; name?: 'page' | 'guarded'; options?: NavigationOptions};

export const createTestScreen = (
  title: string,
  {id = title, name = 'page', options}: Page = {},
): ScreenLayout => ({
  id,
  name,
  inputs: {title},
  options,
});

export const createTestTab = (title: string): StackLayout => ({
  id: `${title} stack`,
  children: [createTestScreen(title)],
  options: {bottomTab: {text: title}},
});

/** Gives commands to the toy client, one after another; each argument list may hold plain data only. */
class ToyClient {
  constructor(readonly page: BrowserPage) {}

  run<Command extends Exclude<CommandName, 'setDefaultOptions'>>(
    command: Command,
    ...args: Parameters<Navigation[Command]>
  ) {
    return this.page.evaluate(([name, given]) => Reflect.apply(harness.navigation[name], undefined, given), [
      command,
      args,
    ] as const);
  }

  async showTabs(...titles: string[]) {
    await this.run('setRoot', {bottomTabs: {id: 'tabs', tabs: titles.map(createTestTab)}});
  }

  /** What was reported under these names since the last call, in order. */
  takeEvents(...names: string[]) {
    return this.page.evaluate(
      wanted => harness.events.splice(0).filter(({event}) => wanted.includes(event)),
      names,
    );
  }
}

export const test = base.extend<{testApp: ToyClient}>({
  testApp: async ({page, sandbox}, provide) => {
    await page.emulateMedia({reducedMotion: 'reduce'});
    await page.goto(`${sandbox.url}?harness=navigation`);
    await page.waitForFunction(() => globalThis.harness?.events.some(({event}) => event === 'appLaunched'));
    await provide(new ToyClient(page));
  },
});

export {expect} from '@playwright/test';
