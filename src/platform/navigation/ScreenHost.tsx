import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import {useDeferredValue, useEffect, useState, type ReactNode} from 'react';
import {Platform} from 'react-native';
import {SafeAreaInsetsContext, useSafeAreaInsets} from 'react-native-safe-area-context';

import {useRerenderOnResize} from '../dimensions';
import {VisibilityGroupItem, VisibilityGroup} from '../visibility';
import {useRerenderOnTimeZoneChange} from '../timeZone';
import {getCurrentTree, onTreeRendered} from './container';
import {getScreenInstance, useOptions} from './instances';
import {KeyboardAvoidingScreen, useHasTabs} from './KeyboardAvoidingArea';
import {getCoveringOverlay} from './overlayStore';
import {SafeArea} from './SafeArea';
import {tabBarHeight} from './sizes';
import {TopBar} from './TopBar';
import {useStaleTouchGuard} from './touches';
import {isCovered, findTopScreen} from './tree';

type Props = {route: {key: string}; navigation: NavigationProp<ParamListBase>};

/** The one component the engine knows: it shows whichever was registered under the screen's name. */
export function ScreenHost({route, navigation}: Props) {
  useRerenderOnResize();
  useRerenderOnTimeZoneChange();
  const [{Component, inputs, componentId, instanceId}] = useState(() => getScreenInstance(route.key));
  // What the player sees is drawn first, other tabs and covered screens right after it.
  const isDue = useDeferredValue(true, navigation.isFocused());
  const isLowest = navigation.getState().routes[0]?.key === route.key;

  return (
    <Background screenKey={route.key}>
      <TopBar screenKey={route.key} componentId={componentId} canGoBack={!isLowest} />
      <KeyboardAvoidingScreen screenKey={route.key}>
        <BelowTopBar screenKey={route.key}>
          <Uncovered screenId={instanceId}>
            {isDue && <Component {...inputs} componentId={componentId} instanceId={instanceId} />}
          </Uncovered>
        </BelowTopBar>
      </KeyboardAvoidingScreen>
    </Background>
  );
}

/**
 * A modal that leaves a strip of the screen beneath in sight has no status bar to keep clear of. Above the bar of tabs a
 * screen keeps its size while another one hides that bar: a list that grew would let go of its lowest rows.
 */
function Background({screenKey, children}: {screenKey: string; children: ReactNode}) {
  const {backgroundColor} = useOptions(screenKey).layout;
  const insets = useSafeAreaInsets();
  const hasTabs = useHasTabs(screenKey);
  const lateTouches = useStaleTouchGuard(
    () => !getCoveringOverlay() && findTopScreen(getCurrentTree())?.key === screenKey,
  );
  return (
    // Until it has been measured it would end so much higher.
    <SafeAreaInsetsContext value={hasTabs ? {...insets, bottom: 0} : insets}>
      <SafeArea
        {...lateTouches}
        style={{backgroundColor, marginBottom: hasTabs ? tabBarHeight + insets.bottom : 0}}
      >
        {children}
      </SafeArea>
    </SafeAreaInsetsContext>
  );
}

/** A top bar keeps clear of the status bar already. */
function BelowTopBar({screenKey, children}: {screenKey: string; children: ReactNode}) {
  const insets = useSafeAreaInsets();
  const {visible = true} = useOptions(screenKey).topBar;
  return (
    <SafeAreaInsetsContext value={visible ? {...insets, top: 0} : insets}>{children}</SafeAreaInsetsContext>
  );
}

/** Lets a screen rest beneath others. On iPhones a finger may draw these aside at any time, and look at it. */
function Uncovered({screenId, children}: {screenId: string; children: ReactNode}) {
  const [parts] = useState(() => new VisibilityGroup());
  useEffect(() => {
    if (Platform.OS === 'ios') return undefined;
    return onTreeRendered(() => parts.setVisibleItems(isCovered(getCurrentTree(), screenId) ? [] : [0]));
  }, [parts, screenId]);
  return (
    <VisibilityGroupItem group={parts} index={0}>
      {children}
    </VisibilityGroupItem>
  );
}
