import {NavigationContext, useIsFocused} from '@react-navigation/native';
import {createContext, use, useEffect, useState, type PropsWithChildren} from 'react';
import {StyleSheet, View, type KeyboardMetrics, type ViewProps} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {useRerenderOnResize} from '../dimensions';
import {keyboard} from '../keyboard';
import {getKeyboardOverlap} from './getKeyboardOverlap';
import {useOptions} from './instances';
import {useIsCoveredByOverlay} from './overlayStore';
import {BottomInsetView} from './BottomInsetView';
import {getBottomTabsHeight} from './sizes';

const Covered = createContext(0);
const LowerEdge = createContext(0);

/** The system's three buttons take so much. Whatever scrolled behind them couldn't be told apart from them. */
const BUTTONS = 40;

/** How much further down goes what scrolls at the end of a screen: on behind the system's own bar. */
export function useBottomInset(endsScreen: boolean) {
  const height = use(LowerEdge);
  return endsScreen ? height : 0;
}

/** The client's part of the screen, and how much of that the keyboard covers. */
export function ClientWindow({
  children,
  ...touches
}: PropsWithChildren<Pick<ViewProps, 'onTouchStart' | 'onTouchEnd' | 'onTouchCancel'>>) {
  const window = useRerenderOnResize();
  const {bottom} = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  const [shown, setShown] = useState<KeyboardMetrics>();
  useEffect(() => {
    const subscriptions = [
      keyboard.onShow(({endCoordinates}) => setShown(endCoordinates)),
      keyboard.onHide(() => setShown(undefined)),
    ];
    return () => subscriptions.forEach(unsubscribe => unsubscribe());
  }, []);

  const client = {height, windowHeight: window.height, bottomInset: bottom};
  const covered = shown ? getKeyboardOverlap(shown, client) : 0;

  return (
    <View
      {...touches}
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      style={styles.window}
    >
      <Covered value={covered}>{children}</Covered>
    </View>
  );
}

type RoomProps = PropsWithChildren<{
  /** Of what already stands between the window's end and what is inside. */
  heightBelow?: number;
  isNeeded?: boolean;
}>;

/**
 * Ends above the keyboard and the system's own bar. Every screen, popup and drawer stands in one, so none has to know of
 * either. `toLowerEdge` of the theme colours what lies beneath the bar.
 */
export function KeyboardAvoidingArea({heightBelow = 0, isNeeded = true, children}: RoomProps) {
  const covered = use(Covered);
  const {bottom} = useSafeAreaInsets();
  const keyboard = isNeeded ? Math.max(0, covered - heightBelow) : 0;
  return (
    <BottomInsetView edge={bottom} keyboard={keyboard}>
      <LowerEdge value={keyboard || bottom >= BUTTONS ? 0 : bottom}>{children}</LowerEdge>
    </BottomInsetView>
  );
}

/** Whether the bar of tabs lies over this screen's lower end. */
export function useHasTabs(screenKey: string) {
  const {visible = true} = useOptions(screenKey).bottomTabs;
  return visible && use(NavigationContext)?.getParent()?.getState().type === 'tab';
}

/** The screen beneath a popup stays as it is, and so do those of other tabs. */
export function KeyboardAvoidingScreen({screenKey, children}: PropsWithChildren<{screenKey: string}>) {
  const hasTabs = useHasTabs(screenKey);
  const isFocused = useIsFocused();
  const isCovered = useIsCoveredByOverlay();
  return (
    <KeyboardAvoidingArea
      heightBelow={hasTabs ? getBottomTabsHeight() : 0}
      isNeeded={isFocused && !isCovered}
    >
      {children}
    </KeyboardAvoidingArea>
  );
}

const styles = StyleSheet.create({window: {flex: 1, overflow: 'hidden'}});
