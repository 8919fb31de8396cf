import type {NavigationState, ParamListBase} from '@react-navigation/native';
import type {NativeStackNavigationOptions, NativeStackNavigationProp} from '@react-navigation/native-stack';
import {Platform} from 'react-native';
import {SafeAreaInsetsContext, useSafeAreaInsets} from 'react-native-safe-area-context';

import {getOptions, useOptions} from './instances';
import {raiseOverlays} from './overlayStore';
import {Stack} from './Stack';
import {createStackNavigator} from './stackNavigator';
import {Tabs} from './Tabs';
import {asTree, MODAL, getScreens, STACK, TABS, type Route} from './tree';
import {useModalGestureLock} from './useModalGestureLock';
import {useStatusBar} from './useStatusBar';

const Navigator = createStackNavigator();

const rootOptions: NativeStackNavigationOptions = {animation: 'none'};

type Props = {route: Pick<Route, 'key' | 'params'>; navigation: {getState(): NavigationState}};

/** Whether a sheet can be pulled down is up to the screen that it shows by now. */
function modalOptions({route: {key, params}, navigation}: Props): NativeStackNavigationOptions {
  const modal = asTree(navigation.getState()).routes.find(route => route.key === key);
  const {dismissible, gestureEnabled} = getOptions(getScreens(modal).at(-1)?.key);
  return {
    animation: 'slide_from_bottom',
    presentation: params?.isSheet ? 'modal' : 'fullScreenModal',
    gestureEnabled: dismissible !== false && gestureEnabled !== false,
  };
}

type ModalProps = Pick<Props, 'route'> & {navigation: NativeStackNavigationProp<ParamListBase>};

/** Sheets on iOS begin below the status bar. What stands in them would jump there once they have been measured. */
function Modal({route, navigation}: ModalProps) {
  useModalGestureLock(route.key, navigation);
  const insets = useSafeAreaInsets();
  const isBelowStatusBar = Platform.OS === 'ios' && route.params?.isSheet;
  return (
    <SafeAreaInsetsContext value={isBelowStatusBar ? {...insets, top: 0} : insets}>
      <Stack />
    </SafeAreaInsetsContext>
  );
}

const modalListeners = {
  transitionStart({data}: {data: {closing: boolean}}) {
    if (!data.closing) raiseOverlays();
  },
};

/**
 * iPhones ask the topmost of these that fills the screen, and those inside it only while no sheet lies above. So all of these
 * answer for what the player sees, and those inside say nothing. Android has it from `NavigationRoot`.
 */
function useStatusBarOfScreens(): NativeStackNavigationOptions {
  const {style, isHidden} = useStatusBar();
  return {statusBarStyle: style, statusBarHidden: isHidden};
}

const useStatusBarOptions = Platform.OS === 'ios' ? useStatusBarOfScreens : () => undefined;

export function RootAndModals() {
  const {backgroundColor, orientation} = useOptions().layout;
  const statusBar = useStatusBarOptions();
  return (
    <Navigator.Navigator
      screenOptions={{headerShown: false, orientation, contentStyle: {backgroundColor}, ...statusBar}}
    >
      <Navigator.Screen name="nothingYet" component={NothingYet} options={rootOptions} />
      <Navigator.Screen name={STACK} component={Stack} options={rootOptions} />
      <Navigator.Screen name={TABS} component={Tabs} options={rootOptions} />
      <Navigator.Screen name={MODAL} component={Modal} options={modalOptions} listeners={modalListeners} />
    </Navigator.Navigator>
  );
}

const NothingYet = () => null;
