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
import {clearOverlays, useHasBlockingOverlay} from './overlayStore';
import {RootAndModals} from './RootAndModals';
import {SafeArea} from './SafeArea';
import {setInsets} from './sizes';
import {TapShield} from './TapShield';
import {touchHandlers} from './touches';
import {useBackButtonHandler} from './useBackButtonHandler';
import {useStatusBarStyle} from './useStatusBarStyle';

/** Renders all screens, modals, and overlays of the app. Fills its parent. */
export function NavigationRoot() {
  // Layout effects clean up immediately on unmount. With `useEffect`, a command could still use the unmounted
  // container.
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

/** Saves the insets for `navigation.constants()`. On Android, also sets the status bar style. */
function SystemBars() {
  const insets = useSafeAreaInsets();
  useEffect(() => setInsets(insets), [insets]);
  return Platform.OS === 'android' ? <AndroidStatusBar /> : null;
}

/** Android only. On iOS, `StatusBar` would log an error, so `RootAndModals` sets the style. */
const AndroidStatusBar = () => <StatusBar barStyle={`${useStatusBarStyle()}-content`} />;

/** Replaces React Navigation's light background, which would be visible before the first screen renders. */
function useNavigationTheme() {
  const {backgroundColor} = useOptions().layout;
  return useMemo(() => {
    const {colors, ...theme} = DefaultTheme;
    return {...theme, colors: {...colors, background: String(backgroundColor ?? 'transparent')}};
  }, [backgroundColor]);
}

function Screens() {
  // Android calls the last registered back button listener first. React Navigation's listener ignores popups, so
  // register ours later, in a parent of `NavigationContainer`. Parent effects run after child effects.
  useBackButtonHandler();
  return (
    <Layer isCovered={useHasBlockingOverlay()}>
      <NavigationContainer
        ref={containerRef}
        theme={useNavigationTheme()}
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
