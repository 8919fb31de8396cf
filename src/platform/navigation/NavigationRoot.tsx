import {DefaultTheme, NavigationContainer} from '@react-navigation/native';
import {useEffect, useLayoutEffect, useMemo} from 'react';
import {Platform, StatusBar} from 'react-native';
import {initialWindowMetrics, useSafeAreaInsets} from 'react-native-safe-area-context';

import {
  handleContainerMounted,
  containerRef,
  handleContainerUnmounted,
  handleTreeRendered,
} from './container';
import {GestureHandlerSetup} from './GestureHandlerSetup';
import {useOptions} from './instances';
import {AppWindow} from './KeyboardAvoidingArea';
import {Layer} from './Layer';
import {Overlays} from './Overlays';
import {clearOverlays, useIsCoveredByOverlay} from './overlayStore';
import {RootAndModals} from './RootAndModals';
import {SafeArea} from './SafeArea';
import {setInsets} from './sizes';
import {TapShield} from './TapShield';
import {touchHandlers} from './touches';
import {useBackButtonHandler} from './useBackButtonHandler';
import {useStatusBar} from './useStatusBar';

/** Renders all screens, modals, and overlays of the app. Fills its parent. */
export function NavigationRoot() {
  // Resets in a layout effect, so that no command can reach a container that is unmounting.
  useLayoutEffect(
    () => () => {
      handleContainerUnmounted();
      void clearOverlays();
    },
    [],
  );

  return (
    <SafeArea initialMetrics={initialWindowMetrics}>
      <SystemBars />
      <GestureHandlerSetup />
      <AppWindow {...touchHandlers}>
        <Screens />
        <Overlays />
      </AppWindow>
    </SafeArea>
  );
}

/** Saves the heights of the OS's bars for `navigation.constants()`, and styles the status bar of Android. */
function SystemBars() {
  const insets = useSafeAreaInsets();
  useEffect(() => setInsets(insets), [insets]);
  return Platform.OS === 'android' ? <AndroidStatusBar /> : null;
}

/** On iOS, `RootAndModals` styles the status bar, and React Native's `StatusBar` would log an error. */
function AndroidStatusBar() {
  const {style, isHidden} = useStatusBar();
  return <StatusBar barStyle={`${style}-content`} hidden={isHidden} />;
}

/** Replaces React Navigation's light background, which would be visible before the first screen renders. */
function useTheme() {
  const {backgroundColor} = useOptions().layout;
  return useMemo(() => {
    const {colors, ...theme} = DefaultTheme;
    return {...theme, colors: {...colors, background: String(backgroundColor ?? 'transparent')}};
  }, [backgroundColor]);
}

function Screens() {
  // Android calls the newest back button listener first. This effect runs after the one of `NavigationContainer`, whose
  // listener would ignore popups and screens that can't be dismissed. In `NavigationRoot`, this effect could run first,
  // because `SafeArea` renders its children only when the insets are known.
  useBackButtonHandler();
  return (
    <Layer isCovered={useIsCoveredByOverlay()}>
      <NavigationContainer
        ref={containerRef}
        theme={useTheme()}
        onReady={handleContainerMounted}
        onStateChange={handleTreeRendered}
        documentTitle={{enabled: false}}
      >
        <RootAndModals />
      </NavigationContainer>
      <TapShield />
    </Layer>
  );
}
