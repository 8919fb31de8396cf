import {useSyncExternalStore} from 'react';

import {getCurrentTree, onTreeRendered} from './container';
import {isOverlay} from './overlayStore';
import {getPresentation} from './findRoutes';

/** Returns how the screen with this `instanceId` is presented. This determines which command closes it. */
export const useScreenPresentation = (id: string) =>
  useSyncExternalStore(onTreeRendered, () =>
    isOverlay(id) ? 'overlay' : getPresentation(getCurrentTree(), id),
  );
