import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {Platform} from 'react-native';

import {getOptions, useOptionsVersion} from './instances';
import {ScreenHost} from './ScreenHost';
import {createStackNavigator} from './stackNavigator';
import {SCREEN} from './tree';

const Navigator = createStackNavigator();

const getScreenOptions = ({route}: {route: {key: string}}): NativeStackNavigationOptions => {
  const {dismissible, gestureEnabled, layout} = getOptions(route.key);
  return {
    headerShown: false,
    contentStyle: {backgroundColor: layout.backgroundColor},
    animation: Platform.OS === 'android' ? 'slide_from_right' : 'default',
    gestureEnabled: dismissible !== false,
    // Since iOS 26, players can swipe back from anywhere on the screen by default. `false` limits this to the edge.
    fullScreenGestureEnabled: gestureEnabled === false ? false : undefined,
    orientation: layout.orientation,
  };
};

export function Stack() {
  // Re-render when options change. `getScreenOptions` doesn't subscribe to them.
  useOptionsVersion();
  return (
    <Navigator.Navigator screenOptions={getScreenOptions}>
      <Navigator.Screen name={SCREEN} component={ScreenHost} />
    </Navigator.Navigator>
  );
}
