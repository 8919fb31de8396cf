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
import {useStatusBarStyle} from './useStatusBarStyle';

const Navigator = createStackNavigator();

const rootOptions: NativeStackNavigationOptions = {animation: 'none'};

type Props = {route: Pick<Route, 'key' | 'params'>; navigation: {getState(): NavigationState}};

function getModalOptions({route: {key, params}, navigation}: Props): NativeStackNavigationOptions {
  const modal = asTree(navigation.getState()).routes.find(route => route.key === key);
  const topScreen = getScreens(modal).at(-1);
  const {dismissible, gestureEnabled} = getOptions(topScreen?.key);
  return {
    animation: 'slide_from_bottom',
    presentation: params?.isSheet ? 'modal' : 'fullScreenModal',
    gestureEnabled: dismissible !== false && gestureEnabled !== false,
  };
}

type ModalProps = Pick<Props, 'route'> & {navigation: NativeStackNavigationProp<ParamListBase>};

function Modal({route, navigation}: ModalProps) {
  useModalGestureLock(route.key, navigation);
  const insets = useSafeAreaInsets();
  // iOS sheets start below the status bar. Without a top inset of 0, their content would jump up after the first
  // measurement.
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
 * iOS uses the status bar style of only one screen, so the root and all modals share the same style. On Android,
 * `NavigationRoot` sets it.
 */
const useIosStatusBarStyle = Platform.OS === 'ios' ? useStatusBarStyle : () => undefined;

/** Renders the root (a stack or tabs) and the open modals above it. */
export function RootAndModals() {
  const {backgroundColor, orientation} = useOptions().layout;
  const statusBarStyle = useIosStatusBarStyle();
  return (
    <Navigator.Navigator
      screenOptions={{headerShown: false, orientation, contentStyle: {backgroundColor}, statusBarStyle}}
    >
      {/* Visible until the first `setRoot`. */}
      <Navigator.Screen name="empty" component={EmptyScreen} options={rootOptions} />
      <Navigator.Screen name={STACK} component={Stack} options={rootOptions} />
      <Navigator.Screen name={TABS} component={Tabs} options={rootOptions} />
      <Navigator.Screen name={MODAL} component={Modal} options={getModalOptions} listeners={modalListeners} />
    </Navigator.Navigator>
  );
}

const EmptyScreen = () => null;
