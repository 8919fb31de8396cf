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
  /** Disables the button until the popup's `children` enable it through `PopupButtonDisableContext`. */
  useControlledDisabledState?: boolean;
};

export type PopupProps = {
  title?: TextOrKey;
  content?: TextOrKey;
  body?: TextOrKey;
  /** One row per line. A tab separates the two cells of a row. */
  table?: TextOrKey;
  children?: ReactNode;
  buttons?: PopupButton[];
  buttonAlignment?: ButtonAlignments;
  /**
   * Set this for actions that can't be undone. Disables the buttons for a moment after the popup opens so that a slow
   * double tap can't press them.
   */
  isIrreversible?: boolean;
};

export type NagAlertProps = {
  type: NagAlertTypes;
  /** If this is a list, the first key that has a translation is used. */
  i18nKey?: string | string[];
  additionalOptions?: Record<string, unknown>;
  /** Extra text on a separate line, such as player names. */
  detail?: string;
  autoDismiss?: boolean;
  overrideTitleBarOffset?: boolean;
  disableDismiss?: boolean;
  /**
   * Keeps the banner open when a modal closes or the player leaves the screen. Set this for messages that stay
   * relevant, such as the result of a payment.
   */
  disableModalDismiss?: boolean;
  errorCode?: string | number;
  nagAlertId?: string;
  options?: NavigationOptions;
};

/** Logs a screen view in analytics. The name combines the screen and the message, such as `@general/popup-usr.64`. */
export function logMessageView(screenClass: string, ...details: string[]) {
  const screenName = [screenClass, ...details.filter(Boolean)].join('-');
  void analytics.logScreenView({screenName, screenClass});
}

export function showPopup({popupId, ...popup}: PopupProps & {popupId?: string}) {
  const screen = NAVIGATION_SCREENS.GENERAL.POPUP;
  const heading = popup.title ?? popup.content ?? '';
  const {messageCode} = getI18nKeyIdentifier(typeof heading === 'string' ? heading : heading.i18nKey);
  logMessageView(screen, messageCode);
  // The keyboard would cover the popup's buttons.
  Keyboard.dismiss();
  void navigation.showOverlay({
    id: popupId,
    name: screen,
    inputs: {...popup},
    options: {
      // The popup dims the status bar, so use light text.
      statusBar: {style: 'light'},
      overlay: {interceptTouchOutside: true},
    },
  });
}

/** Closes the popup if it's still open. */
export function closePopup(popupId: string) {
  navigation.dismissOverlay(popupId).catch(() => {});
}

export function showNagAlert({nagAlertId, options, ...banner}: NagAlertProps) {
  // Otherwise, the failure banner would reappear when the success banner closes.
  if (banner.type === NagAlertTypes.SUCCESS) clearFailure();
  const screen = NAVIGATION_SCREENS.GENERAL.NAG_ALERT;
  const {messageCode} = getI18nKeyIdentifier(banner.i18nKey);
  logMessageView(screen, banner.type, messageCode);
  void navigation.showOverlay({
    id: nagAlertId,
    name: screen,
    inputs: banner,
    options: {overlay: {interceptTouchOutside: false}, ...options},
  });
}

const failureBannerId = '@nagAlerts/failure';

type ShownFailure = {
  /** Whether the banner closes when the player leaves the screen or starts a new action. */
  isTiedToScreen: boolean;
  unsubscribers: Unsubscribe[];
};
let shownFailure: ShownFailure | undefined;

type Failure = Parameters<typeof getNagAlertMessage>[0]['error'];

type FailureBanner = Partial<NagAlertProps> & {
  /** Translation key for errors without their own message. */
  defaultKey?: string;
};

/** Shows an error banner, replacing the previous one. Ignores errors from requests sent before a logout. */
export function showFailure(error: Failure, {defaultKey, ...banner}: FailureBanner = {}) {
  if (error instanceof PlayerChangedError) return;
  clearFailure();
  const isOutcomeUnknown = unknownOutcomeErrors.includes(Object(error).errorCode);
  const failure: ShownFailure = {
    isTiedToScreen: !banner.disableModalDismiss && !isOutcomeUnknown,
    unsubscribers: [],
  };
  shownFailure = failure;
  if (failure.isTiedToScreen) void clearOnScreenChange(failure);
  if (isOfflineError(error) && !banner.i18nKey) clearWhenBackOnline(failure);
  showNagAlert({
    ...getNagAlertMessage({error: toDisplayedError(error), defaultKey}),
    ...banner,
    disableModalDismiss: true,
    nagAlertId: failureBannerId,
  });
}

async function clearOnScreenChange(failure: ShownFailure) {
  // The current screen may already be closing. The banner must stay open when the next screen appears, so subscribe
  // after that.
  await Promise.resolve();
  await navigation.waitForNavigation();
  if (failure !== shownFailure) return;
  failure.unsubscribers.push(
    navigation.addListener('componentDidAppear', ({kind, instanceId}) => {
      // Overlays and top bar components emit this event too.
      if (kind === 'screen' && navigation.isInView(instanceId)) clearFailure();
    }),
    navigation.addListener('modalAttemptedToDismiss', clearFailure),
  );
}

/** Time in milliseconds. Gives the player time to read the message if the connection returns immediately. */
const minOfflineBannerTime = 2000;

function clearWhenBackOnline(failure: ShownFailure) {
  const minTimePassed = sleep(minOfflineBannerTime);
  const unsubscribe = onBackOnline(async () => {
    await minTimePassed;
    if (failure === shownFailure) clearFailure();
  });
  failure.unsubscribers.push(unsubscribe);
}

export const isOfflineError = (error: unknown) => error instanceof NoResponseError && network.isOffline;

/** Replaces network errors with an offline message if the device is offline. */
export const toDisplayedError = (error: Failure): Failure =>
  isOfflineError(error) ? {errorCode: 'localErrors.offline'} : error;

export function clearFailure() {
  if (!shownFailure) return;
  shownFailure.unsubscribers.forEach(unsubscribe => unsubscribe());
  shownFailure = undefined;
  navigation.dismissOverlay(failureBannerId).catch(() => {});
}

/**
 * Call this when the player starts a new action. Closes the failure banner, unless it must stay visible, for example
 * because a payment is unconfirmed.
 */
export function clearPageFailure() {
  if (shownFailure?.isTiedToScreen) clearFailure();
}

/** Closes the keyboard and the failure banner, even if `clearPageFailure` would keep it open. */
export function prepareForSubmit() {
  Keyboard.dismiss();
  clearFailure();
}
