import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {Platform} from 'react-native';

import {getOptions, useOptionsVersion} from './instances';
import {ScreenHost} from './ScreenHost';
import {createStackNavigator} from './stackNavigator';
import {SCREEN} from './tree';

const Navigator = createStackNavigator();

const screenOptions = ({route}: {route: {key: string}}): NativeStackNavigationOptions => {
  const {dismissible, gestureEnabled, layout} = getOptions(route.key);
  return {
    headerShown: false,
    contentStyle: {backgroundColor: layout.backgroundColor},
    animation: Platform.OS === 'android' ? 'slide_from_right' : 'default',
    gestureEnabled: dismissible !== false,
    // From version 26 on, iPhones let a screen go aside wherever a finger moves across; before, at its edge only.
    fullScreenGestureEnabled: gestureEnabled === false ? false : undefined,
    orientation: layout.orientation,
  };
};

export function Stack() {
  useOptionsVersion();
  return (
    <Navigator.Navigator screenOptions={screenOptions}>
      <Navigator.Screen name={SCREEN} component={ScreenHost} />
    </Navigator.Navigator>
  );
}
