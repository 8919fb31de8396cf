import {useEffect, useState} from 'react';
import {Dimensions, StyleSheet, View} from 'react-native';
import {useReducedMotion} from 'react-native-reanimated';

import {getAppSize} from '../dimensions';
import {recordLayoutChange} from '../touchable/doubleTaps';
import {useHasJustChanged} from '../touchable/useHasJustChanged';
import {MIN_TOUCH_SIZE} from '../touchable/useTouchArea';
import {getCurrentTree, onTreeRendered} from './container';
import {useIsCoveredByOverlay} from './overlayStore';
import {touchState} from './touches';
import {countStepsBack, getVisibleStack} from './tree';

/** Differs whenever another screen is in sight, be it one of another tab. */
function readPlace() {
  const tree = getCurrentTree();
  return `${getVisibleStack(tree)?.key} ${countStepsBack(tree)}`;
}

/** What comes later hasn't been brought by the last touch, in milliseconds. */
const longestWay = 1000;

/**
 * A second half falls beside the first, so whoever scrolls the new screen or presses another tab at once can do so. What
 * comes unexpectedly is shielded whole: any tap was meant for what stood there before.
 */
function shieldedArea() {
  const {x, y, time} = touchState.lastTouch;
  // The first screen comes to nobody's finger.
  if (time === -Infinity) return undefined;
  if (performance.now() - time >= longestWay) return StyleSheet.absoluteFill;
  // In a wide window the client is a column in the middle.
  const besideClient = (Dimensions.get('window').width - getAppSize().width) / 2;
  return [styles.beside, {left: x - besideClient - MIN_TOUCH_SIZE, top: y - MIN_TOUCH_SIZE}];
}

// Android would leave out a view that draws nothing.
const Shield = () => <View collapsable={false} style={useState(shieldedArea)[0]} />;

/** Lies over the screens for a moment when one has come or gone: the second half of a tap was meant for neither. */
export function TapShield() {
  const [place, setPlace] = useState(readPlace);
  useEffect(() => onTreeRendered(() => setPlace(readPlace())), []);
  // Popups keep taps away while they fade, but who wants less motion sees them go at once.
  const isStill = useReducedMotion();
  const isCovered = useIsCoveredByOverlay();
  const layout = `${place} ${isStill && isCovered}`;
  useEffect(recordLayoutChange, [layout]);
  return useHasJustChanged(layout) && <Shield key={layout} />;
}

const styles = StyleSheet.create({
  beside: {position: 'absolute', width: 2 * MIN_TOUCH_SIZE, height: 2 * MIN_TOUCH_SIZE},
});
