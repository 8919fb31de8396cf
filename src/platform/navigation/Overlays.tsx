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

export function Overlays() {
  const overlays = useOverlays();
  useEffect(() => handleOverlaysRendered(overlays), [overlays]);
  const barrier = overlays.findLast(interceptsTouches);
  return overlays.map(overlay => (
    <AboveModals key={overlay.key} isBarrier={overlay === barrier}>
      <OverlayHost overlay={overlay} />
    </AboveModals>
  ));
}

type AboveModalsProps = PropsWithChildren<{isBarrier: boolean}>;

function AboveModals(props: AboveModalsProps) {
  if (!useHasBeenInFront()) return null;
  return Platform.OS === 'ios' ? <InWindow {...props} /> : props.children;
}

/**
 * Modals on iOS lie above everything that the client draws itself, unless it joins the window after them. So each overlay
 * does that by itself; beside a banner the screens are still read out.
 */
function InWindow({isBarrier, children}: AboveModalsProps) {
  // It joins the window anew, on top, when it moves into another native view. One that may collapse isn't there at all.
  const mayCollapse = useRaiseCount() % 2 === 0;
  return (
    <View collapsable={mayCollapse}>
      <FullWindowOverlay unstable_accessibilityContainerViewIsModal={isBarrier}>{children}</FullWindowOverlay>
    </View>
  );
}

/**
 * What is told while the client is in the background waits there for the player: a banner's time would pass unseen, and
 * on iOS there may be no window to join.
 */
function useHasBeenInFront() {
  const [hasBeen, setHasBeen] = useState(() => appState.current() !== 'background');
  useEffect(() => {
    if (hasBeen) return;
    const notice = (state: AppStateName) => setHasBeen(state !== 'background');
    notice(appState.current());
    return appState.onChange(notice);
  }, [hasBeen]);
  return hasBeen;
}

function OverlayHost({overlay}: {overlay: Overlay}) {
  useRerenderOnResize();
  useRerenderOnTimeZoneChange();
  const [{Component, inputs, componentId, instanceId}] = useState(() => getScreenInstance(overlay.key));
  const {componentBackgroundColor} = useOptions(overlay.key).layout;
  const isBarrier = interceptsTouches(overlay);
  const lateTouches = useStaleTouchGuard(() => getCoveringOverlay() === overlay);
  const content = <Component {...inputs} componentId={componentId} instanceId={instanceId} />;

  return (
    <View
      {...(isBarrier && lateTouches)}
      pointerEvents={isBarrier ? 'auto' : 'box-none'}
      style={[StyleSheet.absoluteFill, {backgroundColor: componentBackgroundColor}]}
    >
      {isBarrier ? (
        <Layer isCovered={false}>
          <KeyboardAvoidingArea>{content}</KeyboardAvoidingArea>
        </Layer>
      ) : (
        content
      )}
    </View>
  );
}
