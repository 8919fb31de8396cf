import {useSyncExternalStore} from 'react';

import {getVisibleHeaderBottom, onVisibleHeaderChange} from '@/components/modalHeader/headers';
import {navigation} from '@/platform/navigation';
import {scaledWidth} from '@/theme';
import {ifNotched} from '@/utils/device';
import {isIOS} from '@/utils/platform';

function getOffsetBelowHeader() {
  const {statusBarHeight, topBarHeight} = navigation.constants();
  // On iOS screens without a top bar, banners start where the top bar would end.
  if (isIOS() && topBarHeight <= 0) return scaledWidth(ifNotched(54, 45));
  return Math.max(statusBarHeight + topBarHeight, getVisibleHeaderBottom());
}

/** Returns the distance from the top of the screen to the bottom of the top bar or modal header, in points. */
export const useOffsetBelowHeader = () =>
  useSyncExternalStore(onVisibleHeaderChange, getOffsetBelowHeader, getOffsetBelowHeader);
