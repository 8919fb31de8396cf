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
import {GestureWindow} from './GestureWindow';
import {useOptions} from './instances';
import {ClientWindow} from './KeyboardAvoidingArea';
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

/** Everything that the client shows. It fills its parent. */
export function NavigationRoot() {
  // Before anyone can give a command to what is half gone.
  useLayoutEffect(
    () => () => {
      handleContainerUnmounted();
      void clearOverlays();
    },
    [],
  );

  return (
    <SafeArea initialMetrics={initialWindowMetrics}>
      <Surroundings />
      <GestureWindow />
      <ClientWindow {...touchHandlers}>
        <Screens />
        <Overlays />
      </ClientWindow>
    </SafeArea>
  );
}

function Surroundings() {
  const insets = useSafeAreaInsets();
  useEffect(() => setInsets(insets), [insets]);
  return Platform.OS === 'android' ? <AndroidStatusBar /> : null;
}

/** iPhones ask the screens instead, and would take this for a mistake. */
function AndroidStatusBar() {
  const {style, isHidden} = useStatusBar();
  return <StatusBar barStyle={`${style}-content`} hidden={isHidden} />;
}

/** The engine's own background is light, and in sight before the first screen is. */
function useTheme() {
  const {backgroundColor} = useOptions().layout;
  return useMemo(() => {
    const {colors, ...theme} = DefaultTheme;
    return {...theme, colors: {...colors, background: String(backgroundColor ?? 'transparent')}};
  }, [backgroundColor]);
}

function Screens() {
  // Here it subscribes after the engine, which the system would else ask first. That knows neither popups nor screens that
  // can't be left, and may be mounted later than the rest: only once the system's bars are measured.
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
