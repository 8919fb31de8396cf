import {useSyncExternalStore} from 'react';
import {Platform} from 'react-native';

import {isLight} from '../isLight';
import {getCurrentTree, onTreeRendered} from './container';
import {onOptionsChange, getOptions, useOptions} from './instances';
import {onOverlaysChange, getOverlayStatusBarStyle} from './overlayStore';
import {getScreens, getVisibleStack} from './tree';

function style() {
  const ofOverlay = getOverlayStatusBarStyle();
  if (ofOverlay) return ofOverlay;

  const tree = getCurrentTree();
  // Above a sheet iOS shows nothing but black.
  if (Platform.OS === 'ios' && tree.routes.at(-1)?.params?.isSheet) return 'light';
  const {statusBar, topBar, layout} = getOptions(getScreens(getVisibleStack(tree)).at(-1)?.key);
  const isBarBeneath = topBar.visible !== false && topBar.background;
  const beneath = isBarBeneath ? topBar.background?.color.dark : layout.backgroundColor;
  return statusBar.style ?? (isLight(beneath) ? 'dark' : 'light');
}

function onChange(reader: () => void) {
  const stops = [onTreeRendered, onOptionsChange, onOverlaysChange].map(listen => listen(reader));
  return () => stops.forEach(stop => stop());
}

/** The clock, signal and battery: in a style in which they can be read on what the player sees. */
export function useStatusBar() {
  const {visible} = useOptions().statusBar;
  return {style: useSyncExternalStore(onChange, style, style), isHidden: visible === false};
}
