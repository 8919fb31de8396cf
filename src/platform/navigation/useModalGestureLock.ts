import type {ParamListBase} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useEffect} from 'react';
import {Platform} from 'react-native';

import {pauseNavigation} from './container';

/**
 * Pauses navigation on iOS while the player pulls a sheet down. Opening or closing a screen during the gesture could
 * freeze the sheet, or prevent further modals from opening.
 */
export function useModalGestureLock(routeKey: string, navigation: NativeStackNavigationProp<ParamListBase>) {
  useEffect(() => {
    if (Platform.OS !== 'ios') return;
    let resumeNavigation = () => {};
    const unsubscribers = [
      navigation.addListener('transitionStart', ({data}) => {
        resumeNavigation();
        // This event also fires when another modal covers this one.
        const isTopModal = navigation.getState().routes.at(-1)?.key === routeKey;
        if (data.closing && isTopModal) resumeNavigation = pauseNavigation();
      }),
      navigation.addListener('gestureCancel', () => resumeNavigation()),
      navigation.addListener('transitionEnd', () => resumeNavigation()),
    ];
    return () => {
      unsubscribers.forEach(unsubscribe => unsubscribe());
      resumeNavigation();
    };
  }, [routeKey, navigation]);
}
