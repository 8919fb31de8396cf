import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';

import {currentTree} from './container';
import {optionsOf, useOptions} from './instances';
import {Stack} from './Stack';
import {createStackNavigator} from './stackNavigator';
import {Tabs} from './Tabs';
import {modalsOf, MODAL, screensOf, STACK, TABS} from './tree';

const Navigator = createStackNavigator();

const rootOptions: NativeStackNavigationOptions = {animation: 'none'};

function modalOptions({route}: {route: {key: string}}): NativeStackNavigationOptions {
  const modal = modalsOf(currentTree()).find(({key}) => key === route.key);
  const isDismissible = optionsOf(modal && screensOf(modal).at(-1)?.key).dismissible !== false;
  return {
    animation: 'slide_from_bottom',
    // A sheet can be pulled down, a full screen can't.
    presentation: isDismissible ? 'modal' : 'fullScreenModal',
  };
}

export function RootAndModals() {
  const {backgroundColor} = useOptions().layout;
  return (
    <Navigator.Navigator screenOptions={{headerShown: false, contentStyle: {backgroundColor}}}>
      <Navigator.Screen name="nothingYet" component={NothingYet} options={rootOptions} />
      <Navigator.Screen name={STACK} component={Stack} options={rootOptions} />
      <Navigator.Screen name={TABS} component={Tabs} options={rootOptions} />
      <Navigator.Screen name={MODAL} component={Stack} options={modalOptions} />
    </Navigator.Navigator>
  );
}

const NothingYet = () => null;
