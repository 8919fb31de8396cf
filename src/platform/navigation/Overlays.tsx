import {useEffect, useState, type PropsWithChildren} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {FullWindowOverlay} from 'react-native-screens';

import {appState, type AppStateName} from '../appState';
import {useRerenderOnResize} from '../dimensions';
import {useRerenderOnTimeZoneChange} from '../timeZone';
import {getScreenInstance} from './instances';
import {KeyboardAvoidingArea} from './KeyboardAvoidingArea';
import {Layer} from './Layer';
import {
  getBlockingOverlay,
  handleOverlaysRendered,
  interceptsTouches,
  useOverlays,
  useRaiseCount,
  type Overlay,
} from './overlayStore';
import {useStaleTouchGuard} from './touches';

/** Renders popups, drawers, and banners above all screens and modals. */
export function Overlays() {
  const overlays = useOverlays();
  useEffect(() => handleOverlaysRendered(overlays), [overlays]);
  const blockingOverlay = overlays.findLast(interceptsTouches);
  return overlays.map(overlay => (
    <OverlayLayer key={overlay.key} isBlocking={overlay === blockingOverlay}>
      <OverlayHost overlay={overlay} />
    </OverlayLayer>
  ));
}

type OverlayLayerProps = PropsWithChildren<{
  /** If true, VoiceOver ignores everything behind this overlay. */
  isBlocking: boolean;
}>;

/**
 * Delays the overlay until the app is in the foreground. In the background, banners would time out unseen, and iOS may
 * have no window for overlays.
 */
function OverlayLayer(props: OverlayLayerProps) {
  const hasBeenInForeground = useHasBeenInForeground();
  if (!hasBeenInForeground) return null;
  return Platform.OS === 'ios' ? <IosOverlayWindow {...props} /> : props.children;
}

/** Adds the overlay directly to the iOS window so that it appears in front of open modals. */
function IosOverlayWindow({isBlocking, children}: OverlayLayerProps) {
  // Toggling `collapsable` moves the overlay to another native parent. It then adds itself to the iOS window again, in
  // front of newer modals.
  const isCollapsable = useRaiseCount() % 2 === 0;
  return (
    <View collapsable={isCollapsable}>
      <FullWindowOverlay unstable_accessibilityContainerViewIsModal={isBlocking}>
        {children}
      </FullWindowOverlay>
    </View>
  );
}

function useHasBeenInForeground() {
  const [hasBeenInForeground, setHasBeenInForeground] = useState(() => appState.current() !== 'background');
  useEffect(() => {
    if (hasBeenInForeground) return;
    const update = (state: AppStateName) => setHasBeenInForeground(state !== 'background');
    update(appState.current());
    return appState.onChange(update);
  }, [hasBeenInForeground]);
  return hasBeenInForeground;
}

function OverlayHost({overlay}: {overlay: Overlay}) {
  useRerenderOnResize();
  useRerenderOnTimeZoneChange();
  const [{Component, inputs, componentId, instanceId}] = useState(() => getScreenInstance(overlay.key));
  const staleTouchGuard = useStaleTouchGuard(() => getBlockingOverlay() === overlay);
  const content = <Component {...inputs} componentId={componentId} instanceId={instanceId} />;

  if (!interceptsTouches(overlay)) {
    return (
      <View pointerEvents="box-none" style={StyleSheet.absoluteFill}>
        {content}
      </View>
    );
  }
  return (
    <View {...staleTouchGuard} pointerEvents="auto" style={StyleSheet.absoluteFill}>
      <Layer isCovered={false}>
        <KeyboardAvoidingArea>{content}</KeyboardAvoidingArea>
      </Layer>
    </View>
  );
}
