import {renderHook} from '@testing-library/react-native';

import {navigation} from '@/platform/navigation';
import {useFollowPayments} from '@/screens/shared/openPayments/useFollowPayments';
import {selectOpenPayments, store} from '@/store';
import {sleep} from '@/utils';

import {wrapper} from './providers';

/** Longer than any request or search takes, by a time that passes at once. */
const patience = 60 * 60_000;

/** Waits as long as somebody would who has no more to do. */
export async function waitLong(isSo: () => boolean) {
  for (let waited = 0; !isSo() && waited < patience; waited += 500) await sleep(500);
}

/** Looks for payments beside their pages, as the lobby does, and notes what it tells. */
export function followPayments() {
  const told: string[] = [];
  const showOverlay = jest.spyOn(navigation, 'showOverlay');
  const show = showOverlay.getMockImplementation();
  showOverlay.mockImplementation(async layout => {
    const {i18nKey, autoDismiss} = (layout.inputs ?? {}) as {i18nKey?: unknown; autoDismiss?: boolean};
    // Nothing else stays that long.
    if (autoDismiss === false) told.push(String(i18nKey));
    return show ? show(layout) : '';
  });
  const {unmount} = renderHook(useFollowPayments, {wrapper});

  return {
    told,
    untilSettled: () => waitLong(() => !selectOpenPayments(store.getState()).length),
    stop() {
      unmount();
      if (show) showOverlay.mockImplementation(show);
    },
  };
}
