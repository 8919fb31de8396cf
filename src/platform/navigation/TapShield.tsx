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

/** Returns an ID that changes when another screen becomes visible, including screens in other tabs. */
function getVisibleScreenId() {
  const tree = getCurrentTree();
  return `${getVisibleStack(tree)?.key} ${countStepsBack(tree)}`;
}

/** Time in milliseconds. If a screen appears later than this after a tap, the tap probably didn't open it. */
const maxOpeningTime = 1000;

/**
 * Returns the style of the blocked area. If a tap opened the screen, only the area around the tap is blocked so that
 * the player can use the rest immediately. If the screen opened unexpectedly, the whole screen is blocked.
 */
function getShieldStyle() {
  const {x, y, time} = touchState.lastTouch;
  const hasTouched = time !== -Infinity;
  if (!hasTouched) return undefined;
  if (performance.now() - time >= maxOpeningTime) return StyleSheet.absoluteFill;
  // Touch positions are relative to the window. In wide windows, the app is centered.
  const appLeft = (Dimensions.get('window').width - getAppSize().width) / 2;
  return [styles.aroundTap, {left: x - appLeft - MIN_TOUCH_SIZE, top: y - MIN_TOUCH_SIZE}];
}

function Shield() {
  const [style] = useState(getShieldStyle);
  // Prevents view flattening, which would remove this empty view.
  return <View collapsable={false} style={style} />;
}

/**
 * Blocks touches for a moment after a screen has opened or closed. Otherwise, the second tap of a double tap could
 * press something on the new screen.
 */
export function TapShield() {
  const [screenId, setScreenId] = useState(getVisibleScreenId);
  useEffect(() => onTreeRendered(() => setScreenId(getVisibleScreenId())), []);
  // A closing popup blocks touches while it fades out. With reduced motion, it closes immediately, so the shield blocks
  // touches instead.
  const isMotionReduced = useReducedMotion();
  const isCovered = useHasBlockingOverlay();
  const layout = `${screenId} ${isMotionReduced && isCovered}`;
  useEffect(recordLayoutChange, [layout]);
  return useHasJustChanged(layout) && <Shield key={layout} />;
}

const styles = StyleSheet.create({
  aroundTap: {position: 'absolute', width: 2 * MIN_TOUCH_SIZE, height: 2 * MIN_TOUCH_SIZE},
});
