import {useSyncExternalStore} from 'react';

import {getCurrentTree, onTreeRendered} from './container';
import {isOverlay} from './overlayStore';
import {getPresentation} from './tree';

/** Where a screen stands, by its instance id: that decides how it can be left. */
export const useScreenPresentation = (id: string) =>
  useSyncExternalStore(onTreeRendered, () =>
    isOverlay(id) ? 'overlay' : getPresentation(getCurrentTree(), id),
  );
