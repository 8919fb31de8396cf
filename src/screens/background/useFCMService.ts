import {useEffect} from 'react';

import {useIsSignedIn} from '@/store';

import {FCMService} from './FCMService';

/** Registers the device for the player's push notifications while the player is signed in. */
export function useFCMService() {
  const isSignedIn = useIsSignedIn();

  useEffect(() => {
    if (!isSignedIn) return;
    const initialization = FCMService.getInstance().initialize();
    return () => void initialization.then(unsubscribe => unsubscribe());
  }, [isSignedIn]);
}
