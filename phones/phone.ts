import {writeFileSync} from 'node:fs';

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

export type Options = {platform: 'android' | 'ios'};

type Refusable =
  'notifications' | 'location' | 'exact location' | 'location services' | 'camera' | 'tracking';

/** What the phone and its player are like. */
export type PhoneOptions = {
  /** One of `layout/models.js`, else an ordinary one with gestures. */
  model?: 'small' | 'older' | 'buttons';
  isOnline?: boolean;
  /** Whose app is installed, in place of that of the edition which the bundle was made for. */
  edition?: string;
  /** The link or the tapped push message that opens the client. */
  link?: string;
  message?: PushMessage;
  deniedPermissions?: Refusable[];
  /** Whose question the player leaves without an answer: Android's each time, an iPhone's once, by locking it. */
  dismissedPrompts?: Refusable[];
  /** Apps that the phone doesn't have, by the scheme of their addresses. */
  missingApps?: string[];
  /** What comes of reading the settings and the notes of payments: the first times it fails, or takes milliseconds. */
  storageReadResults?: ('fails' | number)[];
  /** Whose client it was until it was last closed. */
  signedInAs?: SeededPlayer;
  location?: {latitude: number; longitude: number};
};

/** How long a busy machine may take. */
const patience = 20_000;

const createDeviceState = () => ({
  storage: new Map<string, string>(),
  secrets: new Map<string, string>(),
  permissions: new Map(),
});

/** Fingers need it from one press to the next, and the client takes two at once for one. */
const aMoment = () => new Promise(resolve => setTimeout(resolve, 400));

/** In milliseconds. */
const reactionTime = 250;

function appOf(edition: string) {
  const app = Object.entries(editions).find(([name]) => name === edition)?.[1];
  if (!app) throw new Error(`There is no edition "${edition}" among ${Object.keys(editions).join(', ')}`);
  return app;
}

/** One player's phone, on which the client is installed. */
export class Phone {
  /** What ended the client or would have, and calls that nobody has modelled. No test passes with any. */
  errors: string[] = [];
  /** What others than the client noticed, such as "opens mailto:…". */
  private told: string[] = [];
  private deviceState = createDeviceState();
  private client?: ReturnType<typeof startClient>;

  constructor(
    readonly platform: Options['platform'],
    private sandbox: Sandbox,
  ) {}

  /** Opens the client; one that is open is ended first, as the system ends those that it needs the room of. */
  start({message, model, signedInAs, edition, ...options}: PhoneOptions = {}) {
    this.end();
    const app = edition ? appOf(edition) : undefined;
    if (signedInAs) this.signIn(signedInAs);
    this.client = startClient({
      platform: this.platform,
      model: model ? `${this.platform}-${model}` : this.platform,
      sandbox: this.sandbox.url,
      deviceState: this.deviceState,
      options: {...options, app},
      recordSystemEvent: (text: string) => this.told.push(text),
      reportError: (text: string) => this.errors.push(text.split('\n').slice(0, 6).join('\n')),
    });
    // Its SDK is still to come.
    if (message) this.getAppExport('push').getInitialNotification = async () => message;
    this.client.showFirstScreen();
  }

  /** Starts at a screen with its inputs, as the sandbox does in a browser: `/?signedInAs=ann&screen=…`. */
  async startAt(address: string, options: PhoneOptions = {}) {
    const {signedInAs, edition, screen, inputs, presentation} = parseSandboxUrl(address.replace(/^.*\?/, ''));
    this.start({
      ...options,
      signedInAs: (signedInAs as SeededPlayer | null) ?? undefined,
      edition: edition ?? options.edition,
    });
    const componentId = await this.firstScreen();
    if (signedInAs) await this.until('player', () => this.knowsPlayer());
    if (!screen) return;
    const components = this.getAppExport('registeredComponents');
    assertScreenExists(screen, Object.keys(components));
    if ((presentation ?? getDefaultPresentation(screen, components[screen](), inputs)) === 'modal')
      this.open(screen, inputs);
    else await this.getAppExport('navigation').push(componentId, {name: screen, inputs});
  }

  private knowsPlayer() {
    return !this.getAppExport('selectIsLoadingGlobal')(this.getAppExport('store').getState());
  }

  private firstScreen() {
    const {MAIN, CONFIG_ERROR, FORCE_UPDATE} = NAVIGATION_SCREENS;
    const startUp: string[] = [MAIN, CONFIG_ERROR, FORCE_UPDATE];
    return new Promise<string>(resolve => {
      const stop = this.getAppExport('navigation').addListener(
        'componentDidAppear',
        ({componentName, componentId, kind}: Record<string, string>) => {
          if (kind !== 'screen' || startUp.includes(componentName!)) return;
          stop();
          resolve(componentId!);
        },
      );
    });
  }

  end() {
    this.client?.end();
  }

  /** What the screen looks like, as a page for a browser, and what looks wrong on it. */
  inspectScreen() {
    return this.running.look();
  }

  /** iOS keeps the secrets of clients that were removed. */
  reinstall() {
    this.end();
    const {secrets} = this.deviceState;
    this.deviceState = createDeviceState();
    if (this.platform === 'ios') this.deviceState.secrets = secrets;
  }

  /** Leaves on the phone what a log-in would have, after the pick'em game has explained itself. */
  private signIn(name: SeededPlayer) {
    const {secrets, storage} = this.deviceState;
    storage.set('root', JSON.stringify({settings: {shownMultiLineFtue: new Date().toISOString()}}));
    secrets.set('credentials.count', '1');
    secrets.set('credentials.0', JSON.stringify({authentication: this.sandbox.control.logIn(name)}));
  }

  async logIn(name: SeededPlayer) {
    await this.press('LOG IN');
    await this.press('EMAIL ADDRESS');
    await this.fill('YOUR EMAIL', `${name}@example.test`);
    await this.fill('YOUR PASSWORD', sharedPassword, {submits: true});
    // On a new phone the pick'em game explains itself first.
    await this.press('CLOSE');
    await this.waitUntilVisible('Promos');
  }

  /**
   * Touches it where it lies. A page is scrolled to it, and what covers it has time to go away. Nobody is so quick as to
   * press what has only just come, or moves as the keyboard goes.
   */
  async press(name: string) {
    let place = '';
    let placedAt = 0;
    const isStill = (player: Phone['player']) => {
      const now = player.getObstacle(name) ?? JSON.stringify(player.getBounds(name));
      if (now !== place) [place, placedAt] = [now, Date.now()];
      return Date.now() - placedAt >= reactionTime;
    };
    await this.until(
      `"${name}" to press`,
      player => isStill(player) && player.press(name),
      player => player.getObstacle(name),
    );
    await aMoment();
  }

  /** Android's button, which closes the keyboard first. People press the next thing when the page has made room for it. */
  async pressBack() {
    this.player.pressBack();
    await aMoment();
  }

  /** Moves a finger from there: turns a page, pulls a drawer, scrolls. */
  async drag(name: string, by: {x?: number; y?: number}) {
    await this.until(`"${name}" to drag`, player => player.drag(name, by));
    await aMoment();
  }

  /** Nobody types into a field that the keyboard covers. */
  async fill(label: string, text: string, {submits = false} = {}) {
    if (!this.player.hasFocus(label)) {
      await this.until(
        `field "${label}" to press`,
        player => player.focus(label),
        player => player.getFieldObstacle(label),
      );
      await aMoment();
      // It comes late on a busy machine.
      await this.until(`keyboard for "${label}"`, player => player.hasFocus(label));
    }
    await this.until(`"${label}" above the keyboard`, player => player.isFieldVisible(label));
    await this.until(`field "${label}"`, player => player.fill(label, text, submits));
  }

  /** Takes an item of the list that the system has opened. */
  choose(item: string) {
    return this.until(`"${item}" to choose`, player => player.choose(item));
  }

  waitUntilVisible(text: string) {
    return this.until(`"${text}"`, player => player.isVisible(text));
  }

  waitUntilHidden(text: string) {
    return this.until(`end of "${text}"`, player => !player.isVisible(text));
  }

  /** Touches a link of the page that a web view shows, or of a frame inside it. */
  pressLink(url: string, {isInFrame = false} = {}) {
    return this.until('page', player => player.requestPageLoad(url, {isInFrame, isTouched: true}));
  }

  /** Waits until others than the client have noticed this. */
  async waitForSystemEvent(text: string) {
    await this.until(`word that it ${text}`, () => this.hasSystemEvent(text));
  }

  hasSystemEvent(text: string) {
    return this.told.some(one => one.includes(text));
  }

  /** What was read out by itself to a player who hears the screen, the latest last. */
  get announcements() {
    return this.told.flatMap(one => (one.startsWith('says ') ? one.slice('says '.length) : []));
  }

  /** Opens any screen above the one that is shown. */
  open(screen: string, inputs: object = {}) {
    this.getAppExport('openAnyModal')(screen, inputs);
  }

  /** What a module of the client exports under this name, for what no screen leads to yet. */
  getAppExport(name: string) {
    return this.running.take(name);
  }

  /** The location service finds the player where payments are allowed. Its SDK is still to come. */
  mockAllowedLocation() {
    Object.assign(this.getAppExport('xpoint'), {
      setSafetyNetKey: async () => {},
      prepare: async () => {},
      login: async () => {},
      liteCheck: async () => ({status: 'ALLOWED', errors: [], jwt: createLocationToken('NJ', 600)}),
    });
  }

  /** What else the player can do, at once. */
  get player() {
    return this.running.player;
  }

  private get running() {
    if (!this.client) throw new Error('The client has not been started');
    return this.client;
  }

  private async until(
    what: string,
    attempt: (player: Phone['player']) => boolean,
    explain?: (player: Phone['player']) => string | undefined,
  ) {
    const end = Date.now() + patience;
    while (!attempt(this.player)) {
      if (this.errors.length || Date.now() > end) {
        const shown = this.player.getVisibleText();
        const reason = explain?.(this.player);
        const problem = `There is no ${what}${reason ? `: ${reason}` : ''}.`;
        throw new Error([problem, ...this.errors, 'Shown:', shown].join('\n'));
      }
      await new Promise(resolve => setTimeout(resolve, 30));
    }
  }
}

/** Each test has a sandbox and a phone of its own. */
export const test = base.extend<Options & {sandbox: Sandbox; phone: Phone}>({
  platform: ['android', {option: true}],
  // oxlint-disable-next-line no-empty-pattern
  sandbox: async ({}, provide) => {
    const sandbox = await startSandbox();
    // Else the season's message covers what a test is about.
    sandbox.world.unreadPopupPlayerIds.clear();
    await provide(sandbox);
    await sandbox.close();
    expect(sandbox.world.auditMoney()).toEqual([]);
  },
  phone: async ({platform, sandbox}, provide, info) => {
    await initializeYoga();
    const phone = new Phone(platform, sandbox);
    await provide(phone);
    // For whoever wants to see where it stood.
    if (info.errors.length) writeFileSync(info.outputPath('screen.html'), phone.inspectScreen().page);
    phone.end();
    if (!info.errors.length) expect(phone.errors).toEqual([]);
  },
});

export {expect};
