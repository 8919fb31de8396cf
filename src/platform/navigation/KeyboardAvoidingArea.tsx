import {NavigationContext, useIsFocused} from '@react-navigation/native';
import {createContext, use, useEffect, useState, type PropsWithChildren} from 'react';
import {StyleSheet, View, type KeyboardMetrics, type ViewProps} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {useRerenderOnResize} from '../dimensions';
import {keyboard} from '../keyboard';
import {getKeyboardOverlap} from './getKeyboardOverlap';
import {useOptions} from './instances';
import {useHasBlockingOverlay} from './overlayStore';
import {BottomInsetView} from './BottomInsetView';
import {getBottomTabsHeight} from './sizes';

/** How much of the app the keyboard covers, in points. */
const KeyboardOverlapContext = createContext(0);
/** How far scroll views may extend below the safe area, in points. */
const BottomInsetContext = createContext(0);

/**
 * In points. Android's three-button navigation bar is at least this tall. Shorter bars are gesture bars, and content
 * can scroll behind them.
 */
const BUTTON_BAR_HEIGHT = 40;

/**
 * Returns how far a scroll view should extend below the safe area, in points. Returns 0 if it doesn't end at the bottom
 * of the screen.
 */
export function useBottomInset(isAtScreenEnd: boolean) {
  const bottomInset = use(BottomInsetContext);
  return isAtScreenEnd ? bottomInset : 0;
}

/** Wraps the whole app and measures how much of it the keyboard covers. */
export function AppWindow({
  children,
  ...touchHandlers
}: PropsWithChildren<Pick<ViewProps, 'onTouchStart' | 'onTouchEnd' | 'onTouchCancel'>>) {
  const window = useRerenderOnResize();
  const {bottom} = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  const [keyboardMetrics, setKeyboardMetrics] = useState<KeyboardMetrics>();
  useEffect(() => {
    const unsubscribers = [
      keyboard.onShow(({endCoordinates}) => setKeyboardMetrics(endCoordinates)),
      keyboard.onHide(() => setKeyboardMetrics(undefined)),
    ];
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, []);

  const appMetrics = {height, windowHeight: window.height, bottomInset: bottom};
  const keyboardOverlap = keyboardMetrics ? getKeyboardOverlap(keyboardMetrics, appMetrics) : 0;

  return (
    <View
      {...touchHandlers}
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      style={styles.window}
    >
      <KeyboardOverlapContext value={keyboardOverlap}>{children}</KeyboardOverlapContext>
    </View>
  );
}

type Props = PropsWithChildren<{
  /** Distance between the bottom of this area and the bottom of the app, in points. */
  heightBelow?: number;
  avoidsKeyboard?: boolean;
}>;

/**
 * Keeps its children above the keyboard and the bottom system bar. Wraps every screen, popup, and drawer. To extend a
 * background color behind the bar, use `getBottomInsetStyle`.
 */
export function KeyboardAvoidingArea({heightBelow = 0, avoidsKeyboard = true, children}: Props) {
  const appOverlap = use(KeyboardOverlapContext);
  const {bottom} = useSafeAreaInsets();
  const keyboardOverlap = avoidsKeyboard ? Math.max(0, appOverlap - heightBelow) : 0;
  const canScrollBehindBar = keyboardOverlap === 0 && bottom < BUTTON_BAR_HEIGHT;
  return (
    <BottomInsetView barHeight={bottom} keyboardOverlap={keyboardOverlap}>
      <BottomInsetContext value={canScrollBehindBar ? bottom : 0}>{children}</BottomInsetContext>
    </BottomInsetView>
  );
}

/** Returns whether the tab bar is visible below this screen. */
export function useHasTabBar(screenKey: string) {
  const {visible = true} = useOptions(screenKey).bottomTabs;
  if (!visible) return false;
  return use(NavigationContext)?.getParent()?.getState().type === 'tab';
}

/** Avoids the keyboard only while the screen is visible, not in a hidden tab or behind a popup. */
export function KeyboardAvoidingScreen({screenKey, children}: PropsWithChildren<{screenKey: string}>) {
  const hasTabBar = useHasTabBar(screenKey);
  const isFocused = useIsFocused();
  const isCovered = useHasBlockingOverlay();
  return (
    <KeyboardAvoidingArea
      heightBelow={hasTabBar ? getBottomTabsHeight() : 0}
      avoidsKeyboard={isFocused && !isCovered}
    >
      {children}
    </KeyboardAvoidingArea>
  );
}

const styles = StyleSheet.create({window: {flex: 1, overflow: 'hidden'}});
