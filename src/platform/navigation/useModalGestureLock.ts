import type {ParamListBase} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useEffect} from 'react';
import {Platform} from 'react-native';

import {pauseNavigation} from './container';

/**
 * While a finger holds a sheet halfway down, nothing else may open or close: iPhones would open no modal ever after, or
 * leave a dead picture of the sheet.
 */
export function useModalGestureLock(routeKey: string, navigation: NativeStackNavigationProp<ParamListBase>) {
  useEffect(() => {
    if (Platform.OS !== 'ios') return;
    let letGo = () => {};
    const stops = [
      navigation.addListener('transitionStart', ({data}) => {
        letGo();
        // Beneath another modal it disappears as well.
        const isOnTop = navigation.getState().routes.at(-1)?.key === routeKey;
        if (data.closing && isOnTop) letGo = pauseNavigation();
      }),
      navigation.addListener('gestureCancel', () => letGo()),
      navigation.addListener('transitionEnd', () => letGo()),
    ];
    return () => {
      stops.forEach(stop => stop());
      letGo();
    };
  }, [routeKey, navigation]);
}
