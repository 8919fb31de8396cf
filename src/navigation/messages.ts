import type {ReactNode} from 'react';
import {Keyboard} from 'react-native';

import {unknownOutcomeErrors} from '@/constants/errorCodes';
import {NagAlertTypes, type ButtonAlignments, type ButtonTypes} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {analytics} from '@/platform/analytics';
import {navigation} from '@/platform/navigation';
import type {NavigationOptions, Unsubscribe} from '@/platform/navigation/types';
import {network, onBackOnline} from '@/platform/network';
import {PlayerChangedError, NoResponseError} from '@/utils/errors';
import {getI18nKeyIdentifier, getNagAlertMessage} from '@/utils/messages';
import type {TextOrKey} from '@/utils/texts';
import {sleep} from '@/utils/timing';

export type PopupButton = {
  type: ButtonTypes;
  text: TextOrKey;
  onPress?: () => void;
  disabled?: boolean;
  /** The button follows a flag that the popup's own content sets, and starts disabled. */
  useControlledDisabledState?: boolean;
};

export type PopupProps = {
  title?: TextOrKey;
  content?: TextOrKey;
  body?: TextOrKey;
  /** A row per line, its two cells parted by a tab. */
  table?: TextOrKey;
  children?: ReactNode;
  buttons?: PopupButton[];
  buttonAlignment?: ButtonAlignments;
  /** An answer can't be taken back, so even the second half of a slow double tap must not give it. */
  isIrreversible?: boolean;
};

export type NagAlertProps = {
  type: NagAlertTypes;
  /** Of a list, the first key that has a text is shown. */
  i18nKey?: string | string[];
  additionalOptions?: Record<string, unknown>;
  /** Whom or what it is about, on a line of its own. */
  detail?: string;
  autoDismiss?: boolean;
  overrideTitleBarOffset?: boolean;
  disableDismiss?: boolean;
  /**
   * Any modal that closes takes the banner along, and any page that is left takes along its failure, but for this: what
   * speaks of more than its page needs it, such as of a payment.
   */
  disableModalDismiss?: boolean;
  errorCode?: string | number;
  nagAlertId?: string;
  options?: NavigationOptions;
};

const transparent = {componentBackgroundColor: 'transparent'};

/** Message views are named after the message. */
export function logMessageView(screenClass: string, ...details: string[]) {
  const screenName = [screenClass, ...details.filter(Boolean)].join('-');
  void analytics.logScreenView({screenName, screenClass});
}

export function showPopup({popupId, ...popup}: PopupProps & {popupId?: string}) {
  const screen = NAVIGATION_SCREENS.GENERAL.POPUP;
  const named = popup.title ?? popup.content ?? '';
  const {messageCode} = getI18nKeyIdentifier(typeof named === 'string' ? named : named.i18nKey);
  logMessageView(screen, messageCode);
  // It would cover the popup's buttons.
  Keyboard.dismiss();
  void navigation.showOverlay({
    id: popupId,
    name: screen,
    inputs: {...popup},
    // It darkens what lies behind.
    options: {layout: transparent, statusBar: {style: 'light'}, overlay: {interceptTouchOutside: true}},
  });
}

/** For a question whose occasion is over before it is answered. */
export function closePopup(popupId: string) {
  navigation.dismissOverlay(popupId).catch(() => {});
}

export function showNagAlert({nagAlertId, options, ...banner}: NagAlertProps) {
  // Beneath a success it would come to light again, and nobody knew of what it speaks.
  if (banner.type === NagAlertTypes.SUCCESS) clearFailure();
  const screen = NAVIGATION_SCREENS.GENERAL.NAG_ALERT;
  const {messageCode} = getI18nKeyIdentifier(banner.i18nKey);
  logMessageView(screen, banner.type, messageCode);
  void navigation.showOverlay({
    id: nagAlertId,
    name: screen,
    inputs: banner,
    options: {layout: transparent, overlay: {interceptTouchOutside: false}, ...options},
  });
}

const failureBanner = '@nagAlerts/failure';

/** The failure that was told last, with what watches over its page. */
let told: {isOfPage: boolean; stops: Unsubscribe[]} | undefined;

/**
 * A failure's banner stays for long. It goes by itself when its page is left, when a button begins something new there and
 * when a success is told; whatever else makes it out of date calls this.
 */
export function clearFailure() {
  if (!told) return;
  told.stops.forEach(stop => stop());
  told = undefined;
  navigation.dismissOverlay(failureBanner).catch(() => {});
}

/** Its own page may close as it is told: then it belongs to the one beneath, where it is read. */
async function clearWithPage(failure: typeof told) {
  await Promise.resolve();
  await navigation.waitForNavigation();
  if (!failure || failure !== told) return;
  failure.stops.push(
    navigation.addListener('componentDidAppear', ({kind, instanceId}) => {
      // Overlays and the contents of a top bar appear as well.
      if (kind === 'screen' && navigation.isInView(instanceId)) clearFailure();
    }),
    navigation.addListener('modalAttemptedToDismiss', clearFailure),
  );
}

type Failure = Parameters<typeof getNagAlertMessage>[0]['error'];

/** Nobody has refused anything, and neither support nor other words can help. */
export const isOfflineError = (error: unknown) => error instanceof NoResponseError && network.isOffline;

/** What to tell the player of it. */
export const toDisplayedError = (error: Failure): Failure =>
  isOfflineError(error) ? {errorCode: 'localErrors.offline'} : error;

/** In milliseconds. A gap may end as soon as it is told, and nobody would know why their press led to nothing. */
const readingTime = 2000;

type FailureBanner = Partial<NagAlertProps> & {
  /** For errors without a text of their own. */
  defaultKey?: string;
};

/** Says what went wrong, in place of what went wrong before; never to another player than the one who asked. */
export function showFailure(error: Failure, {defaultKey, ...banner}: FailureBanner = {}) {
  if (error instanceof PlayerChangedError) return;
  clearFailure();
  const speaksOfMore = unknownOutcomeErrors.includes(Object(error).errorCode);
  const isOfPage = !banner.disableModalDismiss && !speaksOfMore;
  told = {isOfPage, stops: []};
  if (told.isOfPage) void clearWithPage(told);
  const isOffline = isOfflineError(error) && !banner.i18nKey;
  if (isOffline) {
    const failure = told;
    const hasBeenRead = sleep(readingTime);
    const clear = () => void hasBeenRead.then(() => failure === told && clearFailure());
    told.stops.push(onBackOnline(clear));
  }
  showNagAlert({
    ...getNagAlertMessage({error: toDisplayedError(error), defaultKey}),
    ...banner,
    disableModalDismiss: true,
    nagAlertId: failureBanner,
  });
}

/** For what begins something new on the page, or leads to the next step there. What speaks of more is still true. */
export function clearPageFailure() {
  if (told?.isOfPage) clearFailure();
}

/** Clears the page for the answer that is asked for. Buttons with a label do so by themselves. */
export function prepareForSubmit() {
  Keyboard.dismiss();
  clearFailure();
}
