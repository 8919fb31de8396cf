import {useSyncExternalStore} from 'react';
import {Platform} from 'react-native';

import {isLight} from '../isLight';
import {getCurrentTree, onTreeRendered} from './container';
import {onOptionsChange, getOptions} from './instances';
import {onOverlaysChange, getOverlayStatusBarStyle} from './overlayStore';
import {findTopScreen} from './tree';

function getStatusBarStyle() {
  const overlayStyle = getOverlayStatusBarStyle();
  if (overlayStyle) return overlayStyle;

  const tree = getCurrentTree();
  const isSheetOpen = tree.routes.at(-1)?.params?.isSheet;
  // On iOS, the area above a sheet is black, so the status bar text must be light.
  if (Platform.OS === 'ios' && isSheetOpen) return 'light';

  const {statusBar, topBar, layout} = getOptions(findTopScreen(tree)?.key);
  if (statusBar.style) return statusBar.style;
  const topBarColor = topBar.visible === false ? undefined : topBar.background?.color.dark;
  const background = topBarColor ?? layout.backgroundColor;
  return isLight(background) ? 'dark' : 'light';
}

function subscribeToStyleChanges(listener: () => void) {
  const unsubscribers = [onTreeRendered, onOptionsChange, onOverlaysChange].map(onChange =>
    onChange(listener),
  );
  return () => unsubscribers.forEach(unsubscribe => unsubscribe());
}

/** Returns a status bar style that contrasts with the visible screen. */
export const useStatusBarStyle = () =>
  useSyncExternalStore(subscribeToStyleChanges, getStatusBarStyle, getStatusBarStyle);
