/*
 * Routes the hardware back press to `goBack` while the component using this hook stays mounted.
 */
import {useEffect} from 'react';
import {BackHandler} from 'react-native';

import {goBack} from './goBack';

export function useBackButtonHandler() {
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', goBack);
    return () => subscription.remove();
  }, []);
}
