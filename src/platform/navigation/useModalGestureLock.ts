import type {ParamListBase} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useEffect} from 'react';
import {Platform} from 'react-native';

import {pauseNavigation} from './container';

/**
 * Pauses navigation on iOS while the player pulls a sheet down. If a screen opened or closed during the gesture, the
 * sheet could freeze on the screen, or no modal could open anymore.
 */
export function useModalGestureLock(routeKey: string, navigation: NativeStackNavigationProp<ParamListBase>) {
  useEffect(() => {
    if (Platform.OS !== 'ios') return;
    let resumeNavigation = () => {};
    const unsubscribers = [
      navigation.addListener('transitionStart', ({data}) => {
        resumeNavigation();
        // A modal also starts a closing transition when another modal covers it.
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
