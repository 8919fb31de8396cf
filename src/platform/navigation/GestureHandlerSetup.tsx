import {useState} from 'react';
import {Platform, View} from 'react-native';
import {Gesture, GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler';

/**
 * Lets gestures cancel button presses on iOS. For that, Gesture Handler adds a recognizer to the root view. It looks
 * for the root view when a gesture is attached, but can't find it from a hidden tab. Swiping a carousel there would
 * also press the button under the finger. So this component attaches a disabled gesture to a visible view first.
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
