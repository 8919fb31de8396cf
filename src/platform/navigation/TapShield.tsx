import {useEffect, useState} from 'react';
import {Dimensions, StyleSheet, View} from 'react-native';
import {useReducedMotion} from 'react-native-reanimated';

import {getAppSize} from '../dimensions';
import {recordLayoutChange} from '../touchable/doubleTaps';
import {useHasJustChanged} from '../touchable/useHasJustChanged';
import {MIN_TOUCH_SIZE} from '../touchable/useTouchArea';
import {getCurrentTree, onTreeRendered} from './container';
import {useHasBlockingOverlay} from './overlayStore';
import {touchState} from './touches';
import {countStepsBack, getVisibleStack} from './tree';

/** Returns a string that changes when another screen becomes visible, also if that is in another tab. */
function getVisibleScreenId() {
  const tree = getCurrentTree();
  return `${getVisibleStack(tree)?.key} ${countStepsBack(tree)}`;
}

/** In milliseconds. If a screen appears later than this, the last tap probably didn't open it. */
const maxOpeningTime = 1000;

/**
 * Returns the area in which a second tap could land. If the last tap opened the screen, that is only around this tap,
 * so that the player can scroll or press a tab immediately. If the screen opened unexpectedly, it's the whole screen.
 */
function getShieldStyle() {
  const {x, y, time} = touchState.lastTouch;
  const hasTouched = time !== -Infinity;
  if (!hasTouched) return undefined;
  if (performance.now() - time >= maxOpeningTime) return StyleSheet.absoluteFill;
  // In a wide window, the app is a column in the center.
  const appLeft = (Dimensions.get('window').width - getAppSize().width) / 2;
  return [styles.aroundTap, {left: x - appLeft - MIN_TOUCH_SIZE, top: y - MIN_TOUCH_SIZE}];
}

function Shield() {
  const [style] = useState(getShieldStyle);
  // View flattening would remove this empty view.
  return <View collapsable={false} style={style} />;
}

/**
 * Blocks touches for a moment after a screen has opened or closed. Otherwise the second half of a double tap would
 * press something on the screen that is now visible.
 */
export function TapShield() {
  const [screenId, setScreenId] = useState(getVisibleScreenId);
  useEffect(() => onTreeRendered(() => setScreenId(getVisibleScreenId())), []);
  // Popups block touches while they fade out. With reduced motion they disappear at once, so the shield is needed.
  const isMotionReduced = useReducedMotion();
  const isCovered = useHasBlockingOverlay();
  const layout = `${screenId} ${isMotionReduced && isCovered}`;
  useEffect(recordLayoutChange, [layout]);
  return useHasJustChanged(layout) && <Shield key={layout} />;
}

const styles = StyleSheet.create({
  aroundTap: {position: 'absolute', width: 2 * MIN_TOUCH_SIZE, height: 2 * MIN_TOUCH_SIZE},
});
