import {useEffect, useState, type PropsWithChildren} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {FullWindowOverlay} from 'react-native-screens';

import {appState, type AppStateName} from '../appState';
import {useRerenderOnResize} from '../dimensions';
import {useRerenderOnTimeZoneChange} from '../timeZone';
import {getScreenInstance, useOptions} from './instances';
import {KeyboardAvoidingArea} from './KeyboardAvoidingArea';
import {Layer} from './Layer';
import {
  getCoveringOverlay,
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
  const coveringOverlay = overlays.findLast(interceptsTouches);
  return overlays.map(overlay => (
    <OverlayLayer key={overlay.key} coversScreens={overlay === coveringOverlay}>
      <OverlayHost overlay={overlay} />
    </OverlayLayer>
  ));
}

type OverlayLayerProps = PropsWithChildren<{
  /** Hides the screens and the other overlays from VoiceOver on iOS. */
  coversScreens: boolean;
}>;

/** Waits until the app is in the foreground. Banners would time out unseen, and iOS may have no window for overlays. */
function OverlayLayer(props: OverlayLayerProps) {
  const hasBeenInForeground = useHasBeenInForeground();
  if (!hasBeenInForeground) return null;
  return Platform.OS === 'ios' ? <IosOverlayWindow {...props} /> : props.children;
}

/** Adds the overlay to the iOS window itself, because iOS shows modals above all views of the app. */
function IosOverlayWindow({coversScreens, children}: OverlayLayerProps) {
  // Toggling `collapsable` adds or removes a native parent view. React Native then moves the overlay to its new parent,
  // and `FullWindowOverlay` adds itself to the window again, in front of a modal that has opened since.
  const isCollapsable = useRaiseCount() % 2 === 0;
  return (
    <View collapsable={isCollapsable}>
      <FullWindowOverlay unstable_accessibilityContainerViewIsModal={coversScreens}>
        {children}
      </FullWindowOverlay>
    </View>
  );
}

/** Becomes true when the app is first in the foreground after the component has mounted. */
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
  const {componentBackgroundColor} = useOptions(overlay.key).layout;
  const staleTouchGuard = useStaleTouchGuard(() => getCoveringOverlay() === overlay);
  const content = <Component {...inputs} componentId={componentId} instanceId={instanceId} />;
  const style = [StyleSheet.absoluteFill, {backgroundColor: componentBackgroundColor}];

  if (!interceptsTouches(overlay)) {
    return (
      <View pointerEvents="box-none" style={style}>
        {content}
      </View>
    );
  }
  return (
    <View {...staleTouchGuard} pointerEvents="auto" style={style}>
      <Layer isCovered={false}>
        <KeyboardAvoidingArea>{content}</KeyboardAvoidingArea>
      </Layer>
    </View>
  );
}
