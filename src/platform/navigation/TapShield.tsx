import {useEffect, useState} from 'react';
import {Dimensions, StyleSheet, View} from 'react-native';
import {useReducedMotion} from 'react-native-reanimated';

import {windowSize} from '../dimensions';
import {noteMove} from '../touchable/doubleTaps';
import {useHasJustChanged} from '../touchable/useHasJustChanged';
import {TOUCH_SIZE} from '../touchable/useTouchArea';
import {currentTree, onTreeDrawn} from './container';
import {useIsCoveredByOverlay} from './overlayStore';
import {touchState} from './touches';
import {countStepsBack, shownStack} from './tree';

/** Differs whenever another screen is in sight, be it one of another tab. */
function readPlace() {
  const tree = currentTree();
  return `${shownStack(tree)?.key} ${countStepsBack(tree)}`;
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
  const besideClient = (Dimensions.get('window').width - windowSize().width) / 2;
  return [styles.beside, {left: x - besideClient - TOUCH_SIZE, top: y - TOUCH_SIZE}];
}

// Android would leave out a view that draws nothing.
const Shield = () => <View collapsable={false} style={useState(shieldedArea)[0]} />;

/** Lies over the screens for a moment when one has come or gone: the second half of a tap was meant for neither. */
export function TapShield() {
  const [place, setPlace] = useState(readPlace);
  useEffect(() => onTreeDrawn(() => setPlace(readPlace())), []);
  // Popups keep taps away while they fade, but who wants less motion sees them go at once.
  const isStill = useReducedMotion();
  const isCovered = useIsCoveredByOverlay();
  const layout = `${place} ${isStill && isCovered}`;
  useEffect(noteMove, [layout]);
  return useHasJustChanged(layout) && <Shield key={layout} />;
}

const styles = StyleSheet.create({
  beside: {position: 'absolute', width: 2 * TOUCH_SIZE, height: 2 * TOUCH_SIZE},
});
