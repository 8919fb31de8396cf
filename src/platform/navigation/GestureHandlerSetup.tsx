import {useState} from 'react';
import {Platform, View} from 'react-native';
import {Gesture, GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler';

/**
 * Lets gestures cancel button presses on iOS so that swiping a carousel doesn't press the button under the finger.
 *
 * Gesture Handler sets this up when the first gesture is attached, but fails if that gesture is in a hidden tab. This
 * component attaches a disabled gesture to a visible view before the tabs mount.
 */
export function GestureHandlerSetup() {
  const [disabledGesture] = useState(() => Gesture.Tap().enabled(false));
  if (Platform.OS !== 'ios') return null;
  return (
    <GestureHandlerRootView style={{position: 'absolute'}}>
      <GestureDetector gesture={disabledGesture}>
        <View />
      </GestureDetector>
    </GestureHandlerRootView>
  );
}
