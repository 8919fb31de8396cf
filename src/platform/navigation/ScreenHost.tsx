import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import {useDeferredValue, useEffect, useState, type ReactNode} from 'react';
import {Platform} from 'react-native';
import {SafeAreaInsetsContext, useSafeAreaInsets} from 'react-native-safe-area-context';

import {useRerenderOnResize} from '../dimensions';
import {VisibilityGroupItem, VisibilityGroup} from '../visibility';
import {useRerenderOnTimeZoneChange} from '../timeZone';
import {getCurrentTree, onTreeRendered} from './container';
import {getScreenInstance, useOptions} from './instances';
import {KeyboardAvoidingScreen, useHasTabBar} from './KeyboardAvoidingArea';
import {getBlockingOverlay} from './overlayStore';
import {SafeArea} from './SafeArea';
import {tabBarHeight} from './sizes';
import {TopBar} from './TopBar';
import {useStaleTouchGuard} from './touches';
import {isCovered} from './findRoutes';
import {findTopScreen} from './tree';

type Props = {route: {key: string}; navigation: NavigationProp<ParamListBase>};

/** Renders a screen's registered component below its top bar. */
export function ScreenHost({route, navigation}: Props) {
  useRerenderOnResize();
  useRerenderOnTimeZoneChange();
  const [{Component, inputs, componentId, instanceId}] = useState(() => getScreenInstance(route.key));
  // Delay covered screens and hidden tabs until the visible screen has rendered.
  const shouldRender = useDeferredValue(true, navigation.isFocused());
  const isFirstScreen = navigation.getState().routes[0]?.key === route.key;

  return (
    <ScreenArea screenKey={route.key}>
      <TopBar screenKey={route.key} componentId={componentId} canGoBack={!isFirstScreen} />
      <KeyboardAvoidingScreen screenKey={route.key}>
        <AreaBelowTopBar screenKey={route.key}>
          <CoveredScreenObserver screenId={instanceId}>
            {shouldRender && <Component {...inputs} componentId={componentId} instanceId={instanceId} />}
          </CoveredScreenObserver>
        </AreaBelowTopBar>
      </KeyboardAvoidingScreen>
    </ScreenArea>
  );
}

/** Measures the safe area of the screen, and leaves space for the tab bar. */
function ScreenArea({screenKey, children}: {screenKey: string; children: ReactNode}) {
  const {backgroundColor} = useOptions(screenKey).layout;
  const insets = useSafeAreaInsets();
  // Use only this screen's own options so that its lists keep their height and scroll position when another screen
  // hides the tab bar.
  const hasTabBar = useHasTabBar(screenKey);
  const staleTouchGuard = useStaleTouchGuard(
    () => !getBlockingOverlay() && findTopScreen(getCurrentTree())?.key === screenKey,
  );
  return (
    // `SafeArea` uses these insets until it has measured its own. The tab bar already covers the bottom inset.
    <SafeAreaInsetsContext value={hasTabBar ? {...insets, bottom: 0} : insets}>
      <SafeArea
        {...staleTouchGuard}
        style={{backgroundColor, marginBottom: hasTabBar ? tabBarHeight + insets.bottom : 0}}
      >
        {children}
      </SafeArea>
    </SafeAreaInsetsContext>
  );
}

/** Sets the top inset to 0 below a top bar, because the bar already includes the inset. */
function AreaBelowTopBar({screenKey, children}: {screenKey: string; children: ReactNode}) {
  const insets = useSafeAreaInsets();
  const {visible = true} = useOptions(screenKey).topBar;
  return (
    <SafeAreaInsetsContext value={visible ? {...insets, top: 0} : insets}>{children}</SafeAreaInsetsContext>
  );
}

/**
 * Lets a covered screen pause its animations and countdowns. Not used on iOS, where a swipe can reveal the screen at
 * any time.
 */
function CoveredScreenObserver({screenId, children}: {screenId: string; children: ReactNode}) {
  const [visibility] = useState(() => new VisibilityGroup());
  useEffect(() => {
    if (Platform.OS === 'ios') return undefined;
    return onTreeRendered(() => {
      const visibleItems = isCovered(getCurrentTree(), screenId) ? [] : [0];
      visibility.setVisibleItems(visibleItems);
    });
  }, [visibility, screenId]);
  return (
    <VisibilityGroupItem group={visibility} index={0}>
      {children}
    </VisibilityGroupItem>
  );
}
