import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';

import {useOptions} from './instances';
import {Stack} from './Stack';
import {createStackNavigator} from './stackNavigator';
import {Tabs} from './Tabs';
import {MODAL, STACK, TABS, type Route} from './tree';

const Navigator = createStackNavigator();

const rootOptions: NativeStackNavigationOptions = {animation: 'none'};

const modalOptions = ({route: {params}}: {route: Pick<Route, 'params'>}): NativeStackNavigationOptions => ({
  animation: 'slide_from_bottom',
  presentation: params?.isSheet ? 'modal' : 'fullScreenModal',
});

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
