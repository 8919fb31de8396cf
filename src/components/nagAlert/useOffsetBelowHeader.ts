import {useSyncExternalStore} from 'react';

import {getVisibleHeaderBottom, onVisibleHeaderChange} from '@/components/modalHeader/headers';
import {navigation} from '@/platform/navigation';
import {scaledWidth} from '@/theme';
import {ifNotched} from '@/utils/device';
import {isIOS} from '@/utils/platform';

function getRestingOffset() {
  const {statusBarHeight, topBarHeight} = navigation.constants();
  if (isIOS() && topBarHeight <= 0) return scaledWidth(ifNotched(54, 45));
  return Math.max(statusBarHeight + topBarHeight, getVisibleHeaderBottom());
}

/** Just below the title bar or a modal's header, or where it would end on an iPhone whose screen has none. */
export const useOffsetBelowHeader = () =>
  useSyncExternalStore(onVisibleHeaderChange, getRestingOffset, getRestingOffset);
