import {useState} from 'react';
import {Platform, View} from 'react-native';
import {Gesture, GestureDetector, GestureHandlerRootView} from 'react-native-gesture-handler';

/**
 * On iPhones, gestures take the finger from a button only once their package knows the window. It looks for that around
 * whatever gets a gesture, and finds none around what is drawn out of sight, such as other tabs: who turned a page there
 * pressed it, too. So something in sight gets a gesture first.
 */
export function GestureWindow() {
  const [none] = useState(() => Gesture.Tap().enabled(false));
  if (Platform.OS !== 'ios') return null;
  return (
    <GestureHandlerRootView style={{position: 'absolute'}}>
      <GestureDetector gesture={none}>
        <View />
      </GestureDetector>
    </GestureHandlerRootView>
  );
}
