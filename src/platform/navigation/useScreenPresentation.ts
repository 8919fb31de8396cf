import {useSyncExternalStore} from 'react';

import {currentTree, onTreeDrawn} from './container';
import {isOverlay} from './overlayStore';
import {placeOf} from './tree';

/** Where a screen stands, by its instance id: that decides how it can be left. */
export const useScreenPresentation = (id: string) =>
  useSyncExternalStore(onTreeDrawn, () => (isOverlay(id) ? 'overlay' : placeOf(currentTree(), id)));
