import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import {useDeferredValue, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';

import {screenInstance, useOptions} from './instances';
import {TopBar} from './TopBar';

type Props = {route: {key: string}; navigation: NavigationProp<ParamListBase>};

/** The one component the engine knows: it shows whichever was registered under the screen's name. */
export function ScreenHost({route, navigation}: Props) {
  const [{Component, inputs, componentId, instanceId}] = useState(() => screenInstance(route.key));
  // What the player sees is drawn first, other tabs and covered screens right after it.
  const isDue = useDeferredValue(true, navigation.isFocused());
  const isLowest = navigation.getState().routes[0].key === route.key;

  return (
    <Background screenKey={route.key}>
      <TopBar screenKey={route.key} componentId={componentId} canGoBack={!isLowest} />
      {/* Measures anew, since a top bar already keeps clear of the status bar. */}
      <SafeAreaProvider>
        {isDue && <Component {...inputs} componentId={componentId} instanceId={instanceId} />}
      </SafeAreaProvider>
    </Background>
  );
}

function Background({screenKey, children}: {screenKey: string; children: React.ReactNode}) {
  const {backgroundColor} = useOptions(screenKey).layout;
  return <View style={[styles.screen, {backgroundColor}]}>{children}</View>;
}

const styles = StyleSheet.create({screen: {flex: 1}});
