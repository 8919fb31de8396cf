import {useEffect, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {FullWindowOverlay} from 'react-native-screens';

import {useFreshSizes} from '../dimensions';
import {useTimeZone} from '../timeZone';
import {screenInstance, useOptions} from './instances';
import {KeyboardRoom} from './KeyboardRoom';
import {Layer} from './Layer';
import {overlaysCommitted, takesTouches, useOverlays, type Overlay} from './overlayStore';

export function Overlays() {
  const overlays = useOverlays();
  useEffect(() => overlaysCommitted(overlays), [overlays]);
  if (!overlays.length) return null;

  const drawn = overlays.map(overlay => <OverlayHost key={overlay.key} overlay={overlay} />);
  if (Platform.OS !== 'ios') return drawn;
  // Modals on iOS lie above everything that the client draws itself. Beside a banner the screens are still read out.
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={overlays.some(takesTouches)}>
      {drawn}
    </FullWindowOverlay>
  );
}

function OverlayHost({overlay}: {overlay: Overlay}) {
  useFreshSizes();
  useTimeZone();
  const [{Component, inputs, componentId, instanceId}] = useState(() => screenInstance(overlay.key));
  const {componentBackgroundColor} = useOptions(overlay.key).layout;
  const isBarrier = takesTouches(overlay);
  const content = <Component {...inputs} componentId={componentId} instanceId={instanceId} />;

  return (
    <View
      pointerEvents={isBarrier ? 'auto' : 'box-none'}
      style={[StyleSheet.absoluteFill, {backgroundColor: componentBackgroundColor}]}
    >
      {isBarrier ? (
        <Layer isCovered={false}>
          <KeyboardRoom>{content}</KeyboardRoom>
        </Layer>
      ) : (
        content
      )}
    </View>
  );
}
