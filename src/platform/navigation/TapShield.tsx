import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useReducedMotion} from 'react-native-reanimated';

import {useIsMoving} from '../touchable/useIsMoving';
import {currentTree, onTreeDrawn} from './container';
import {useIsCoveredByOverlay} from './overlayStore';
import {countStepsBack, shownStack} from './tree';

/** Differs whenever another screen is in sight, be it one of another tab. */
function readPlace() {
  const tree = currentTree();
  return `${shownStack(tree)?.key} ${countStepsBack(tree)}`;
}

/** Lies over the screens for a moment when one has come or gone: the second half of a tap was meant for neither. */
export function TapShield() {
  const [place, setPlace] = useState(readPlace);
  useEffect(() => onTreeDrawn(() => setPlace(readPlace())), []);
  // Popups keep taps away while they fade, but who wants less motion sees them go at once.
  const isStill = useReducedMotion();
  const isCovered = useIsCoveredByOverlay();
  const isMoving = useIsMoving(`${place} ${isStill && isCovered}`);
  // Android would leave out a view that draws nothing.
  return isMoving && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
