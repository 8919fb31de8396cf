import {renderHook} from '@testing-library/react-native';

import {navigation} from '@/platform/navigation';
import {useTrackPendingPayments} from '@/screens/shared/pendingPayments/useTrackPendingPayments';
import {selectPendingPayments, store} from '@/store';
import {sleep} from '@/utils';

import {wrapper} from './providers';

/** Duration in milliseconds. Longer than any request or lookup takes. */
const maxWait = 60 * 60_000;

/** Waits up to an hour of fake time for the condition. */
export async function pollUntil(condition: () => boolean) {
  for (let waited = 0; !condition() && waited < maxWait; waited += 500) await sleep(500);
}

type PopupInputs = {buttons: {onPress?: () => void}[]};

/**
 * Runs `useTrackPendingPayments`, as the lobby does, and records the banners and popups about pending payments. Calls
 * `onMessage` with the translation key of each banner.
 */
export function trackPendingPayments(onMessage?: (i18nKey: string) => void) {
  const shownMessages: string[] = [];
  const shownPrompts: string[] = [];
  const openPrompts = new Map<string, PopupInputs>();
  const showOverlay = jest.spyOn(navigation, 'showOverlay');
  const originalShowOverlay = showOverlay.getMockImplementation();
  showOverlay.mockImplementation(async layout => {
    const {i18nKey, autoDismiss, content} = (layout.inputs ?? {}) as {
      i18nKey?: unknown;
      autoDismiss?: boolean;
      content?: {i18nKey: string};
    };
    // Ignore banners that close automatically, because the ones about pending payments stay open.
    if (autoDismiss === false) {
      shownMessages.push(String(i18nKey));
      onMessage?.(String(i18nKey));
    }
    if (content?.i18nKey.startsWith('openPayments')) {
      shownPrompts.push(content.i18nKey);
      openPrompts.set(layout.id ?? '', layout.inputs as PopupInputs);
    }
    return originalShowOverlay ? originalShowOverlay(layout) : '';
  });
  const dismissOverlay = jest.spyOn(navigation, 'dismissOverlay').mockImplementation(async id => {
    openPrompts.delete(id);
  });
  const {unmount} = renderHook(useTrackPendingPayments, {wrapper});

  return {
    /** Translation keys of the banners that were shown. */
    shownMessages,
    /** Translation keys of the popups that warned about paying twice. */
    shownPrompts,
    isPromptOpen: () => openPrompts.size > 0,
    /** Confirms the warning about paying twice. */
    payAgain() {
      const [[id, {buttons}] = ['', {buttons: []}]] = openPrompts;
      openPrompts.delete(id);
      buttons.at(-1)?.onPress?.();
    },
    waitUntilSettled: () => pollUntil(() => !selectPendingPayments(store.getState()).length),
    stop() {
      unmount();
      dismissOverlay.mockRestore();
      if (originalShowOverlay) showOverlay.mockImplementation(originalShowOverlay);
    },
  };
}
