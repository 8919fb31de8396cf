import {writeFileSync} from 'node:fs';
import {setTimeout as wait} from 'node:timers/promises';

import {expect, test as base} from '@playwright/test';

import {createLocationToken} from '../sandbox/location';
import {startSandbox, type Sandbox} from '../sandbox/server';
import {sharedPassword, type SeededPlayer} from '../sandbox/world/players';

import editions from '@/constants/editionApps.json';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {assertScreenExists, parseSandboxUrl, getDefaultPresentation} from '@/main/sandboxUrl';
import type {PushMessage} from '@/services/records';

import {startClient} from './client';
import {initializeYoga} from './layout/yoga';

export type PlatformOptions = {platform: 'android' | 'ios'};

type Permission =
  'notifications' | 'location' | 'exact location' | 'location services' | 'camera' | 'tracking';

export type PhoneOptions = {
  /** Device from `layout/devices.js`. Defaults to a phone of average size with gesture navigation. */
  model?: 'small' | 'older' | 'buttons';
  isOnline?: boolean;
  /** Edition (brand) of the app. Defaults to the edition of the JavaScript bundle. */
  edition?: string;
  /** Link that launches the app. */
  link?: string;
  /** Push notification that the player taps to launch the app. */
  message?: PushMessage;
  deniedPermissions?: Permission[];
  /**
   * Permission dialogs that the player closes without choosing. On iOS, this is only possible for the first location
   * dialog, by locking the phone.
   */
  dismissedPrompts?: Permission[];
  /** URL schemes of apps that aren't installed. */
  missingApps?: string[];
  /** Results of the first reads of the persisted store: a failure, or a delay in milliseconds. */
  storageReadResults?: ('fails' | number)[];
  /** Player who is signed in when the app starts. */
  signedInAs?: SeededPlayer;
  location?: {latitude: number; longitude: number};
};

/** Timeout in milliseconds. Long enough for busy machines. */
const timeout = 20_000;

/** How long an element must stay in place before a player can tap it, in milliseconds. */
const reactionTime = 250;

/** Waits as long as players do between taps. The app would treat faster taps as a double tap. */
const waitBetweenTaps = () => wait(400);

const createDeviceState = () => ({
  storage: new Map<string, string>(),
  secrets: new Map<string, string>(),
  permissions: new Map(),
});

function getEditionApp(edition: string) {
  const app = Object.entries(editions).find(([name]) => name === edition)?.[1];
  if (!app) throw new Error(`There is no edition "${edition}" among ${Object.keys(editions).join(', ')}`);
  return app;
}

export class Phone {
  /**
   * Crashes, uncaught errors, misused native features, and calls to native functions that `phones/modules` doesn't
   * simulate. Any of them fails the test.
   */
  errors: string[] = [];
  /** Effects outside the app's screens, such as "opens mailto:…". */
  private systemEvents: string[] = [];
  private deviceState = createDeviceState();
  private client?: ReturnType<typeof startClient>;

  constructor(
    readonly platform: PlatformOptions['platform'],
    private sandbox: Sandbox,
  ) {}

  /** Starts the app, or restarts it if it's running. */
  start({message, model, signedInAs, edition, ...options}: PhoneOptions = {}) {
    this.end();
    const app = edition ? getEditionApp(edition) : undefined;
    if (signedInAs) this.storeSession(signedInAs);
    this.client = startClient({
      platform: this.platform,
      model: model ? `${this.platform}-${model}` : this.platform,
      sandbox: this.sandbox.url,
      deviceState: this.deviceState,
      options: {...options, app},
      recordSystemEvent: (event: string) => this.systemEvents.push(event),
      reportError: (error: string) => this.errors.push(error.split('\n').slice(0, 6).join('\n')),
    });
    // Mock the SDK for push notifications, which the app doesn't include yet.
    if (message) this.getAppExport('push').getInitialNotification = async () => message;
    this.client.showFirstScreen();
  }

  /** Starts the app and opens a screen. Accepts the same URLs as the browser: `/?signedInAs=ann&screen=…`. */
  async startAt(url: string, options: PhoneOptions = {}) {
    const {signedInAs, edition, screen, inputs, presentation} = parseSandboxUrl(url.replace(/^.*\?/, ''));
    this.start({
      ...options,
      signedInAs: (signedInAs as SeededPlayer | null) ?? undefined,
      edition: edition ?? options.edition,
    });
    const firstScreenId = await this.waitForFirstScreen();
    if (signedInAs) await this.waitUntil('The player was not loaded', () => this.isPlayerLoaded());
    if (!screen) return;
    const components = this.getAppExport('registeredComponents');
    assertScreenExists(screen, Object.keys(components));
    const resolvedPresentation = presentation ?? getDefaultPresentation(screen, components[screen](), inputs);
    if (resolvedPresentation === 'modal') this.openModal(screen, inputs);
    else await this.getAppExport('navigation').push(firstScreenId, {name: screen, inputs});
  }

  private isPlayerLoaded() {
    return !this.getAppExport('selectIsLoadingGlobal')(this.getAppExport('store').getState());
  }

  /** Resolves with the component ID of the first screen after the startup screens. */
  private waitForFirstScreen() {
    const {MAIN, CONFIG_ERROR, FORCE_UPDATE} = NAVIGATION_SCREENS;
    const startupScreens: string[] = [MAIN, CONFIG_ERROR, FORCE_UPDATE];
    return new Promise<string>(resolve => {
      const unsubscribe = this.getAppExport('navigation').addListener(
        'componentDidAppear',
        ({componentName, componentId, kind}: Record<string, string>) => {
          if (kind !== 'screen' || startupScreens.includes(componentName!)) return;
          unsubscribe();
          resolve(componentId!);
        },
      );
    });
  }

  end() {
    this.client?.end();
  }

  /** Returns the screen's HTML, size, and layout problems. */
  inspectScreen() {
    return this.runningClient.inspectScreen();
  }

  /** Reinstalls the app. Unlike Android, iOS keeps the secrets of uninstalled apps. */
  reinstall() {
    this.end();
    const {secrets} = this.deviceState;
    this.deviceState = createDeviceState();
    if (this.platform === 'ios') this.deviceState.secrets = secrets;
  }

  /** Stores a session, as if the player had logged in. Also marks the pick'em tutorial as shown. */
  private storeSession(player: SeededPlayer) {
    const {secrets, storage} = this.deviceState;
    storage.set('root', JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}}));
    secrets.set('credentials.count', '1');
    secrets.set('credentials.0', JSON.stringify({authentication: this.sandbox.control.logIn(player)}));
  }

  async logIn(player: SeededPlayer) {
    await this.press('LOG IN');
    await this.press('EMAIL ADDRESS');
    await this.fill('YOUR EMAIL', `${player}@example.test`);
    await this.fill('YOUR PASSWORD', sharedPassword, {submits: true});
    // Close the pick'em tutorial, which opens on new phones.
    await this.press('CLOSE');
    await this.waitUntilVisible('Promos');
  }

  /**
   * Taps the center of an element. Scrolls to the element first, and waits until it has stopped moving and nothing
   * covers it.
   */
  async press(name: string) {
    let lastPosition = '';
    let lastMovedAt = 0;
    const measureTimeInPlace = (player: Phone['player']) => {
      const position = player.getObstacle(name) ?? JSON.stringify(player.getBounds(name));
      if (position !== lastPosition) {
        lastPosition = position;
        lastMovedAt = Date.now();
      }
      return Date.now() - lastMovedAt;
    };
    await this.waitUntil(
      `"${name}" could not be pressed`,
      player => measureTimeInPlace(player) >= reactionTime && player.press(name),
      player => player.getObstacle(name),
    );
    await waitBetweenTaps();
  }

  /** Presses Android's back button. If the keyboard is open, this only closes the keyboard. */
  async pressBack() {
    this.player.pressBack();
    await waitBetweenTaps();
  }

  /** Drags the center of an element by `distance`, to swipe, scroll, or pull a drawer. */
  async drag(name: string, distance: {x?: number; y?: number}) {
    await this.waitUntil(`"${name}" could not be dragged`, player => player.drag(name, distance));
    await waitBetweenTaps();
  }

  /** Taps a text field, waits for the keyboard, and replaces the text. */
  async fill(label: string, text: string, {submits = false} = {}) {
    if (!this.player.hasFocus(label)) {
      await this.waitUntil(
        `The field "${label}" could not be pressed`,
        player => player.focus(label),
        player => player.getFieldObstacle(label),
      );
      await waitBetweenTaps();
      await this.waitUntil(`The keyboard did not open for "${label}"`, player => player.hasFocus(label));
    }
    await this.waitUntil(`The keyboard covers "${label}"`, player => player.isFieldVisible(label));
    await this.waitUntil(`The field "${label}" disappeared`, player => player.fill(label, text, submits));
  }

  /** Chooses an item from a native menu, such as an iOS action sheet. */
  choose(item: string) {
    return this.waitUntil(`The list has no item "${item}"`, player => player.choose(item));
  }

  waitUntilVisible(text: string) {
    return this.waitUntil(`"${text}" did not appear`, player => player.isVisible(text));
  }

  waitUntilHidden(text: string) {
    return this.waitUntil(`"${text}" did not disappear`, player => !player.isVisible(text));
  }

  /** Taps a link in the open web view, or in a frame of its page. */
  pressLink(url: string, {isInFrame = false} = {}) {
    return this.waitUntil('No web view is open', player =>
      player.requestPageLoad(url, {isInFrame, isTouched: true}),
    );
  }

  async waitForSystemEvent(text: string) {
    await this.waitUntil(`There was no system event "${text}"`, () => this.hasSystemEvent(text));
  }

  /** Whether there was a system event with this text, such as "opens mailto:". */
  hasSystemEvent(text: string) {
    return this.systemEvents.some(event => event.includes(text));
  }

  /** Screen reader announcements, from oldest to newest. */
  get announcements() {
    return this.systemEvents
      .filter(event => event.startsWith('says '))
      .map(event => event.slice('says '.length));
  }

  openModal(screen: string, inputs: object = {}) {
    this.getAppExport('openAnyModal')(screen, inputs);
  }

  /** Returns an export of any app module. Tests use it to open screens directly, mock SDKs, and read the store. */
  getAppExport(name: string) {
    return this.runningClient.getExport(name);
  }

  /** Makes location checks succeed. Mocks the SDK of the location service, which the app doesn't include yet. */
  mockAllowedLocation() {
    Object.assign(this.getAppExport('xpoint'), {
      setSafetyNetKey: async () => {},
      prepare: async () => {},
      login: async () => {},
      liteCheck: async () => ({status: 'ALLOWED', errors: [], jwt: createLocationToken('NJ', 600)}),
    });
  }

  /** Actions and checks that run immediately, without waiting for the app. */
  get player() {
    return this.runningClient.player;
  }

  private get runningClient() {
    if (!this.client) throw new Error('The app has not been started');
    return this.client;
  }

  /**
   * Repeats `attempt` until it returns true. Throws an error with the visible text after the timeout, or as soon as the
   * app reports an error.
   */
  private async waitUntil(
    errorMessage: string,
    attempt: (player: Phone['player']) => boolean,
    getReason?: (player: Phone['player']) => string | undefined,
  ) {
    const deadline = Date.now() + timeout;
    while (!attempt(this.player)) {
      if (this.errors.length || Date.now() > deadline) {
        const visibleText = this.player.getVisibleText();
        const reason = getReason?.(this.player);
        const problem = `${errorMessage}${reason ? `: ${reason}` : ''}.`;
        throw new Error([problem, ...this.errors, 'Visible text:', visibleText].join('\n'));
      }
      await wait(30);
    }
  }
}

export const test = base.extend<PlatformOptions & {sandbox: Sandbox; phone: Phone}>({
  platform: ['android', {option: true}],
  // oxlint-disable-next-line no-empty-pattern
  sandbox: async ({}, provide) => {
    const sandbox = await startSandbox();
    // Don't show the marketing popup, which would cover the screen.
    sandbox.world.unreadPopupPlayerIds.clear();
    await provide(sandbox);
    await sandbox.close();
    expect(sandbox.world.findWrongBalances()).toEqual([]);
  },
  phone: async ({platform, sandbox}, provide, info) => {
    await initializeYoga();
    const phone = new Phone(platform, sandbox);
    await provide(phone);
    const hasFailed = info.errors.length > 0;
    if (hasFailed) writeFileSync(info.outputPath('screen.html'), phone.inspectScreen().html);
    phone.end();
    if (!hasFailed) expect(phone.errors).toEqual([]);
  },
});

export {expect};
