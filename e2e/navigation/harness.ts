import type {Page} from '@playwright/test';

import type {
  Navigation,
  NavigationOptions,
  ScreenLayout,
  StackLayout,
} from '../../src/platform/navigation/types';
import {test as base} from '../client';

type Event = {event: string; [detail: string]: unknown};

declare global {
  /** Set by `NavigationHarness`, the app's root component in these tests. */
  var harness: {navigation: Navigation; events: Event[]; launchAgain: () => void};
}

type ScreenOptions = {id?: string; name?: 'page' | 'guarded'; options?: NavigationOptions};

export const createTestScreen = (
  title: string,
  {id = title, name = 'page', options}: ScreenOptions = {},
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

class TestApp {
  constructor(readonly page: Page) {}

  /** Runs a navigation command in the page. Arguments are serialized, so they can't contain functions. */
  run<Command extends keyof Navigation>(command: Command, ...args: Parameters<Navigation[Command]>) {
    return this.page.evaluate(
      ([name, argumentList]) => Reflect.apply(harness.navigation[name], undefined, argumentList),
      [command, args] as const,
    );
  }

  async showTabs(...titles: string[]) {
    await this.run('setRoot', {bottomTabs: {id: 'tabs', tabs: titles.map(createTestTab)}});
  }

  /** Returns the events with these names since the last call, and discards all others. */
  takeEvents(...names: string[]) {
    return this.page.evaluate(
      eventNames => harness.events.splice(0).filter(({event}) => eventNames.includes(event)),
      names,
    );
  }
}

export const test = base.extend<{testApp: TestApp}>({
  testApp: async ({page, sandbox}, provide) => {
    await page.emulateMedia({reducedMotion: 'reduce'});
    await page.goto(`${sandbox.url}?harness=navigation`);
    await page.waitForFunction(() => globalThis.harness?.events.some(({event}) => event === 'appLaunched'));
    await provide(new TestApp(page));
  },
});

export {expect} from '@playwright/test';
