import {renderHook} from '@testing-library/react-native';

import {navigation} from '@/platform/navigation';
import {useTrackPendingPayments} from '@/screens/shared/pendingPayments/useTrackPendingPayments';
import {selectPendingPayments, store} from '@/store';
import {sleep} from '@/utils';

import {wrapper} from './providers';

/** Longer than any request or search takes, by a time that passes at once. */
const patience = 60 * 60_000;

/** Waits as long as somebody would who has no more to do. */
export async function pollUntil(isSo: () => boolean) {
  for (let waited = 0; !isSo() && waited < patience; waited += 500) await sleep(500);
}

type Question = {buttons: {onPress?: () => void}[]};

/** Looks for payments beside their pages, as the lobby does, and notes what it tells and what players are asked. */
export function trackPendingPayments() {
  const shownMessages: string[] = [];
  const shownPrompts: string[] = [];
  const open = new Map<string, Question>();
  const showOverlay = jest.spyOn(navigation, 'showOverlay');
  const show = showOverlay.getMockImplementation();
  showOverlay.mockImplementation(async layout => {
    const {i18nKey, autoDismiss, content} = (layout.inputs ?? {}) as {
      i18nKey?: unknown;
      autoDismiss?: boolean;
      content?: {i18nKey: string};
    };
    // Nothing else stays that long.
    if (autoDismiss === false) shownMessages.push(String(i18nKey));
    if (content?.i18nKey.startsWith('openPayments')) {
      shownPrompts.push(content.i18nKey);
      open.set(layout.id ?? '', layout.inputs as Question);
    }
    return show ? show(layout) : '';
  });
  const dismissOverlay = jest.spyOn(navigation, 'dismissOverlay').mockImplementation(async id => {
    open.delete(id);
  });
  const {unmount} = renderHook(useTrackPendingPayments, {wrapper});

  return {
    shownMessages,
    shownPrompts,
    /** Whether a question stands on the screen. */
    isPromptOpen: () => open.size > 0,
    /** Presses the button that pays all the same. */
    payAgain() {
      const [[id, {buttons}] = ['', {buttons: []}]] = open;
      open.delete(id);
      buttons.at(-1)?.onPress?.();
    },
    waitUntilSettled: () => pollUntil(() => !selectPendingPayments(store.getState()).length),
    stop() {
      unmount();
      dismissOverlay.mockRestore();
      if (show) showOverlay.mockImplementation(show);
    },
  };
}
